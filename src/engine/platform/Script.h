#pragma once

#include <deque>
#include <mutex>
#include <string>
#include <variant>
#include <vector>

#include "engine/base/Log.h"
#include "engine/base/Vector.h"
#include "engine/files/Files.h"
#include "engine/objects/Routine.h"

namespace Engine {

/// Plays the program from a text, a command a line, with what a person would do and see:
///   wait SECONDS
///   expect "TEXT" SECONDS      a log line that holds the text, later than the one expected before
///   tap PLACE
///   drag PLACE PLACE SECONDS
///   drag2 PLACE PLACE PLACE PLACE SECONDS      two fingers, each from one place to the next
///   key NAME                   as in enum Key
///   answer BUTTON              presses a button of the device's alert
///   shot NAME                  writes NAME.png
/// A place is "X Y" in pixels from the bottom left, or "@NAME" of an object on the screen. All seconds are of
/// the run's own time, slowed or paused by nothing. What follows a command's arguments is a remark, and so is
/// a line that begins with #.
class Script {
public:
    /// A FormatError names the first line that can't be understood.
    Script(std::string name, const std::string& text, Path shotsFolder);

    /// Once between two frames. False when the script has ended. An Error says which expectation wasn't met.
    bool Step();

private:
    using Place = std::variant<Vector2, std::string>;
    struct Kind;
    struct Command {
        int line = 0;
        const Kind* kind = nullptr;
        std::string text;
        std::vector<Place> places;
        float seconds = 0;
    };
    class LineReader;

    static const Kind Kinds[];

    Command ReadCommand(const std::string& line) const;
    Routine Play();
    Routine PlayWait(Command command);
    Routine PlayExpect(Command command);
    Routine PlayTap(Command command);
    Routine PlayDrag(Command command);
    Routine PlayKey(Command command);
    Routine PlayAnswer(Command command);
    Routine PlayShot(Command command);

    static Vector2 Locate(const Place& place);
    bool SawLine(const std::string& part);
    std::string DescribeUnseenLines();

    std::string _name;
    Path _shotsFolder;
    std::vector<Command> _commands;
    int _line = 0;
    Routine _play;

    std::mutex _mutex;
    /// What was logged since the line that was expected last.
    std::deque<std::string> _logged;
    Log::Subscription _subscription;
};

}  // namespace Engine
