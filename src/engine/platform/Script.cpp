/*
 * Reads a script into a list of commands and plays them one after another as a coroutine that Step
 * advances between frames. Reading is finished before playing starts, so a line that can't be
 * understood stops the script before its first command. Each command first waits until its places
 * are in sight, then runs the method that its entry in Kinds names. Log lines are gathered
 * meanwhile under a mutex, and "expect" uses them up from the front. An exception while playing
 * leaves Step with the file and line of its command.
 */
#include "engine/platform/Script.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <sstream>

#include "engine/base/Errors.h"
#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/device/Alerts.h"
#include "engine/drawing/Display.h"
#include "engine/objects/Scene.h"
#include "engine/platform/DeviceSettings.h"
#include "engine/platform/Input.h"
#include "engine/platform/ScreenPlaces.h"
#include "engine/platform/WindowEvents.h"

namespace Engine {

namespace {

/// Far from the numbers that real fingers have.
constexpr Input::Pointer FirstFinger = -100;
// Also how long "key" holds its key.
constexpr float TapSeconds = 0.05f;
/// How long a person looks for an object that isn't there, and for one that is only out of sight.
constexpr float SecondsForMissing = 30;
constexpr float SecondsForHidden = 300;
constexpr float SecondsToRemark = 5;

constexpr std::pair<std::string_view, Key> KeyNames[] = {
    {"Back", Key::Back}, {"Left", Key::Left}, {"Right", Key::Right},  {"Up", Key::Up},
    {"Down", Key::Down}, {"Next", Key::Next}, {"Submit", Key::Submit}};

Key FindKey(const std::string& name) {
    for (const auto& [known, key] : KeyNames) {
        if (known == name) return key;
    }
    throw FormatError("there is no key \"" + name + "\"");
}

/// Puts a finger down, and lifts it at another place.
Routine Slide(Input::Pointer finger, Vector2 from, Vector2 to, float seconds) {
    // The press comes first and the moves follow frame by frame. After 0.25 s of 0.5 s, part is
    // 0.5 and the finger is halfway.
    Input::Press(finger, from);
    double start = Time::UnscaledNow();
    for (float part = 0; part < 1;) {
        co_await NextFrame{};
        float elapsed = static_cast<float>(Time::UnscaledNow() - start);
        // With 0 seconds this goes straight to 1, so nothing is divided by zero. The last move
        // lands exactly on the goal, however long the frame was.
        part = elapsed < seconds ? elapsed / seconds : 1;
        Input::Move(finger, from + (to - from) * part);
    }
    // The finger rests at its goal for a frame before it is lifted.
    co_await NextFrame{};
    Input::Release(finger, to);
    co_await NextFrame{};
}

Vector2 ChoosePlace() {
    const RenderTexture& screen = Display::GetScreen();
    return {Random::Range(0.0f, static_cast<float>(screen.GetWidth())),
            Random::Range(0.0f, static_cast<float>(screen.GetHeight()))};
}

/// A finger of a small child: it taps, stays or slides, wherever chance leads it.
Routine Fumble(Input::Pointer finger, double end) {
    // The end is looked at only between two moves, so a pause and slide begun just before it still
    // run to their own end.
    while (Time::UnscaledNow() < end) {
        co_await UnscaledSeconds{Random::Range(0.0f, 3.0f)};
        Vector2 from = ChoosePlace();
        // Half of the time the finger stays where it went down, which makes a tap or a hold of it.
        Vector2 to = Random::Index(2) == 0 ? from : ChoosePlace();
        Routine slide = Slide(finger, from, to, Random::Range(0.0f, 1.5f));
        co_await std::move(slide);
    }
}

Routine MoveTogether(std::vector<Routine> fingers) {
    // Counting advances each finger once a frame. A search that stops at the first finger still
    // moving would leave the others standing.
    while (std::ranges::count_if(fingers, [](Routine& finger) { return finger.Advance(false); }) > 0)
        co_await NextFrame{};
}

void ReplaceAll(std::string& text, const std::string& old, const std::string& replacement) {
    // Goes on behind the inserted text, so a replacement that contains the old text isn't replaced
    // again.
    for (std::size_t place = 0; (place = text.find(old, place)) != text.npos; place += replacement.size())
        text.replace(place, old.size(), replacement);
}

}  // namespace

/// What a command takes, in this order: a text, places, seconds.
struct Script::Kind {
    std::string_view name;
    bool hasText;
    int placeCount;
    bool hasSeconds;
    Routine (Script::*play)(Command);
};

// Both drags share one method, which takes the places in pairs: one pair is one finger, two pairs
// are two.
const Script::Kind Script::Kinds[] = {
    {"wait", false, 0, true, &Script::PlayWait},    {"expect", true, 0, true, &Script::PlayExpect},
    {"tap", false, 1, false, &Script::PlayTap},     {"drag", false, 2, true, &Script::PlayDrag},
    {"drag2", false, 4, true, &Script::PlayDrag},   {"fumble", false, 0, true, &Script::PlayFumble},
    {"key", true, 0, false, &Script::PlayKey},      {"answer", true, 0, false, &Script::PlayAnswer},
    {"leave", false, 0, false, &Script::PlayLeave}, {"shot", true, 0, false, &Script::PlayShot},
    {"go", true, 0, false, &Script::PlayGo},        {"network", true, 0, false, &Script::PlayNetwork},
};

/// Takes a line apart. Quotation marks hold words together: "MainMenu opened", @"Big button".
class Script::LineReader {
public:
    explicit LineReader(const std::string& line) : _rest(line) {}

    // Reads up to the next space outside quotation marks and drops the marks, which may also begin
    // inside a word: @"Big button" becomes @Big button. The argument names what is missing when
    // the line has ended.
    std::string ReadWord(const char* expected) {
        std::string word;
        char next = 0;
        bool isQuoted = false;
        if (!HasMore()) throw FormatError(fmt::format("{} is missing", expected));
        while (_rest.get(next) && (isQuoted || !std::isspace(static_cast<unsigned char>(next)))) {
            if (next == '"')
                isQuoted = !isQuoted;
            else
                word += next;
        }
        if (isQuoted) throw FormatError("a quotation mark is missing");
        return word;
    }
    bool HasMore() { return (_rest >> std::ws).peek() != std::istringstream::traits_type::eof(); }
    bool IsRemark() { return (_rest >> std::ws).peek() == '#'; }
    float ReadNumber(const char* expected) { return ToNumber(ReadWord(expected), expected); }
    // A name is one word, while a point takes two. The sign in front only tells them apart and
    // isn't kept.
    Place ReadPlace() {
        std::string word = ReadWord("a place");
        if (word.starts_with('@')) return word.substr(1);
        float x = ToNumber(word, "a place");
        return Vector2{x, ReadNumber("the height of a place")};
    }

private:
    // The whole word has to be a number, so "5s" is refused.
    static float ToNumber(const std::string& word, const char* expected) {
        float number = 0;
        auto [end, problem] = std::from_chars(word.data(), word.data() + word.size(), number);
        if (problem != std::errc() || end != word.data() + word.size())
            throw FormatError(fmt::format("\"{}\" stands where {} is expected", word, expected));
        return number;
    }

    std::istringstream _rest;
};

// The subscription is the last member, so the mutex and the lines exist before it is made and
// outlast it. The play is made after the reading because it walks the list of commands, which
// mustn't grow under it.
Script::Script(const Path& file, const std::string& text, Path shotsFolder)
    : _shotsFolder(std::move(shotsFolder)), _subscription([this](LogSeverity, const std::string& line) {
          std::lock_guard lock(_mutex);
          _logged.push_back(line);
      }) {
    ReadCommands(file, text, "");
    _play = Play();
}

void Script::ReadCommands(const Path& file, const std::string& text, const std::string& caller) {
    std::istringstream lines(text);
    int number = 0;
    for (std::string line; std::getline(lines, line);) {
        // A command keeps the whole chain of files, with the caller's part in front. An error
        // while reading gets only this line's own part, because each "play" around it adds its own
        // as the error passes through.
        std::string origin = fmt::format("{}, line {}: ", file.string(), ++number);
        LineReader reader(line);
        if (!reader.HasMore() || reader.IsRemark()) continue;
        try {
            std::string name = reader.ReadWord("a command");
            if (name == "play") {
                ReadPlayedFile(file.parent_path(), reader, caller + origin);
            } else {
                _commands.push_back(ReadCommand(name, reader));
                _commands.back().origin = caller + origin;
            }
        } catch (const Error& error) {
            throw FormatError(origin + error.what());
        }
    }
}

// Replaces the words in the raw text before it is split into lines. Their quotation marks are gone
// by then, so a word with spaces needs new ones there: with "Big button" as the first word, @"$1"
// becomes @"Big button". Every word up to the end of the line counts, so no remark can follow a
// "play".
void Script::ReadPlayedFile(const Path& folder, LineReader& reader, const std::string& caller) {
    Path file = folder / reader.ReadWord("a file");
    std::string text = Files::ReadText(file);
    for (int number = 1; reader.HasMore(); ++number)
        ReplaceAll(text, fmt::format("${}", number), reader.ReadWord("a word"));
    ReadCommands(file, text, caller);
}

Script::Command Script::ReadCommand(const std::string& name, LineReader& reader) {
    auto kind = std::ranges::find(Kinds, name, &Kind::name);
    if (kind == std::end(Kinds)) throw FormatError(fmt::format("there is no command \"{}\"", name));
    Command command;
    // Points into the static table, so copies of the command can share it.
    command.kind = &*kind;
    if (kind->hasText) command.text = reader.ReadWord("a text");
    for (int i = 0; i < kind->placeCount; ++i) command.places.push_back(reader.ReadPlace());
    if (kind->hasSeconds) command.seconds = reader.ReadNumber("a number of seconds");
    // Called only for its error, so that an unknown key is noticed while reading and not in the
    // middle of a run.
    if (kind->play == &Script::PlayKey) FindKey(command.text);
    return command;
}

bool Script::Step() {
    try {
        return _play.Advance(false);
    } catch (const std::exception& error) {
        // Play sets the origin before each command, so it belongs to the one that failed.
        throw Error(_origin + error.what());
    }
}

Routine Script::Play() {
    for (const Command& command : _commands) {
        _origin = command.origin;
        // The search comes first, so the command itself can look its places up just once.
        Routine found = Search(command);
        co_await std::move(found);
        Routine played = (this->*command.kind->play)(command);
        co_await std::move(played);
    }
}

/// Whatever isn't found in time is an error of the command itself.
Routine Script::Search(Command command) {
    // A command without places is in sight at once. Otherwise the limit is chosen anew each frame
    // but counted from the start: an object that appears after 20 s has until 300 s to come into
    // sight, and one that vanishes after 40 s ends the search.
    double start = Time::UnscaledNow();
    bool isSaid = false;
    while (!IsInSight(command) &&
           Time::UnscaledNow() < start + (Exists(command) ? SecondsForHidden : SecondsForMissing)) {
        if (!isSaid && Time::UnscaledNow() > start + SecondsToRemark) {
            Log::Message(command.origin + "there is nothing to " + std::string(command.kind->name) + " yet");
            isSaid = true;
        }
        co_await NextFrame{};
    }
}

Routine Script::PlayWait(Command command) {
    co_await UnscaledSeconds{command.seconds};
}

Routine Script::PlayExpect(Command command) {
    double end = Time::UnscaledNow() + command.seconds;
    // Looks before it checks the time, so a line that is already there is enough even with 0
    // seconds.
    while (!SawLine(command.text)) {
        if (Time::UnscaledNow() >= end) {
            throw Error(fmt::format(
                "expected a log line with \"{}\" within {} s; since the one expected before came {}",
                command.text, command.seconds, DescribeUnseenLines()));
        }
        co_await NextFrame{};
    }
}

bool Script::Exists(const Command& command) {
    return std::ranges::all_of(command.places, [](const Place& place) {
        // A place given in pixels has no object to wait for and counts as existing.
        auto* name = std::get_if<std::string>(&place);
        return !name || FindObject(*name);
    });
}

bool Script::IsInSight(const Command& command) {
    try {
        // FindOnScreen answers with an error when nobody could see the object; here that is an
        // ordinary no.
        for (const Place& place : command.places) Locate(place);
        return true;
    } catch (const Error&) {
        return false;
    }
}

Vector2 Script::Locate(const Place& place) {
    if (auto* name = std::get_if<std::string>(&place)) return FindOnScreen(*name);
    return std::get<Vector2>(place);
}

Routine Script::PlayTap(Command command) {
    // Looked up once: the finger is lifted where it went down, even if the object has moved on.
    Vector2 place = Locate(command.places[0]);
    Input::Press(FirstFinger, place);
    co_await UnscaledSeconds{TapSeconds};
    Input::Release(FirstFinger, place);
    co_await NextFrame{};
}

// All places are looked up before the fingers move, so a drag that shifts its own target still
// ends where the target was. The fingers get the numbers -100 and -102.
Routine Script::PlayDrag(Command command) {
    std::vector<Routine> fingers;
    for (std::size_t i = 0; i < command.places.size(); i += 2) {
        Vector2 from = Locate(command.places[i]), to = Locate(command.places[i + 1]);
        fingers.push_back(Slide(FirstFinger - static_cast<Input::Pointer>(i), from, to, command.seconds));
    }
    return MoveTogether(std::move(fingers));
}

Routine Script::PlayFumble(Command command) {
    std::vector<Routine> fingers;
    for (Input::Pointer i = 0; i < 5; ++i)
        fingers.push_back(Fumble(FirstFinger - i, Time::UnscaledNow() + command.seconds));
    Routine moves = MoveTogether(std::move(fingers));
    co_await std::move(moves);
    // Nobody knows what they did, so nothing of it can be expected.
    std::lock_guard lock(_mutex);
    _logged.clear();
}

Routine Script::PlayKey(Command command) {
    Key key = FindKey(command.text);
    Input::PressKey(key);
    co_await UnscaledSeconds{TapSeconds};
    Input::ReleaseKey(key);
    co_await NextFrame{};
}

Routine Script::PlayGo(Command command) {
    // Go is empty until someone sets it.
    if (!Go) throw Error("nobody knows the way");
    Go(command.text);
    co_await NextFrame{};
}

Routine Script::PlayAnswer(Command command) {
    Alerts::Press(command.text);
    co_await NextFrame{};
}

Routine Script::PlayLeave(Command) {
    // Tells the whole trip within one frame. It calls the Tell methods directly, so the window's
    // own paused state stays as it is and Read doesn't begin to wait for events.
    WindowEvents::TellFocused(false);
    WindowEvents::TellPaused(true);
    WindowEvents::TellPaused(false);
    WindowEvents::TellFocused(true);
    co_await NextFrame{};
}

Routine Script::PlayNetwork(Command command) {
    ApplyDeviceSetting("network", command.text);
    co_await NextFrame{};
}

Routine Script::PlayShot(Command command) {
    // The name has to lead to a file inside the folder; this is checked before the display is
    // touched.
    auto file = Files::Inside(_shotsFolder, command.text + ".png");
    if (_shotsFolder.empty() || !file) throw Error("no --shots folder can take \"" + command.text + "\"");
    bool wasWatched = Display::IsWatched();
    Display::SetWatched(true);
    // The image is taken a frame after the display is told that it is watched.
    co_await NextFrame{};
    Files::Replace(*file, EncodePng(Display::GetScreen().GetImage()));
    Display::SetWatched(wasWatched);
}

// Takes the earliest line that holds the text and forgets it with all before it. After A, B, C,
// expecting B leaves only C, and a later "expect" of A needs a new A.
bool Script::SawLine(const std::string& part) {
    std::lock_guard lock(_mutex);
    auto found =
        std::ranges::find_if(_logged, [&](const std::string& line) { return line.find(part) != line.npos; });
    if (found == _logged.end()) return false;
    _logged.erase(_logged.begin(), found + 1);
    return true;
}

std::string Script::DescribeUnseenLines() {
    constexpr std::size_t most = 10;
    std::lock_guard lock(_mutex);
    if (_logged.empty()) return "none";
    std::string lines = _logged.size() > most ? "\n  …" : "";
    // Shows the newest ten: of 12 lines it starts at index 2, behind the mark for those left out.
    for (std::size_t i = _logged.size() - std::min(_logged.size(), most); i < _logged.size(); ++i)
        lines += "\n  " + _logged[i];
    return lines;
}

}  // namespace Engine
