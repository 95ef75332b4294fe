/*
 * Saves, reads and deletes pictures through one shared Writer, whose map holds what still has to
 * reach the disk. Save puts a copy into the map and starts a thread that empties it; what fails
 * stays there for a later try. Access to the map goes through GetWriter, which first waits for
 * that thread, so the two sides don't touch the map at once.
 */
#include "game/animals/PlayerPictures.h"

#include <array>
#include <future>
#include <map>

#include "core/utilities/DelayCall.h"
#include "engine/base/Try.h"

namespace Vexly::Gameplay {

using namespace Engine;

namespace {

struct Writer {
    /// What isn't on the disk yet. Only the thread that writes touches it meanwhile.
    std::map<Path, Image> Unsaved;
    std::future<void> Writing;

    // Before the first write the future isn't valid, and waiting on it would be undefined. Unlike
    // get(), wait() leaves it valid, so this can be called repeatedly.
    void Wait() const {
        if (Writing.valid()) Writing.wait();
    }
};

Writer& GetWriter() {
    static Writer writer;
    writer.Wait();
    return writer;
}

/// A picture is kept twice: damage to the disk seldom takes both files.
std::array<Path, 2> CopiesOf(const Path& file) {
    return {file, Path(file) += ".backup"};
}

// Both copies come from one encoding. If either can't be written, the picture counts as unsaved
// and stays in the map.
bool Write(const Path& file, const Image& picture) {
    return Try("Saving the picture " + file.string(), [&] {
        Files::CreateFolder(file.parent_path());
        Bytes content = EncodePng(picture);
        for (const Path& copy : CopiesOf(file)) Files::Replace(copy, content);
    });
}

constexpr const char* WriterTag = "PlayerPictures";

/// What finds no room on the disk is tried again.
void WriteUnsaved() {
    constexpr float secondsToNextTry = 10;
    Writer& writer = GetWriter();
    // Ends the chain of tries: the call scheduled below finds an empty map once everything was
    // written.
    if (writer.Unsaved.empty()) return;
    writer.Writing = std::async(std::launch::async, [&writer] {
        std::erase_if(writer.Unsaved, [](const auto& entry) { return Write(entry.first, entry.second); });
    });
    // However many pictures wait, there is one next try.
    Utilities::DelayCall::CancelWithTag(WriterTag);
    Utilities::DelayCall::BySeconds(secondsToNextTry, WriteUnsaved, nullptr, WriterTag);
}

// Stays null for a missing or undecodable file, which sends Read on to the other copy.
std::shared_ptr<Texture> ReadFrom(const Path& copy) {
    std::shared_ptr<Texture> picture;
    if (!Files::Exists(copy)) return picture;
    Try("The picture " + copy.string(),
        [&] { picture = std::make_shared<Texture>(DecodeImage(Files::ReadBytes(copy)).WithChannels(4)); });
    return picture;
}

}  // namespace

void PlayerPictures::Save(const Path& folder, const std::string& name, const Texture& picture) {
    GetWriter().Unsaved.insert_or_assign(folder / name, picture.CopyImage());
    WriteUnsaved();
}

std::function<std::shared_ptr<Texture>()> PlayerPictures::Read(const Path& folder, const std::string& name) {
    const Path file = folder / name;
    // The map comes before the files, because a picture that waits there is newer than what the
    // disk holds under its name.
    const auto& unsaved = GetWriter().Unsaved;
    if (auto place = unsaved.find(file); place != unsaved.end())
        return [picture = std::make_shared<Texture>(place->second)] { return picture; };
    // Shared, because std::function needs something it can copy, and a future can only be moved.
    auto reading =
        std::make_shared<std::future<std::shared_ptr<Texture>>>(std::async(std::launch::async, [file] {
            auto [first, second] = CopiesOf(file);
            auto picture = ReadFrom(first);
            return picture ? picture : ReadFrom(second);
        }));
    return [reading] { return reading->get(); };
}

void PlayerPictures::Delete(const Path& folder, const std::string& name) {
    const Path file = folder / name;
    // Without this, the next try would bring the deleted picture back.
    GetWriter().Unsaved.erase(file);
    for (const Path& copy : CopiesOf(file)) Files::Delete(copy);
}

void PlayerPictures::Wait() {
    GetWriter().Wait();
}

}  // namespace Vexly::Gameplay
