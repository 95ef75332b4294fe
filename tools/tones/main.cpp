/*
 * A command-line tool that turns one input into finished Ogg files. The input's ending decides
 * whether a score is played, lines are spoken or a recording is taken over. Spoken lines pass
 * through the same steps as recordings, and errors from any path end up in main.
 */
#include <fstream>
#include <iostream>
#include <sstream>

#include "Loudness.h"
#include "SoundFiles.h"
#include "Speakers.h"
#include "Synthesis.h"

namespace {

Sound PlayScore(const std::string& file, double loudness) {
    std::ifstream stream(file);
    Score score = Score::Read((std::ostringstream() << stream.rdbuf()).str());
    Sound sound = Synthesize(score);
    // A score with its own peak keeps it, and the loudness is then ignored.
    if (!score.Peak) Level(sound, loudness);
    return sound;
}

Sound TakeRecording(const std::string& file, double loudness) {
    Sound sound = ReadSound(file);
    Trim(sound);
    Level(sound, loudness);
    return sound;
}

/// The file holds a voice and its lines.
void SpeakLines(const std::string& file, const std::filesystem::path& folder, double loudness) {
    auto speech = nlohmann::json::parse(std::ifstream(file));
    std::filesystem::path spoken = file + ".spoken";
    // A folder that is already there, as after a run that threw, is accepted.
    std::filesystem::create_directory(spoken);
    Speak(speech.at("voice"), speech.at("lines"), spoken);
    for (const auto& line : speech.at("lines").items())
        WriteOgg(folder / (line.key() + ".ogg"), TakeRecording(spoken / (line.key() + ".wav"), loudness));
    // The recordings are read from this folder, so it can go only after the last one is written.
    std::filesystem::remove_all(spoken);
}

// For ".lines" the output is a folder that receives one file per line; otherwise it is the file
// itself.
void MakeSound(const std::string& input, const std::string& output, double loudness) {
    if (input.ends_with(".lines"))
        SpeakLines(input, output, loudness);
    else if (input.ends_with(".tones"))
        WriteOgg(output, PlayScore(input, loudness));
    else
        WriteOgg(output, TakeRecording(input, loudness));
}

}  // namespace

/// Makes finished sounds: of a score, a recording, or lines that somebody speaks.
int main(int count, char** arguments) {
    // The program's own name counts as one of the four.
    if (count != 4) {
        std::cerr << "tones INPUT OUTPUT LOUDNESS\n";
        return 2;
    }
    try {
        // A loudness that isn't a number makes std::stod throw, which is reported below like other
        // errors.
        MakeSound(arguments[1], arguments[2], std::stod(arguments[3]));
    } catch (const std::exception& error) {
        std::cerr << arguments[1] << ": " << error.what() << '\n';
        return 1;
    }
}
