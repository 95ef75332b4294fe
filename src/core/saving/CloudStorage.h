/*
 * Defines a store of bool, int, float and text values by key, along with an implementation that
 * drops what it is given and hands back the caller's default. CloudStorage inherits that
 * behaviour, so code can use the interface without asking whether a cloud exists.
 */
#pragma once

#include <string>

namespace Vexly::Saving::Cloud {

/// A store beside the device's own.
class ICloudStorageService {
public:
    virtual ~ICloudStorageService() = default;

    virtual void Init() = 0;
    virtual bool Sync() = 0;
    virtual bool ContainsKey(const std::string& key) = 0;
    // The value's type picks the overload. A string literal would turn into a bool here, since
    // that conversion ranks above the one to std::string, so pass text as a std::string.
    virtual void Save(const std::string& key, bool value) = 0;
    virtual void Save(const std::string& key, int value) = 0;
    virtual void Save(const std::string& key, float value) = 0;
    virtual void Save(const std::string& key, const std::string& value) = 0;
    // The default's type picks the overload and with it the type of the answer.
    virtual bool Load(const std::string& key, bool defaultValue) = 0;
    virtual int Load(const std::string& key, int defaultValue) = 0;
    virtual float Load(const std::string& key, float defaultValue) = 0;
    virtual std::string Load(const std::string& key, const std::string& defaultValue) = 0;
    virtual void ClearCloudAccount() = 0;
};

/// Keeps nothing, for devices without a cloud.
class DefaultCloudStorageService : public ICloudStorageService {
public:
    void Init() override {}
    bool Sync() override { return true; }
    // Agrees with Load below: a key is absent even right after it was saved.
    bool ContainsKey(const std::string&) override { return false; }
    void Save(const std::string&, bool) override {}
    void Save(const std::string&, int) override {}
    void Save(const std::string&, float) override {}
    void Save(const std::string&, const std::string&) override {}
    bool Load(const std::string&, bool defaultValue) override { return defaultValue; }
    int Load(const std::string&, int defaultValue) override { return defaultValue; }
    float Load(const std::string&, float defaultValue) override { return defaultValue; }
    std::string Load(const std::string&, const std::string& defaultValue) override { return defaultValue; }
    void ClearCloudAccount() override {}
};

/// The store that the save manager owns.
class CloudStorage : public DefaultCloudStorageService {
public:
    bool IsCloudAvailable() const { return true; }
};

}  // namespace Vexly::Saving::Cloud
