#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/drawing/Texture.h"
#include "engine/files/FileSystem.h"

namespace Vexly::Gameplay {

/// What the player has painted, as files, each twice. Writing one takes longer than a frame, and goes on
/// beside the game; whoever wants to see or delete a picture waits for that. On a full disk it waits for
/// room.
class PlayerPictures {
public:
    /// Makes the folder when it is missing, and replaces an older picture.
    static void Save(const Engine::Path& folder, const std::string& name, const Engine::Texture& picture);
    /// With what is transparent in it. None for a missing or damaged file.
    static std::shared_ptr<Engine::Texture> Load(const Engine::Path& folder, const std::string& name) {
        return Read(folder, name)();
    }
    /// Begins beside the game, for who wants many. What it returns waits for the picture, and gives it once.
    static std::function<std::shared_ptr<Engine::Texture>()> Read(const Engine::Path& folder,
                                                                  const std::string& name);
    static void Delete(const Engine::Path& folder, const std::string& name);
    /// Until what was saved is on the disk, or has found no room there.
    static void Wait();
};

}  // namespace Vexly::Gameplay
