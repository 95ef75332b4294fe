#pragma once

#include <string>
#include <string_view>

#include "engine/base/Value.h"
#include "engine/files/Files.h"

namespace Vexly::Saving::FileStorage {

/// A file that holds the values of secure keys. Trouble with the disk is an IoError.
class ISaveFile {
public:
    virtual ~ISaveFile() = default;

    virtual Engine::Path GetFilePath() const = 0;
    virtual bool ContainsKey(std::string_view key) const = 0;
    /// Takes up what the file holds.
    virtual void Load() = 0;
    virtual float Load(std::string_view key, float defaultValue) const = 0;
    virtual int Load(std::string_view key, int defaultValue) const = 0;
    virtual std::string Load(std::string_view key, const std::string& defaultValue) const = 0;
    virtual void Remove(std::string_view key) = 0;
    virtual bool Save() = 0;
    virtual void Save(std::string_view key, const Engine::Value& value) = 0;
};

}  // namespace Vexly::Saving::FileStorage
