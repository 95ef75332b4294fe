#include "engine/platform/Script.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <sstream>

#include "engine/base/Errors.h"
#include "engine/base/Time.h"
#include "engine/device/Alerts.h"
#include "engine/drawing/Display.h"
#include "engine/platform/Input.h"
#include "engine/platform/ScreenPlaces.h"

namespace Engine {

namespace {

/// Far from the numbers that real fingers have.
constexpr Input::Pointer FirstFinger = -100;
constexpr float TapSeconds = 0.05f;

constexpr std::pair<std::string_view, Key> KeyNames[] = {
    {"Back", Key::Back}, {"Left", Key::Left}, {"Right", Key::Right},  {"Up", Key::Up},
    {"Down", Key::Down}, {"Next", Key::Next}, {"Submit", Key::Submit}};

Key FindKey(const std::string& name) {
    for (const auto& [known, key] : KeyNames) {
        if (known == name) return key;
    }
    throw FormatError("there is no key \"" + name + "\"");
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

const Script::Kind Script::Kinds[] = {
    {"wait", false, 0, true, &Script::PlayWait},     {"expect", true, 0, true, &Script::PlayExpect},
    {"tap", false, 1, false, &Script::PlayTap},      {"drag", false, 2, true, &Script::PlayDrag},
    {"drag2", false, 4, true, &Script::PlayDrag},    {"key", true, 0, false, &Script::PlayKey},
    {"answer", true, 0, false, &Script::PlayAnswer}, {"shot", true, 0, false, &Script::PlayShot},
};

/// Takes a line apart. Quotation marks hold words together: "MainMenu opened", @"Big button".
class Script::LineReader {
public:
    explicit LineReader(const std::string& line) : _rest(line) {}

    std::string ReadWord(const char* expected) {
        std::string word;
        char next = 0;
        bool isQuoted = false;
        _rest >> std::ws;
        bool isThere = _rest.peek() != std::istringstream::traits_type::eof();
        while (_rest.get(next) && (isQuoted || !std::isspace(static_cast<unsigned char>(next)))) {
            if (next == '"')
                isQuoted = !isQuoted;
            else
                word += next;
        }
        if (!isThere) throw FormatError(fmt::format("{} is missing", expected));
        if (isQuoted) throw FormatError("a quotation mark is missing");
        return word;
    }
    float ReadNumber(const char* expected) { return ToNumber(ReadWord(expected), expected); }
    Place ReadPlace() {
        std::string word = ReadWord("a place");
        if (word.starts_with('@')) return word.substr(1);
        float x = ToNumber(word, "a place");
        return Vector2{x, ReadNumber("the height of a place")};
    }

private:
    static float ToNumber(const std::string& word, const char* expected) {
        float number = 0;
        auto [end, problem] = std::from_chars(word.data(), word.data() + word.size(), number);
        if (problem != std::errc() || end != word.data() + word.size())
            throw FormatError(fmt::format("\"{}\" stands where {} is expected", word, expected));
        return number;
    }

    std::istringstream _rest;
};

Script::Script(std::string name, const std::string& text, Path shotsFolder)
    : _name(std::move(name)),
      _shotsFolder(std::move(shotsFolder)),
      _subscription([this](LogSeverity, const std::string& line) {
          std::lock_guard lock(_mutex);
          _logged.push_back(line);
      }) {
    std::istringstream lines(text);
    int number = 0;
    for (std::string line; std::getline(lines, line);) {
        ++number;
        std::size_t start = line.find_first_not_of(" \t\r");
        if (start == std::string::npos || line[start] == '#') continue;
        try {
            _commands.push_back(ReadCommand(line));
            _commands.back().line = number;
        } catch (const FormatError& error) {
            throw FormatError(fmt::format("{}, line {}: {}", _name, number, error.what()));
        }
    }
    _play = Play();
}

Script::Command Script::ReadCommand(const std::string& line) const {
    LineReader reader(line);
    std::string name = reader.ReadWord("a command");
    auto kind = std::ranges::find(Kinds, name, &Kind::name);
    if (kind == std::end(Kinds)) throw FormatError(fmt::format("there is no command \"{}\"", name));
    Command command;
    command.kind = &*kind;
    if (kind->hasText) command.text = reader.ReadWord("a text");
    for (int i = 0; i < kind->placeCount; ++i) command.places.push_back(reader.ReadPlace());
    if (kind->hasSeconds) command.seconds = reader.ReadNumber("a number of seconds");
    if (kind->play == &Script::PlayKey) FindKey(command.text);
    return command;
}

bool Script::Step() {
    try {
        return _play.Advance(false);
    } catch (const std::exception& error) {
        throw Error(fmt::format("{}, line {}: {}", _name, _line, error.what()));
    }
}

Routine Script::Play() {
    for (const Command& command : _commands) {
        _line = command.line;
        Routine played = (this->*command.kind->play)(command);
        co_await std::move(played);
    }
}

Routine Script::PlayWait(Command command) {
    co_await UnscaledSeconds{command.seconds};
}

Routine Script::PlayExpect(Command command) {
    double end = Time::UnscaledNow() + command.seconds;
    while (!SawLine(command.text)) {
        if (Time::UnscaledNow() >= end) {
            throw Error(fmt::format(
                "expected a log line with \"{}\" within {} s; since the one expected before came {}",
                command.text, command.seconds, DescribeUnseenLines()));
        }
        co_await NextFrame{};
    }
}

Vector2 Script::Locate(const Place& place) {
    if (auto* name = std::get_if<std::string>(&place)) return FindOnScreen(*name);
    return std::get<Vector2>(place);
}

Routine Script::PlayTap(Command command) {
    Vector2 place = Locate(command.places[0]);
    Input::Press(FirstFinger, place);
    co_await UnscaledSeconds{TapSeconds};
    Input::Release(FirstFinger, place);
    co_await NextFrame{};
}

Routine Script::PlayDrag(Command command) {
    std::vector<Vector2> places;
    for (const Place& place : command.places) places.push_back(Locate(place));
    std::size_t fingerCount = places.size() / 2;
    auto tellAll = [&](void (*tell)(Input::Pointer, Vector2), float part) {
        for (std::size_t i = 0; i < fingerCount; ++i) {
            Vector2 from = places[2 * i], to = places[2 * i + 1];
            tell(FirstFinger - static_cast<Input::Pointer>(i), from + (to - from) * part);
        }
    };
    tellAll(Input::Press, 0);
    double start = Time::UnscaledNow();
    for (float part = 0; part < 1;) {
        co_await NextFrame{};
        float elapsed = static_cast<float>(Time::UnscaledNow() - start);
        part = elapsed < command.seconds ? elapsed / command.seconds : 1;
        tellAll(Input::Move, part);
    }
    co_await NextFrame{};
    tellAll(Input::Release, 1);
    co_await NextFrame{};
}

Routine Script::PlayKey(Command command) {
    Key key = FindKey(command.text);
    Input::PressKey(key);
    co_await UnscaledSeconds{TapSeconds};
    Input::ReleaseKey(key);
    co_await NextFrame{};
}

Routine Script::PlayAnswer(Command command) {
    Alerts::Press(command.text);
    co_await NextFrame{};
}

Routine Script::PlayShot(Command command) {
    auto file = Files::Inside(_shotsFolder, command.text + ".png");
    if (_shotsFolder.empty() || !file) throw Error("no --shots folder can take \"" + command.text + "\"");
    bool wasWatched = Display::IsWatched();
    Display::SetWatched(true);
    co_await NextFrame{};
    Files::Replace(*file, EncodePng(Display::GetScreen().GetImage()));
    Display::SetWatched(wasWatched);
}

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
    for (std::size_t i = _logged.size() - std::min(_logged.size(), most); i < _logged.size(); ++i)
        lines += "\n  " + _logged[i];
    return lines;
}

}  // namespace Engine
