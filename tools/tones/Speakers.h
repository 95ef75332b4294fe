#pragma once

#include <filesystem>
#include <nlohmann/json.hpp>

/// Says each line, a table of names and texts, into a file NAME.wav of the folder. The voice's "speaker" is
///   festival    with "voice" us/cmu_us_slt_arctic_hts, "speed" and "melody" as shares of the usual, and
///   "pitch" in
///               semitones more
///   espeak-ng   with "voice" fr+f3, "speed" in words a minute, and "pitch" from 0 to 99
void Speak(const nlohmann::json& voice, const nlohmann::json& lines, const std::filesystem::path& folder);
