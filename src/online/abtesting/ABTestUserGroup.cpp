#include "online/abtesting/ABTestUserGroup.h"

#include <algorithm>

#include "core/extensions/IDictionaryExtensions.h"
#include "core/saving/SaveManager.h"
#include "engine/culture/Unicode.h"

namespace Vexly::ABTesting::Configurations {

using Saving::SaveManager;

namespace {

constexpr const char* GroupSaveKeys[] = {ABTestUserGroup::NameSaveKey, ABTestUserGroup::VariantSaveKey,
                                         ABTestUserGroup::ConfigsAffectedSaveKey};

}  // namespace

std::string ABTestUserGroup::JoinConfigs() const {
    std::string names;
    for (const std::string& name : ConfigsAffected) names += (names.empty() ? "" : ",") + name;
    return names;
}

ABTestUserGroup ABTestUserGroup::Read(const Engine::TablePtr& document) {
    ABTestUserGroup group{
        Extensions::GetValue(document, "Name", ""), Extensions::GetValue(document, "Variant", ""), {}};
    if (auto names = Extensions::GetValue<Engine::ListPtr>(document, "Configs", nullptr)) {
        for (const Engine::Value& name : *names) {
            if (auto text = name.As<std::string>()) group.ConfigsAffected.push_back(*text);
        }
    }
    return group;
}

Engine::TablePtr ABTestUserGroup::Write() const {
    auto names = Engine::MakeList();
    for (const std::string& name : ConfigsAffected) names->push_back(name);
    return Engine::MakeTable({{"Name", Name}, {"Variant", Variant}, {"Configs", names}});
}

void ABTestUserGroup::Save() const {
    auto& manager = SaveManager::GetInstance();
    manager.Save(NameSaveKey, Name);
    manager.Save(VariantSaveKey, Variant);
    manager.Save(ConfigsAffectedSaveKey, JoinConfigs());
}

ABTestUserGroup ABTestUserGroup::Load() {
    auto& manager = SaveManager::GetInstance();
    return {manager.Load(NameSaveKey, ""), manager.Load(VariantSaveKey, ""),
            Engine::Unicode::Split(manager.Load(ConfigsAffectedSaveKey, ""), ',')};
}

bool ABTestUserGroup::HasExistingData() {
    return std::ranges::all_of(
        GroupSaveKeys, [](const char* key) { return SaveManager::GetInstance().ContainsEncryptedKey(key); });
}

void ABTestUserGroup::ClearSavedData() {
    for (const char* key : GroupSaveKeys) SaveManager::GetInstance().Remove(key);
}

void ABTestUserGroup::AddSecureKeys() {
    for (const char* key : GroupSaveKeys) SaveManager::GetInstance().AddEncryptedKey(key);
}

}  // namespace Vexly::ABTesting::Configurations
