/*
 * Runs a program as a child process and keeps its log, sound and pictures in a folder of its own.
 * The constructor waits for the child to end, so the status and the results are there as soon as
 * the object exists. They last as long as the object does.
 */
#pragma once

#include <fcntl.h>
#include <gtest/gtest.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <map>

#include "engine/files/Files.h"
#include "engine/sound/SoundFiles.h"

namespace Engine {

// Takes the command by value since posix_spawn wants writable strings. Gives -1 if nothing was
// started; otherwise the caller has to wait for the process.
inline pid_t StartProgram(std::vector<std::string> command, const Path& log) {
    std::vector<char*> arguments;
    for (std::string& argument : command) arguments.push_back(argument.data());
    arguments.push_back(nullptr);
    posix_spawn_file_actions_t output;
    posix_spawn_file_actions_init(&output);
    // Appends, so runs that share a log follow each other in it. Errors go to the same file.
    posix_spawn_file_actions_addopen(&output, 1, log.c_str(), O_WRONLY | O_CREAT | O_APPEND, 0600);
    posix_spawn_file_actions_adddup2(&output, 1, 2);
    pid_t process = 0;
    if (posix_spawn(&process, arguments[0], &output, nullptr, arguments.data(), environ) != 0) process = -1;
    posix_spawn_file_actions_destroy(&output);
    return process;
}

// Gives the raw status of waitpid, not the exit code: 0 is a clean exit, but exit code 1 reads as
// 256.
inline int RunProgram(std::vector<std::string> command, const Path& log) {
    int status = -1;
    waitpid(StartProgram(std::move(command), log), &status, 0);
    return status;
}

/// One play of a script by the real program.
class PlayedScript {
public:
    explicit PlayedScript(const Path& script, const std::vector<std::string>& options = {}) {
        // Must come first, as the child's log is opened in this folder.
        std::filesystem::create_directory(_folder);
        setenv("ANIMALS", PROGRAM, 1);
        std::vector<std::string> command{PLAY, script, "--shots", _folder, "--wav", _folder / "sound.wav"};
        command.insert(command.end(), options.begin(), options.end());
        Status = RunProgram(command, _folder / "log.txt");
    }
    // A copy would remove the folder under the original, so pass the object by reference.
    ~PlayedScript() { std::filesystem::remove_all(_folder); }

    std::string GetLog() const { return Files::ReadText(_folder / "log.txt"); }
    std::shared_ptr<AudioClip> GetSound() const { return ReadSoundFile(_folder / "sound.wav"); }
    /// Between two seconds; seconds from the end are negative.
    float FindLoudest(float from, float to) const {
        auto sound = GetSound();
        const auto& samples = sound->GetSamples();
        auto placeOf = [&](float second) {
            // Whole frames times channels: 0.5 seconds at 48000 Hz in stereo is place 48000. Zero
            // counts as the end, so a range from the beginning starts slightly above it.
            auto place = static_cast<std::ptrdiff_t>(second * static_cast<float>(sound->GetRate())) *
                         sound->GetChannels();
            return place > 0 ? samples.begin() + place : samples.end() + place;
        };
        return *std::max_element(placeOf(from), placeOf(to));
    }
    /// Log, sound and pictures.
    std::map<std::string, Bytes> GetResults() const {
        std::map<std::string, Bytes> results;
        for (const auto& entry : std::filesystem::directory_iterator(_folder))
            results[entry.path().filename()] = Files::ReadBytes(entry.path());
        return results;
    }

    int Status = -1;

private:
    // With the process id this keeps the folders of parallel and successive runs apart.
    static inline int Count = 0;
    Path _folder = std::filesystem::temp_directory_path() /
                   ("run-" + std::to_string(getpid()) + "-" + std::to_string(++Count));
};

}  // namespace Engine
