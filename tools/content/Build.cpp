/*
 * Brings the target folder up to date by running the steps whose outputs are missing or were made
 * from another fingerprint, each in a forked process. Run drops the outputs that no step lists any
 * more, marks the outdated ones with an empty fingerprint, saves that, makes them, and saves again
 * with the real fingerprints of those that succeeded. The first save has to come before the work:
 * then even after an interrupted run the list on disk names what may lie in the target. The
 * functions at the end read and write whole files and give the parts from which fingerprints are
 * joined.
 */
#include "Build.h"

#include <sys/wait.h>
#include <unistd.h>

#include <fstream>
#include <iostream>
#include <map>
#include <set>
#include <sstream>
#include <thread>

namespace ContentBuild {

namespace {

/// What the last runs made: the fingerprint of the step behind each output, empty while it has to be made.
class Manifest {
public:
    explicit Manifest(Path file) : _file(std::move(file)) {
        if (std::filesystem::exists(_file)) _saved = ReadText(_file);
        std::istringstream stream(_saved);
        // Two lines for an output: its path, then its fingerprint. An empty second line is still
        // read as a pair, and a path without a second line is dropped. Neither text may hold a
        // line break.
        for (std::string output, fingerprint;
             std::getline(stream, output) && std::getline(stream, fingerprint);)
            _fingerprints[output] = fingerprint;
    }

    // A step with no outputs counts as current, so Run doesn't start it. The file has to exist as
    // well, so that an output deleted by hand is made again.
    bool IsCurrent(const Step& step, const Path& target) const {
        for (const Path& output : step.outputs) {
            auto known = _fingerprints.find(output);
            if (known == _fingerprints.end() || known->second != step.fingerprint) return false;
            if (!std::filesystem::exists(target / output)) return false;
        }
        return true;
    }
    void Note(const Step& step, const std::string& fingerprint) {
        for (const Path& output : step.outputs) _fingerprints[output] = fingerprint;
    }
    // Touches only files that the manifest knows, so anything else in the target folder stays. A
    // file that is already gone is no error for remove.
    void DeleteAllBut(const std::set<Path>& wanted, const Path& target) {
        std::erase_if(_fingerprints, [&](const auto& entry) {
            if (wanted.contains(entry.first)) return false;
            std::filesystem::remove(target / entry.first);
            return true;
        });
    }
    void Save() {
        std::string text;
        for (const auto& [output, fingerprint] : _fingerprints) text += output + '\n' + fingerprint + '\n';
        // The map is sorted, so the same entries give the same text, and an unchanged list isn't
        // written again.
        if (text == _saved) return;
        // Renaming replaces the old list in one go. A run stopped while writing leaves the old
        // list whole, with a ".part" file that the next save overwrites.
        const Path written = _file.string() + ".part";
        WriteText(written, text);
        std::filesystem::rename(written, _file);
        _saved = std::move(text);
    }

private:
    Path _file;
    std::string _saved;
    std::map<std::string, std::string> _fingerprints;
};

std::set<Path> OutputsOf(const std::vector<Step>& steps) {
    std::set<Path> outputs;
    for (const Step& step : steps) {
        for (const Path& output : step.outputs) {
            // The insertion fails for a path that is already there. Run gets here before it
            // deletes or makes anything.
            if (!outputs.insert(output).second)
                throw ContentError(output.string() + " would be made from two different sources");
        }
    }
    return outputs;
}

// Renaming works only within one file system, which is why the workshops lie inside the target
// folder.
void Move(const std::vector<Path>& outputs, const Path& from, const Path& to) {
    for (const Path& output : outputs) {
        std::filesystem::create_directories((to / output).parent_path());
        std::filesystem::rename(from / output, to / output);
    }
}

/// The outputs reach the target only when all of them are whole.
bool Make(const Step& step, const Path& workshop, const Path& target) {
    try {
        for (const Path& output : step.outputs)
            std::filesystem::create_directories((workshop / output).parent_path());
        step.make(workshop);
        Move(step.outputs, workshop, target);
        std::filesystem::remove_all(workshop);
        return true;
    } catch (const std::exception& error) {
        // Goes out as one string, since several processes share this stream.
        std::cerr << "content: error: " + std::string(error.what()) + '\n';
        return false;
    }
}

/// A process of its own: a library that crashes over a drawing ends only that step.
pid_t StartToMake(const Step& step, const Path& workshops, const Path& target) {
    const pid_t process = fork();
    if (process < 0) throw std::system_error(errno, std::generic_category(), "no process can be started");
    // The child asks for its own id here, which gives it a workshop that no other running step
    // uses. _exit leaves out the parent's clean-up and the output buffers copied from it, which
    // would else be written twice.
    if (process == 0) _exit(Make(step, workshops / std::to_string(getpid()), target) ? 0 : 1);
    return process;
}

/// Gives those that succeeded. The steps don't depend on each other, so all processors share them.
std::vector<const Step*> MakeAll(const std::vector<const Step*>& steps, const Path& target) {
    const Path workshops = target / ".unfinished";
    // Clears what a stopped run left, as process ids come round again.
    std::filesystem::remove_all(workshops);
    std::map<pid_t, const Step*> begun;
    std::vector<const Step*> made;
    auto finishOne = [&] {
        int status = 0;
        // Waits for whichever child ends first and takes its step out of the map, which frees a
        // place. It needs at least one running child, and this process may have no children
        // besides those in the map.
        const Step* step = begun.extract(wait(&status)).mapped();
        // Zero means an exit with code 0. A child that was killed by a signal gives another value,
        // so a crash counts as a failure too.
        if (status == 0)
            made.push_back(step);
        else
            std::cerr << "content: error: " + step->outputs[0].string() + " isn't made\n";
    };
    for (const Step* step : steps) {
        // With 4 processors, the fifth step waits until one of the first four ends. The number may
        // be given as 0 when it isn't known, hence at least 1.
        if (begun.size() >= std::max(1u, std::thread::hardware_concurrency())) finishOne();
        begun[StartToMake(*step, workshops, target)] = step;
    }
    while (!begun.empty()) finishOne();
    std::filesystem::remove_all(workshops);
    return made;
}

}  // namespace

bool Run(const std::vector<Step>& steps, const Path& target) {
    std::filesystem::create_directories(target);
    Manifest manifest(target / ".manifest");
    manifest.DeleteAllBut(OutputsOf(steps), target);
    std::vector<const Step*> outdated;
    for (const Step& step : steps) {
        if (!manifest.IsCurrent(step, target)) outdated.push_back(&step);
    }
    // A run that fails or is stopped leaves outputs, too, which a later one may have to delete.
    for (const Step* step : outdated) manifest.Note(*step, "");
    manifest.Save();
    auto made = MakeAll(outdated, target);
    // The others keep their empty fingerprint and so are outdated again in the next run.
    for (const Step* step : made) manifest.Note(*step, step->fingerprint);
    manifest.Save();
    return made.size() == outdated.size();
}

std::string ReadText(const Path& file) {
    std::ifstream stream(file, std::ios::binary);
    if (!stream) throw ContentError(file.string() + " can't be read");
    // An empty file gives an empty text: inserting nothing sets only the failbit of the temporary
    // stream, which isn't looked at.
    return (std::ostringstream() << stream.rdbuf()).str();
}

void WriteText(const Path& file, const std::string& text) {
    std::ofstream stream(file, std::ios::binary);
    stream << text;
    // Closing writes what is still buffered, so a full disk may show only now. The check has to
    // come after it.
    stream.close();
    if (!stream) throw ContentError(file.string() + " can't be written");
}

// Name, size and time of change, as in "Lion.layers.svg:2048:1234 ". The space at the end keeps
// fingerprints apart when several are joined. A missing file throws.
std::string FingerprintOf(const Path& file) {
    auto changed = std::filesystem::last_write_time(file).time_since_epoch().count();
    return file.filename().string() + ":" + std::to_string(std::filesystem::file_size(file)) + ":" +
           std::to_string(changed) + " ";
}

std::string FingerprintOfProgram(const Path& file) {
    static std::map<Path, std::string> known;
    // Reads a program once in a run, however many steps ask for it. A finished fingerprint ends
    // with a space, so an empty one means that this entry is new.
    std::string& fingerprint = known[file];
    if (fingerprint.empty()) fingerprint = std::to_string(std::hash<std::string>()(ReadText(file))) + " ";
    return fingerprint;
}

}  // namespace ContentBuild
