/*
 * Checks the file functions in a real temporary folder, then repeats a replace on a FaultyDisk
 * that stops it or runs full. There the old file is written before the disk is made, because the
 * disk counts what it finds at its creation as synced. The disk is declared after the folder, so
 * it lets go of the file system before the folder is removed.
 */
#include "engine/files/Files.h"

#include <gtest/gtest.h>

#include "engine/base/Errors.h"
#include "engine/files/FaultyDisk.h"
#include "engine/files/TemporaryFolder.h"

namespace Engine {
namespace {

using namespace std::string_view_literals;

TEST(FilesTest, OutsideTextStaysBelowItsRoot) {
    EXPECT_EQ(Files::Inside("/root", "a/b..c.json"), Path("/root/a/b..c.json"));
    // The sv suffix keeps the zero byte inside the last text, which as a plain C string would end
    // after its first letter.
    for (auto text : {""sv, "/etc/passwd"sv, ".."sv, "a/../../b"sv, "a\\b"sv, "a\0b"sv}) {
        EXPECT_FALSE(Files::Inside("/root", text)) << text;
    }
    EXPECT_EQ(Files::ToName("Größe 1.2?.json"), "Größe 1.2?.json");
    EXPECT_EQ(Files::ToName("../a\\b"), ".._a_b");
    EXPECT_EQ(Files::ToName(".."), "__");
    EXPECT_EQ(Files::ToName(""), "_");
}

TEST(FilesTest, ChangesAndListsFiles) {
    TemporaryFolder folder;
    Files::CreateFolder(folder / "a/b");
    Files::Replace(folder / "a/b/one.json", "\xEF\xBB\xBFold");
    Files::Replace(folder / "a/b/one.json", "new");
    Files::Copy(folder / "a/b/one.json", folder / "two.debug.json");
    Files::Move(folder / "a/b/one.json", folder / "a/three.txt");
    Files::AppendLine(folder / "a/three.txt", " line");
    EXPECT_EQ(Files::ReadText(folder / "a/three.txt"), "new line\n");
    EXPECT_EQ(Files::List(folder.GetPath(), ".json"), std::vector{folder / "two.debug.json"});
    Files::Delete(folder / "two.debug.json");
    // The file is already gone here, and a second delete must pass without an error.
    Files::Delete(folder / "two.debug.json");
    Files::DeleteFolder(folder / "a");
    EXPECT_TRUE(Files::List(folder.GetPath(), "").empty());
    EXPECT_THROW(Files::ReadText(folder / "a/three.txt"), FileNotFoundError);
    EXPECT_THROW(Files::Replace(folder / "missing/file", "x"), IoError);
    EXPECT_GT(Files::FreeSpace(folder.GetPath()), 0);
}

TEST(FilesTest, AReplacedFileIsOldOrNewWhereverTheProgramStops) {
    for (Loss loss : {Loss::Nothing, Loss::Content, Loss::ContentAndNames}) {
        bool hasStopped = true;
        // If the replace takes n steps, the stops at 0 to n - 1 end it early. The round with n
        // completes it, ends the loop and accepts only the new content.
        for (int step = 0; hasStopped; ++step) {
            TemporaryFolder folder;
            Files::Replace(folder / "save", "the old content");
            FaultyDisk disk(folder.GetPath());
            disk.StopAt(step);
            try {
                Files::Replace(folder / "save", "some new content");
            } catch (const IoError&) {
            }
            // Asked before Restart, which clears the stop and would turn the answer to false.
            hasStopped = disk.HasStopped();
            disk.Restart(loss);
            std::string content = Files::ReadText(folder / "save");
            EXPECT_TRUE(content == "some new content" || (hasStopped && content == "the old content"))
                << content << " after a stop at step " << step;
        }
    }
}

TEST(FilesTest, AFullDiskKeepsTheOldFile) {
    TemporaryFolder folder;
    Files::Replace(folder / "save", "old");
    FaultyDisk disk(folder.GetPath());
    // Only 5 of the 11 new bytes fit, so the write fails after a part of them.
    disk.SetFreeSpace(5);
    EXPECT_THROW(Files::Replace(folder / "save", "new content"), IoError);
    EXPECT_EQ(Files::ReadText(folder / "save"), "old");
    EXPECT_EQ(Files::List(folder.GetPath(), "").size(), 1u);
}

}  // namespace
}  // namespace Engine
