#pragma once

#include <memory>
#include <string>

#include "engine/drawing/Texture.h"
#include "network/creatives/ConfigURIs.h"

namespace Vexly::VexlyNetwork::Hub {

/// The downloaded pictures of the promoted apps. One that several parts of a screen show is read once.
namespace AppPictures {

using Picture = std::shared_ptr<const Engine::Texture>;

/// By its address in the creatives. None for what hasn't come yet, or is damaged.
Picture Get(const std::string& assetPath);
/// Draws which one of its kind is shown.
Picture Draw(Downloads::Requests::Configurations::ConfigURIs& kind);

}  // namespace AppPictures

}  // namespace Vexly::VexlyNetwork::Hub
