/*
 * Turns the words of the command line into a RunOptions and describes the same options for the
 * help. One table holds each option's name, value, meaning and the function that stores it, so
 * parsing and help follow the same list. ParseRunOptions looks each name up there and passes the
 * word behind it to that function. What can't be understood ends the parsing with an
 * ArgumentError.
 */
#include "engine/platform/RunOptions.h"

#include <fmt/format.h>

#include <charconv>

#include "engine/base/Errors.h"
#include "engine/culture/Unicode.h"

namespace Engine {

namespace {

struct Option {
    const char* name;
    /// Empty for a flag.
    const char* value;
    const char* meaning;
    void (*apply)(RunOptions& options, const std::string& value);
};

// Takes the whole text or nothing: "12px" stops before its end, and "", "+5" or a number too big
// for the type fail as well.
template <class Number>
Number ParseNumber(std::string_view text) {
    Number number{};
    auto [end, problem] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (problem != std::errc() || end != text.data() + text.size())
        throw ArgumentError(fmt::format("\"{}\" is no number that fits here", text));
    return number;
}

void SetSize(RunOptions& options, const std::string& value) {
    // "800x600" has its cross at 3, so the width is "800" and the height starts at 4. Without a
    // cross, both limits fall on the text's end: "800" leaves an empty height, which ParseNumber
    // refuses.
    std::size_t cross = std::min(value.find('x'), value.size());
    options.Width = ParseNumber<int>(std::string_view(value).substr(0, cross));
    options.Height = ParseNumber<int>(std::string_view(value).substr(std::min(cross + 1, value.size())));
    if (options.Width < 1 || options.Height < 1 || options.Width > 8192 || options.Height > 8192)
        throw ArgumentError("a screen has between 1 and 8192 pixels each way");
}

void SetDevice(RunOptions& options, const std::string& value) {
    std::size_t equals = value.find('=');
    if (equals == std::string::npos)
        throw ArgumentError(fmt::format("\"{}\" is not of the form KEY=VALUE", value));
    // Only the first equals sign divides, so "a=b=c" sets "a" to "b=c". A key that is given again
    // replaces its earlier text.
    options.Device[value.substr(0, equals)] = value.substr(equals + 1);
}

void SetSaved(RunOptions& options, const std::string& value) {
    // Entries are added to those of an earlier --saved, not put in their place.
    for (const std::string& entry : Unicode::Split(value, ',')) options.Saved.push_back(entry);
}

// The help shows the options in this order. An empty value makes an option a flag: the word behind
// it is then read as the next option.
constexpr Option AllOptions[] = {
    {"--help", "", "shows this list", [](RunOptions& o, const std::string&) { o.WantsHelp = true; }},
    {"--headless", "", "runs without window and sound card, as fast as it goes",
     [](RunOptions& o, const std::string&) { o.IsHeadless = true; }},
    {"--scene", "NAME", "opens this scene first", [](RunOptions& o, const std::string& v) { o.Scene = v; }},
    {"--script", "FILE", "plays the taps, waits and checks of a file, then ends",
     [](RunOptions& o, const std::string& v) { o.Script = v; }},
    {"--shots", "FOLDER", "puts the screenshots of a script there",
     [](RunOptions& o, const std::string& v) { o.Shots = v; }},
    {"--wav", "FILE", "writes everything that is heard into a file",
     [](RunOptions& o, const std::string& v) { o.Wav = v; }},
    {"--microphone", "FILE", "lets the microphone hear a sound file, also one of the content",
     [](RunOptions& o, const std::string& v) { o.Microphone = v; }},
    {"--size", "WIDTHxHEIGHT", "sets the size of the screen in pixels (1024x768)", SetSize},
    {"--locale", "LOCALE", "sets the device's language and region (the desktop's; off screen en-US)",
     [](RunOptions& o, const std::string& v) { o.Locale = v; }},
    {"--data", "FOLDER", "keeps what persists there; headless runs else start afresh",
     [](RunOptions& o, const std::string& v) { o.Data = v; }},
    {"--saved", "KEY[=TEXT],…", "starts with these texts and flags saved, such as DISCOVERED_Panda",
     SetSaved},
    {"--server", "FOLDER", "plays against the server that tools/serve has started, here build/server",
     [](RunOptions& o, const std::string& v) { o.Server = v; }},
    {"--seed", "N", "sets the seed of everything random",
     [](RunOptions& o, const std::string& v) { o.Seed = ParseNumber<std::uint64_t>(v); }},
    {"--content", "FOLDER", "loads scenes, pictures and sounds from there",
     [](RunOptions& o, const std::string& v) { o.Content = v; }},
    {"--device", "KEY=VALUE", "makes the device another one; can be given several times", SetDevice},
};

// Compares whole names, so "--size=800x600" isn't found. The reference stays valid because the
// table lives as long as the program.
const Option& FindOption(const std::string& name) {
    for (const Option& option : AllOptions) {
        if (name == option.name) return option;
    }
    throw ArgumentError(fmt::format("there is no option \"{}\"", name));
}

}  // namespace

RunOptions ParseRunOptions(const std::vector<std::string>& arguments) {
    RunOptions options;
    for (std::size_t i = 0; i < arguments.size(); ++i) {
        const Option& option = FindOption(arguments[i]);
        bool takesValue = *option.value != 0;
        // The index moves on only for an option that takes a value. That next word is taken as it
        // is, even if it begins with "--".
        if (takesValue && ++i == arguments.size())
            throw ArgumentError(fmt::format("{} needs a value: {}", option.name, option.value));
        option.apply(options, takesValue ? arguments[i] : "");
    }
    return options;
}

std::string DescribeRunOptions() {
    std::string text;
    for (const Option& option : AllOptions)
        text += fmt::format("  {:24} {}\n", fmt::format("{} {}", option.name, option.value), option.meaning);
    return text;
}

}  // namespace Engine
