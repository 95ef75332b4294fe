#pragma once

#include <map>
#include <string>

#include "core/configurations/FilterableConfiguration.h"

namespace Vexly::Downloads::Dlc {

/// Says by name where downloadable content lies.
class BaseConfiguration : public Configurations::Filtering::FilterableConfiguration {
public:
    /// Empty when it is missing.
    std::string Find(const std::string& path) const;
    bool ContainsKey(const std::string& key) const { return ConfigurationContent.contains(key); }
    /// In the order of their paths.
    const std::map<std::string, std::string>& GetContent() const { return ConfigurationContent; }

protected:
    std::map<std::string, std::string> ConfigurationContent;
};

/// A flat document.
class PathsConfiguration : public BaseConfiguration {
public:
    std::string GetKey() const override { return "DLCPaths"; }

protected:
    void LoadFromJsonFile(const Json::JsonFilePtr& document) override;
};

/// A document of objects within objects, whose names are joined: "animals.lion.bundle".
class StructureConfiguration : public BaseConfiguration {
public:
    std::string GetKey() const override { return "DLCStructure"; }

protected:
    void LoadFromJsonFile(const Json::JsonFilePtr& document) override;

private:
    void AddObject(const std::string& prefix, const Engine::Table& object);
};

}  // namespace Vexly::Downloads::Dlc
