#pragma once

#include <memory>
#include <string>

namespace Vexly::Networking {

/// What comes from a network is read here before it takes the place of anything: whatever is kept is used at
/// every start from then on, and never asked for again.
namespace ReceivedContent {

/// A JSON object that says something. Main thread only.
bool IsDocument(const std::string& text);
/// A picture that can be shown, or a film that can be played with its sound. Films take their time: let a
/// worker ask, who may be abandoned.
bool IsPictureOrFilm(const std::shared_ptr<const std::string>& content);

}  // namespace ReceivedContent

}  // namespace Vexly::Networking
