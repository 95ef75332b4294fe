/*
 * Turns lines of text into WAV files by running speech programs, chosen by the voice's "speaker".
 * For Festival, one run writes a label file per line, and hts_engine then makes the sound from
 * those labels. With eSpeak NG, one run per line goes straight from text to sound. Free disk space
 * is checked once the speaker is done.
 */
#include "Speakers.h"

#include <fstream>

#include "../content/Programs.h"
#include "Sound.h"

namespace {

using ContentBuild::RunProgram;
using Path = std::filesystem::path;

// The number's JSON text serves as the argument, so 0.9 becomes "0.9". A string would keep its
// quotes; a missing key throws.
std::string NumberOf(const nlohmann::json& voice, const char* key) {
    return voice.at(key).dump();
}

/// Festival knows how English is pronounced. Left to sing it, too, it would do so without any melody.
void WriteSounds(const std::string& voice, const nlohmann::json& lines, const Path& folder) {
    std::ofstream script(folder / "lines.scm");
    script << "(voice_" << voice << ")\n"
           << "(Parameter.set 'Synth_Method 'None)\n"
           << "(define (write_sounds text file)\n"
           << "  (hts_dump_feats (utt.synth (eval (list 'Utterance 'Text text))) hts_feats_list file))\n";
    // Both the JSON text and the path are streamed with quotes and escapes, so Scheme reads them
    // as strings.
    for (const auto& [name, text] : lines.items())
        script << "(write_sounds " << text << " " << folder / (name + ".lab") << ")\n";
    // Without this, Festival could miss lines that are still in the buffer.
    script.close();
    RunProgram({"festival", "-b", folder / "lines.scm"});
}

void SpeakWithFestival(const nlohmann::json& voice, const nlohmann::json& lines, const Path& folder) {
    // For us/cmu_us_slt_arctic_hts the voice is called cmu_us_slt_arctic_hts; the model's path
    // needs both forms.
    Path path = voice.at("voice").get<std::string>();
    WriteSounds(path.filename(), lines, folder);
    Path model = "/usr/share/festival/voices" / path / "hts" / (path.filename().string() + ".htsvoice");
    for (const auto& [name, text] : lines.items()) {
        RunProgram({"hts_engine", "-m", model, "-r", NumberOf(voice, "speed"), "-fm",
                    NumberOf(voice, "pitch"), "-jf", NumberOf(voice, "melody"), "-ow",
                    folder / (name + ".wav"), folder / (name + ".lab")});
    }
}

void SpeakWithEspeak(const nlohmann::json& voice, const nlohmann::json& lines, const Path& folder) {
    for (const auto& [name, text] : lines.items()) {
        // At its usual volume the program cuts the tops off some lines.
        RunProgram({"espeak-ng", "-a", "60", "-v", voice.at("voice").get<std::string>(), "-s",
                    NumberOf(voice, "speed"), "-p", NumberOf(voice, "pitch"), "-w", folder / (name + ".wav"),
                    "--", text.get<std::string>()});
    }
}

/// The speakers don't tell when the disk was full, and somebody may have freed a little since.
void CheckRoom(const Path& folder) {
    constexpr std::uintmax_t little = 1 << 24;
    if (std::filesystem::space(folder).available < little) throw SoundError("the disk is full");
}

}  // namespace

void Speak(const nlohmann::json& voice, const nlohmann::json& lines, const Path& folder) {
    auto speaker = voice.at("speaker").get<std::string>();
    // The choice below takes whatever isn't festival for espeak-ng, so other names must be stopped
    // here.
    if (speaker != "festival" && speaker != "espeak-ng") throw SoundError("there is no speaker " + speaker);
    (speaker == "festival" ? SpeakWithFestival : SpeakWithEspeak)(voice, lines, folder);
    CheckRoom(folder);
}
