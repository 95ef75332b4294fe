#include <fcntl.h>
#include <gtest/gtest.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <cmath>
#include <map>

#include "engine/files/Files.h"
#include "engine/files/TemporaryFolder.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/SoundFiles.h"

namespace {

using namespace Engine;

int RunProgram(std::vector<std::string> command, const Path& log) {
    std::vector<char*> arguments;
    for (std::string& argument : command) arguments.push_back(argument.data());
    arguments.push_back(nullptr);
    posix_spawn_file_actions_t output;
    posix_spawn_file_actions_init(&output);
    posix_spawn_file_actions_addopen(&output, 1, log.c_str(), O_WRONLY | O_CREAT | O_APPEND, 0600);
    posix_spawn_file_actions_adddup2(&output, 1, 2);
    pid_t process = 0;
    int status = posix_spawn(&process, arguments[0], &output, nullptr, arguments.data(), environ);
    posix_spawn_file_actions_destroy(&output);
    if (status == 0) waitpid(process, &status, 0);
    return status;
}

/// One play of a script by the real program.
class PlayedScript {
public:
    explicit PlayedScript(const Path& script, const std::vector<std::string>& options = {}) {
        std::filesystem::create_directory(_folder);
        setenv("ANIMALS", PROGRAM, 1);
        std::vector<std::string> command{Path(SCRIPTS) / "play", script, "--shots", _folder, "--wav",
                                         _folder / "sound.wav"};
        command.insert(command.end(), options.begin(), options.end());
        Status = RunProgram(command, _folder / "log.txt");
    }
    ~PlayedScript() { std::filesystem::remove_all(_folder); }

    std::string GetLog() const { return Files::ReadText(_folder / "log.txt"); }
    std::shared_ptr<AudioClip> GetSound() const { return ReadSoundFile(_folder / "sound.wav"); }
    /// Log, sound and pictures.
    std::map<std::string, Bytes> GetResults() const {
        std::map<std::string, Bytes> results;
        for (const auto& entry : std::filesystem::directory_iterator(_folder))
            results[entry.path().filename()] = Files::ReadBytes(entry.path());
        return results;
    }

    int Status = -1;

private:
    static inline int Count = 0;
    Path _folder = std::filesystem::temp_directory_path() /
                   ("run-" + std::to_string(getpid()) + "-" + std::to_string(++Count));
};

std::vector<Path> FindScripts() {
    std::vector<Path> scripts;
    for (const auto& entry : std::filesystem::directory_iterator(SCRIPTS)) {
        if (entry.path().extension() == ".txt") scripts.push_back(entry.path());
    }
    std::ranges::sort(scripts);
    return scripts;
}

class ScriptedRunsTest : public testing::TestWithParam<Path> {};

TEST_P(ScriptedRunsTest, EndsWellAndTheSameWayEveryTime) {
    PlayedScript first(GetParam());
    ASSERT_EQ(first.Status, 0) << first.GetLog();
    PlayedScript second(GetParam());
    auto results = first.GetResults();
    auto sameResults = second.GetResults();
    EXPECT_EQ(results.size(), sameResults.size());
    for (const auto& [name, content] : results)
        EXPECT_TRUE(content == sameResults[name]) << name << " differs";
}

INSTANTIATE_TEST_SUITE_P(All, ScriptedRunsTest, testing::ValuesIn(FindScripts()),
                         [](const auto& script) { return script.param.stem().string(); });

struct Damage {
    const char* File;
    /// Missing when there is none.
    const char* Text;
    const char* Script;
};

/// The finished content again, in another folder.
void LinkContent(const Path& target) {
    std::filesystem::create_directory(target);
    for (const auto& entry : std::filesystem::recursive_directory_iterator(CONTENT)) {
        Path copy = target / entry.path().lexically_relative(CONTENT);
        if (entry.is_directory())
            std::filesystem::create_directory(copy);
        else
            std::filesystem::create_symlink(entry.path(), copy);
    }
}

class DamagedContentTest : public testing::TestWithParam<Damage> {};

TEST_P(DamagedContentTest, LeavesAClearErrorAndAProgramThatAnswers) {
    TemporaryFolder folder;
    Path content = folder / "content";
    LinkContent(content);
    std::filesystem::remove(content / GetParam().File);
    if (GetParam().Text) Files::Replace(content / GetParam().File, GetParam().Text);
    Files::Replace(folder / "script.txt", "# Options: --size 320x240\n" + std::string(GetParam().Script));
    PlayedScript run(folder / "script.txt", {"--content", content});
    EXPECT_EQ(run.Status, 0) << run.GetLog();
}

INSTANTIATE_TEST_SUITE_P(All, DamagedContentTest,
                         testing::Values(Damage{"Scenes/Friend.json", nullptr, R"(
        expect "The view FRIEND can't be displayed" 4
        expect "View MAIN_MENU: Opened" 0.1
        tap @OceanButton
        expect "View OCEAN: Opened" 3)"},
                                         Damage{"Screens/Start.json", nullptr, R"(
        expect "View FRIEND: Opened" 4
        key Back
        expect "View MAIN_MENU: Opened" 0.5
        tap @OceanButton
        expect "has no clip" 0.1
        expect "View OCEAN: Opened" 3)"},
                                         Damage{"XML/Flow.xml", "<flow>", R"(
        expect "The flow graph" 1
        wait 1
        shot closed)"}),
                         [](const auto& damage) { return Path(damage.param.File).stem().string(); });

/// The loudest sample between two seconds of a sound.
float FindPeak(const AudioClip& sound, double from, double to) {
    auto place = [&](double seconds) { return static_cast<std::size_t>(seconds * sound.GetRate()) * 2; };
    float peak = 0;
    for (float sample : sound.GetSamples().subspan(place(from), place(to - from)))
        peak = std::max(peak, std::abs(sample));
    return peak;
}

TEST(GalleryTest, TheLionIsHeardOnceItIsTapped) {
    PlayedScript run(Path(SCRIPTS) / "gallery.txt");
    auto sound = run.GetSound();
    ASSERT_TRUE(sound);
    EXPECT_EQ(FindPeak(*sound, 0, 1), 0);
    EXPECT_GT(FindPeak(*sound, 1.1, 1.6), 0.2f);
    EXPECT_LT(FindPeak(*sound, 1.1, 1.6), 1);
}

}  // namespace
