#pragma once

#include <memory>
#include <string>

#include "engine/content/AssetCatalogue.h"
#include "engine/objects/Routine.h"

namespace Engine {

/// Parts of the program that its store delivers by themselves. Here, each is a folder beside the program's
/// files that has come with them: "AssetPacks/NAME/Android" holds its bundles.
namespace AssetPacks {

/// A pack on its way; a routine can wait for it.
class Request : public Waitable {
public:
    explicit Request(const std::string& name);

    /// In a later frame.
    bool IsDone() override;
    /// Empty when the pack is there.
    std::string GetError() const;
    /// One that doesn't exist, when the pack has none of this name.
    AssetBundle GetBundle(const std::string& name) const;

private:
    Path _folder;
    std::uint64_t _frame;
};

std::shared_ptr<Request> Retrieve(const std::string& name);
bool IsDownloaded(const std::string& name);

}  // namespace AssetPacks

}  // namespace Engine
