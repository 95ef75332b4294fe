#pragma once

#include <deque>
#include <functional>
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
///   fumble SECONDS             up to five fingers tap, hold and drag wherever chance leads them; what
///                              was logged until then is forgotten
///   key NAME                   as in enum Key
///   go ACTION                  leads to another screen, as the button with this action would
///   answer BUTTON              presses a button of the device's alert
///   leave                      goes to another program and comes back, which takes no time of the run
///   network STATE              the device is offline, or online again: none, carrier or lan
///   shot NAME                  writes NAME.png
///   play FILE WORD…            plays another file, told from this one's folder; $1 in it is the first word
/// A place is "X Y" in pixels from the bottom left, or "@NAME" of an object that is on the screen or soon
/// will be. All seconds are of the run's own time, slowed or paused by nothing. What follows a command's
/// arguments is a remark, and so is a line that begins with #.
class Script {
public:
    /// What "go" does. Whoever leads from screen to screen says it.
    static inline std::function<void(const std::string& action)> Go;

    /// A FormatError names the first line that can't be understood.
    Script(const Path& file, const std::string& text, Path shotsFolder);

    /// Once between two frames. False when the script has ended. An Error says which expectation wasn't met.
    bool Step();

private:
    using Place = std::variant<Vector2, std::string>;
    struct Kind;
    struct Command {
        /// Its file and line, behind those that play the file.
        std::string origin;
        const Kind* kind = nullptr;
        std::string text;
        std::vector<Place> places;
        float seconds = 0;
    };
    class LineReader;

    static const Kind Kinds[];

    void ReadCommands(const Path& file, const std::string& text, const std::string& caller);
    void ReadPlayedFile(const Path& folder, LineReader& reader, const std::string& caller);
    static Command ReadCommand(const std::string& name, LineReader& reader);
    Routine Play();
    static Routine Search(Command command);
    Routine PlayWait(Command command);
    Routine PlayExpect(Command command);
    Routine PlayTap(Command command);
    Routine PlayDrag(Command command);
    Routine PlayFumble(Command command);
    Routine PlayKey(Command command);
    Routine PlayGo(Command command);
    Routine PlayAnswer(Command command);
    Routine PlayLeave(Command command);
    Routine PlayNetwork(Command command);
    Routine PlayShot(Command command);

    static bool Exists(const Command& command);
    static bool IsInSight(const Command& command);
    static Vector2 Locate(const Place& place);
    bool SawLine(const std::string& part);
    std::string DescribeUnseenLines();

    Path _shotsFolder;
    std::vector<Command> _commands;
    std::string _origin;
    Routine _play;

    std::mutex _mutex;
    /// What was logged since the line that was expected last.
    std::deque<std::string> _logged;
    Log::Subscription _subscription;
};

}  // namespace Engine
