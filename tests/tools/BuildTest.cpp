#include "Build.h"

#include <gtest/gtest.h>

#include <fstream>

namespace ContentBuild {
namespace {

TEST(BuildTest, WhatIsNoLongerAuthoredIsDeletedThoughABuildFailedMeanwhile) {
    std::string name = std::filesystem::temp_directory_path() / "build_XXXXXX";
    const Path target = mkdtemp(name.data());
    const Path fox = "Animals/Fox.png";
    auto draw = [&](const Path& folder) { std::ofstream(folder / fox) << "a fox"; };
    auto fail = [](const Path&) { throw ContentError("Fox.svg is damaged"); };

    EXPECT_TRUE(ContentBuild::Run({{{fox}, "first", draw}}, target));
    EXPECT_FALSE(ContentBuild::Run({{{fox}, "second", fail}}, target));
    EXPECT_FALSE(ContentBuild::Run({{{fox}, "second", fail}}, target)) << "it is tried again";
    EXPECT_TRUE(ContentBuild::Run({}, target));
    EXPECT_FALSE(std::filesystem::exists(target / fox));
    std::filesystem::remove_all(target);
}

}  // namespace
}  // namespace ContentBuild
