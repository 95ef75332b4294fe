/*
 * Settles on the folder that a run saves into, and holds it for as long as the run lasts. A folder
 * named by the options comes first, then a temporary one for headless runs, then the desktop's
 * usual place. It is locked before its subfolders are checked and only then handed to Application;
 * preferences are set last.
 */
#include "engine/platform/Home.h"

#include <unistd.h>

#include <cstdlib>

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/culture/Format.h"
#include "engine/device/Application.h"
#include "engine/device/Preferences.h"

namespace Engine {

namespace {

Path MakeTemporary() {
    // mkdtemp replaces the six X in place, so afterwards name is the folder that was made.
    std::string name = std::filesystem::temp_directory_path() / "animals-XXXXXX";
    if (!mkdtemp(name.data())) throw IoError("No folder can be made for what the run saves: " + name);
    return name;
}

/// As desktops agree on it: a folder that isn't named in full counts as none.
Path FindUsual() {
    const char* data = std::getenv("XDG_DATA_HOME");
    if (data && Path(data).is_absolute()) return Path(data) / "animals";
    const char* home = std::getenv("HOME");
    return Path(home ? home : ".") / ".local/share/animals";
}

/// Other users of this machine have no business with what a child draws and says.
void MakePrivate(const Path& folder) {
    Files::CreateFolder(folder);
    std::error_code ignored;
    std::filesystem::permissions(folder, std::filesystem::perms::owner_all, ignored);
}

void CheckFolder(const Path& folder) {
    if (eaccess(folder.c_str(), R_OK | W_OK | X_OK) == 0) return;
    throw IoError("The folder " + folder.string() + " is read-only or belongs to another user.");
}

void CheckFolders(const Path& folder) {
    CheckFolder(folder);
    // The iterator leaves out the folder itself, and enters a subfolder only after this loop has
    // checked it.
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
        if (entry.is_directory()) CheckFolder(entry);
    }
}

void SetPreference(const std::string& entry) {
    // Only the first equals sign splits: "a=b=c" sets a to the text b=c, and a plain "a" becomes
    // the number 1.
    std::size_t equals = entry.find('=');
    if (equals == std::string::npos)
        Preferences::SetInt(entry, 1);
    else
        Preferences::SetText(entry.substr(0, equals), entry.substr(equals + 1));
}

}  // namespace

Home::Home(const RunOptions& options) {
    Path folder = options.Data;
    if (folder.empty()) folder = options.IsHeadless ? _temporary = MakeTemporary() : FindUsual();
    try {
        if (options.Data.empty()) MakePrivate(folder);
        _lock.emplace(folder);
        CheckFolders(folder);
        Application::UseHome(folder);
    } catch (const IoError& error) {
        // The cause is for the log; players are told what it means for them.
        Log::Exception("Nothing can be saved", error);
        throw IoError(
            Format(Application::Translate("Nothing can be written to the folder {0}."), {folder.string()}));
    }
    for (const std::string& entry : options.Saved) SetPreference(entry);
}

bool Home::CallOther(const RunOptions& options) {
    return RunLock::CallOther(options.Data.empty() ? FindUsual() : options.Data);
}

Home::~Home() {
    std::error_code ignored;
    // Members outlive this body, so the lock's file is still open here; Linux removes open files
    // all the same. Only a folder made for this run goes.
    if (!_temporary.empty()) std::filesystem::remove_all(_temporary, ignored);
}

}  // namespace Engine
