#pragma once

#include <filesystem>
#include <functional>
#include <stdexcept>
#include <string>
#include <vector>

namespace ContentBuild {

using Path = std::filesystem::path;

/// A mistake in what was authored; the text says where.
class ContentError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// Makes some files of the finished content. It runs again only when its fingerprint changes.
struct Step {
    /// Relative to the target folder.
    std::vector<Path> outputs;
    /// Holds everything that the outputs depend on.
    std::string fingerprint;
    /// Gets a folder to make them in, from where they are moved to the target once all are whole.
    std::function<void(const Path& folder)> make;
    /// Another program does all the work, and the fingerprint holds that program's: a change of this one
    /// leaves the outputs as they are.
    bool isMadeElsewhere = false;
};

/// Runs the steps whose outputs are missing or outdated, and deletes what no step makes any more. False when
/// there were mistakes, which are printed.
bool Run(const std::vector<Step>& steps, const Path& target);

std::string ReadText(const Path& file);
void WriteText(const Path& file, const std::string& text);
/// Changes whenever the file does.
std::string FingerprintOf(const Path& file);
/// Changes only with the content: building a program again often gives the same one.
std::string FingerprintOfProgram(const Path& file);

}  // namespace ContentBuild
