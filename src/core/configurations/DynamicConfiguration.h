#pragma once

#include <memory>
#include <string>

#include "core/configurations/ConfigurationReader.h"
#include "core/configurations/DataServerRequest.h"
#include "core/configurations/Metadata.h"
#include "engine/objects/SettingsAsset.h"

namespace Vexly::Configurations {

namespace Analytics {

/// Where configurations report which copy of them applies.
class IUserProperties {
public:
    virtual ~IUserProperties() = default;
    virtual void SetUserProperty(const std::string& key, const std::string& value) = 0;
};

}  // namespace Analytics

/// One named document that the configuration server can change: a copy ships with the program, the last one
/// from the server is kept, and a newer one is asked for. Values from the class's own constructor hold until
/// there is a document. An owner creates the configuration, subscribes to its events and loads it, for the
/// whole run.
class DynamicConfiguration : public Engine::SettingsAsset {
public:
    /// Where the applied document came from.
    enum class Location { None = 0, Local = 1, DataServer = 2, AbTest = 8 };

    /// The new configuration is enabled, but has not loaded a document yet.
    template <class T>
    static T& Create() {
        return Engine::CreateAsset<T>();
    }

    static inline std::shared_ptr<Analytics::IUserProperties> UserProperties;

    /// The applied document; none before the first.
    Vexly::Json::JsonFilePtr Configuration;
    bool IsGdprComplianceRequired = true;
    /// New content applies.
    Engine::Event<DynamicConfiguration&> Updated;
    /// The server has answered and the answer was applied, whether it brought anything new or not.
    Engine::Event<DynamicConfiguration&> ServerResponseReceived;

    /// The document's name.
    virtual std::string GetKey() const = 0;
    /// Without a cache, only what the server says in this run applies.
    virtual bool IsCacheEnabled() const { return true; }

    virtual void Load() { Load(GetKey()); }
    virtual void Load(const std::string& key);
    /// Applies a document, unless its content is what applies already.
    virtual void Reload(const Vexly::Json::JsonFilePtr& document);
    void LoadFromJsonString(const std::string& text);
    /// For documents that come another way. Reported with the next document.
    void SetLocation(Location location) { _location = location; }

    /// For tools that change fields.
    virtual void OnFieldsModified() { InvokeUpdatedEvent(); }

    bool DidReceiveServerResponse() const { return _didReceiveServerResponse; }
    const Metadata& GetMetadata() const { return _metadata; }

    void OnEnabled() override;

protected:
    /// Reads the fields out of the document. May be called twice for one document.
    virtual void ReadFields(ConfigurationReader& /*read*/) {}
    /// For configurations that need the document itself.
    virtual void LoadFromJsonFile(const Vexly::Json::JsonFilePtr& document);
    /// May change the document before it is compared with the one that applies.
    virtual void Preprocess(const Vexly::Json::JsonFilePtr&) {}
    virtual void OnVersionChanged(const Projects::Version& /*previous*/,
                                  const Projects::Version& /*current*/) {}
    virtual void OnServerResponseError(DataServerRequest&) {}
    void InvokeUpdatedEvent() { Updated(*this); }

private:
    void ReloadStored(const Vexly::Json::JsonFilePtr& document);
    void OnDataServerClientInitialized();
    void OnDataServerResponse(DataServerRequest& request);
    void UpdateUserProperties();
    void WriteDebugCopy() const;

    Metadata _metadata;
    ConfigurationReader::Defaults _defaults;
    Location _location = Location::Local;
    Location _reportedLocation = Location::None;
    bool _didReceiveServerResponse = false;
};

}  // namespace Vexly::Configurations
