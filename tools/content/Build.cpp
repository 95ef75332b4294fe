#include "Build.h"

#include <atomic>
#include <fstream>
#include <iostream>
#include <map>
#include <mutex>
#include <set>
#include <sstream>
#include <thread>

namespace ContentBuild {

namespace {

/// What the last runs made: the fingerprint of the step behind each output, empty while it has to be made.
class Manifest {
public:
    explicit Manifest(Path file) : _file(std::move(file)) {
        std::ifstream stream(_file);
        for (std::string output, fingerprint;
             std::getline(stream, output) && std::getline(stream, fingerprint);)
            _fingerprints[output] = fingerprint;
    }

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
    void DeleteAllBut(const std::set<Path>& wanted, const Path& target) {
        std::erase_if(_fingerprints, [&](const auto& entry) {
            if (wanted.contains(entry.first)) return false;
            std::filesystem::remove(target / entry.first);
            return true;
        });
    }
    void Save() const {
        std::ofstream stream(_file);
        for (const auto& [output, fingerprint] : _fingerprints)
            stream << output << '\n' << fingerprint << '\n';
    }

private:
    Path _file;
    std::map<std::string, std::string> _fingerprints;
};

std::set<Path> OutputsOf(const std::vector<Step>& steps) {
    std::set<Path> outputs;
    for (const Step& step : steps) {
        for (const Path& output : step.outputs) {
            if (!outputs.insert(output).second)
                throw ContentError(output.string() + " would be made from two different sources");
        }
    }
    return outputs;
}

/// Gives those that succeeded. The steps don't depend on each other, so all processors share them.
std::vector<const Step*> MakeAll(const std::vector<const Step*>& steps, const Path& target) {
    std::atomic<std::size_t> next = 0;
    std::vector<const Step*> made;
    std::mutex mutex;
    auto work = [&] {
        for (std::size_t i = next++; i < steps.size(); i = next++) {
            try {
                for (const Path& output : steps[i]->outputs)
                    std::filesystem::create_directories((target / output).parent_path());
                steps[i]->make(target);
                std::lock_guard lock(mutex);
                made.push_back(steps[i]);
            } catch (const std::exception& error) {
                std::lock_guard lock(mutex);
                std::cerr << "content: error: " << error.what() << '\n';
            }
        }
    };
    std::vector<std::jthread> threads;
    for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); ++i)
        threads.emplace_back(work);
    threads.clear();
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
    for (const Step* step : made) manifest.Note(*step, step->fingerprint);
    manifest.Save();
    return made.size() == outdated.size();
}

std::string ReadText(const Path& file) {
    std::ifstream stream(file, std::ios::binary);
    if (!stream) throw ContentError(file.string() + " can't be read");
    return (std::ostringstream() << stream.rdbuf()).str();
}

std::string FingerprintOf(const Path& file) {
    auto changed = std::filesystem::last_write_time(file).time_since_epoch().count();
    return file.filename().string() + ":" + std::to_string(std::filesystem::file_size(file)) + ":" +
           std::to_string(changed) + " ";
}

std::string FingerprintOfProgram(const Path& file) {
    static std::map<Path, std::string> known;
    std::string& fingerprint = known[file];
    if (fingerprint.empty()) fingerprint = std::to_string(std::hash<std::string>()(ReadText(file))) + " ";
    return fingerprint;
}

}  // namespace ContentBuild
