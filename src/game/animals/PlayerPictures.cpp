#include "game/animals/PlayerPictures.h"

#include <future>

#include "core/utilities/ImageManager.h"
#include "engine/base/Try.h"

namespace Vexly::Gameplay {

using namespace Engine;
using Utilities::ImageManager;

namespace {

/// The file that is being written.
std::future<void>& Writing() {
    static std::future<void> writing;
    return writing;
}

void WaitForFiles() {
    if (Writing().valid()) Writing().wait();
}

}  // namespace

void PlayerPictures::Save(const Path& folder, const std::string& name, const Texture& picture) {
    WaitForFiles();
    Writing() = std::async(std::launch::async, [folder, name, image = picture.CopyImage()] {
        Try("Saving the picture " + name, [&] {
            Files::CreateFolder(folder);
            Files::Replace(folder / name, EncodePng(image));
        });
    });
}

std::function<std::shared_ptr<Texture>()> PlayerPictures::Read(const Path& folder, const std::string& name) {
    WaitForFiles();
    const Path file = folder / name;
    if (!Files::Exists(file)) return [] { return nullptr; };
    auto reading = std::make_shared<std::future<Image>>(std::async(
        std::launch::async, [file] { return DecodeImage(Files::ReadBytes(file)).WithChannels(4); }));
    return [name, reading] {
        std::shared_ptr<Texture> picture;
        Try("The picture " + name, [&] { picture = std::make_shared<Texture>(reading->get()); });
        return picture;
    };
}

void PlayerPictures::Delete(const Path& folder, const std::string& name) {
    WaitForFiles();
    ImageManager::DeleteFileFromDisk(folder, name);
}

}  // namespace Vexly::Gameplay
