/*
 * Runs builds in a temporary folder with steps made up by the tests, and looks at what is left on
 * disk. A step names its outputs, carries a text that tells one way of making them from another,
 * and has a function that writes them into the folder it is given. The tests cover outputs that
 * are dropped, steps that fail or die halfway, and a second start with nothing new.
 */
#include "Build.h"

#include <gtest/gtest.h>
#include <sys/resource.h>

#include <csignal>
#include <fstream>
#include <map>

#include "tones/SoundFiles.h"

namespace ContentBuild {
namespace {

/// What is written after this, in the process of one step.
void LeaveRoomFor(rlim_t bytes) {
    // Without this the signal would kill the process at the limit; ignored, the write itself fails
    // and the writer has to notice.
    signal(SIGXFSZ, SIG_IGN);
    const rlimit limit{bytes, RLIM_INFINITY};
    setrlimit(RLIMIT_FSIZE, &limit);
}

class BuildTest : public testing::Test {
protected:
    ~BuildTest() override { std::filesystem::remove_all(_target); }

    /// Makes the fox in another way than before.
    bool Make(const std::function<void(const Path& file)>& make) {
        // The number goes up with each call, so the step is not taken for one that is already
        // done.
        return ContentBuild::Run(
            {{{Fox}, std::to_string(++_changes), [&](const Path& folder) { make(folder / Fox); }}}, _target);
    }

    const Path Fox = "Animals/Fox.png";
    Path _target = [] {
        std::string name = std::filesystem::temp_directory_path() / "build_XXXXXX";
        return Path(mkdtemp(name.data()));
    }();

private:
    int _changes = 0;
};

TEST_F(BuildTest, WhatIsNoLongerAuthoredIsDeletedThoughABuildFailedMeanwhile) {
    auto draw = [&](const Path& folder) { std::ofstream(folder / Fox) << "a fox"; };
    auto fail = [](const Path&) { throw ContentError("Fox.svg is damaged"); };

    EXPECT_TRUE(ContentBuild::Run({{{Fox}, "first", draw}}, _target));
    EXPECT_FALSE(ContentBuild::Run({{{Fox}, "second", fail}}, _target));
    EXPECT_FALSE(ContentBuild::Run({{{Fox}, "second", fail}}, _target)) << "it is tried again";
    // With no steps left, the fox of the first build has to go, though two failed builds lie
    // between.
    EXPECT_TRUE(ContentBuild::Run({}, _target));
    EXPECT_FALSE(std::filesystem::exists(_target / Fox));
}

TEST_F(BuildTest, WhatIsNotFinishedReplacesNothingAndIsNamed) {
    const Sound hum{std::vector<float>(99999, 0.1f), 1, Rate};
    ASSERT_TRUE(Make([&](const Path& file) { WriteOgg(file, hum); }));
    const std::string whole = ReadText(_target / Fox);

    // The first two end the process in the middle of the step, by a signal and by an exit code.
    // The other two run short of room: 4 bytes for the 5 of "a fox", and one byte less than the
    // whole sound takes.
    const std::pair<const char*, std::function<void(const Path& file)>> cases[] = {
        {"a crash", [](const Path& file) { std::ofstream(file) << "half", std::abort(); }},
        {"a library that gives up", [](const Path& file) { std::ofstream(file) << "half", _exit(3); }},
        {"a text on a full disk", [](const Path& file) { LeaveRoomFor(4), WriteText(file, "a fox"); }},
        {"a sound on a full disk",
         [&](const Path& file) { LeaveRoomFor(whole.size() - 1), WriteOgg(file, hum); }},
    };
    for (const auto& [name, make] : cases) {
        testing::internal::CaptureStderr();
        EXPECT_FALSE(Make(make)) << name;
        EXPECT_NE(testing::internal::GetCapturedStderr().find(Fox), std::string::npos) << name;
        EXPECT_TRUE(ReadText(_target / Fox) == whole) << name;
    }
}

TEST_F(BuildTest, AnotherStartWritesNothing) {
    const std::vector<Step> steps{{{Fox}, "", [&](const Path& folder) { WriteText(folder / Fox, "a fox"); }}};
    // The times are compared as well as the paths, so a file written again with the same content
    // would show.
    auto listFiles = [&] {
        std::map<Path, std::filesystem::file_time_type> files;
        for (const auto& entry : std::filesystem::recursive_directory_iterator(_target))
            files[entry.path()] = entry.last_write_time();
        return files;
    };
    ASSERT_TRUE(ContentBuild::Run(steps, _target));
    const auto files = listFiles();
    ASSERT_TRUE(ContentBuild::Run(steps, _target));
    EXPECT_EQ(listFiles(), files);
}

}  // namespace
}  // namespace ContentBuild
