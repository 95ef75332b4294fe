#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Event.h"

namespace Vexly::Saving::Cloud {

/// The two names by which this installation is known: the private one is made here and entitles to change
/// what the cloud keeps; the public one is the cloud account's, which only the account service assigns.
class PersistentData {
public:
    static constexpr const char* PrivateSaveKey = "VEXLY_UNIQUE_USER_ID";
    static constexpr const char* PublicSaveKey = "CloudSaveId";
    /// The public ones before it, a line for each, the latest last. Forgotten once the service has confirmed
    /// it.
    static constexpr const char* FormerPublicSaveKey = "FormerCloudSaveIds";

    /// Raised when both have been loaded.
    static inline Engine::Event<> LoadComplete;

    /// Once in a run; afterwards the handler is called at once.
    static void LoadData(std::function<void()> loadComplete = {});
    static bool IsLoadInProgress() { return s_isLoading; }
    /// Back to the state at the start of a run, before LoadData.
    static void Forget();

    // Empty until they are loaded; the public one also while there is no account.

    static const std::string& GetPrivateId() { return s_privateId; }
    static const std::string& GetPublicId() { return s_publicId; }
    /// This run has made the private one.
    static bool IsNewPrivateId() { return s_isNewPrivateId; }
    static void SavePublicId(const std::string& id);
    static bool IsFormerPublicId(const std::string& id);
    static std::vector<std::string> LoadFormerPublicIds();
    static void ForgetFormerPublicIds() { Remove(FormerPublicSaveKey); }

    static std::string LoadString(const std::string& key);
    static void SaveString(const std::string& key, const std::string& value);
    static void Remove(const std::string& key);

    /// Enough to recognise an id in the log. All of it would let others write to the player's account.
    static std::string Shorten(std::string_view id) { return std::string(id.substr(0, 8)); }

private:
    static std::string FindPrivateId();
    static std::string TakeFromSignedFile();
    static std::string FindInNetworkRecord();

    static inline std::string s_privateId;
    static inline std::string s_publicId;
    static inline bool s_isLoading = false;
    static inline bool s_isLoaded = false;
    static inline bool s_isNewPrivateId = false;
};

}  // namespace Vexly::Saving::Cloud
