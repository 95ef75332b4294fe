/*
 * Turns two JSON documents into lookups of the store's packs. Load reads both: AddPack checks each
 * described pack before it joins _assetPacks, while group names become bundle names in
 * _cataloguedGroupPacks. The queries only search these two lists, so they find nothing until Load
 * has run.
 */
#include "online/packs/AssetDeliveryConfiguration.h"

#include <algorithm>

#include "core/debugging/Devevid.h"
#include "core/extensions/IDictionaryExtensions.h"
#include "core/json/VexlyJson.h"
#include "engine/content/Resources.h"
#include "engine/culture/Unicode.h"

namespace Vexly::AssetDelivery::Configuration {

namespace {

Engine::Value ReadDocument(std::string_view path) {
    auto document = Engine::Resources::Load<Engine::TextAsset>(path);
    return document ? Json::VexlyJson::JSONDecode(document->text) : Engine::Value();
}

/// Those elements that are a T.
template <class T>
std::vector<T> ListOf(const Engine::Value* list) {
    // Null, a value that isn't a list and an empty list all give no elements, so the caller
    // needn't check for a missing section. Elements of another type are skipped: of "a", 3, "b" a
    // T of std::string keeps "a" and "b".
    std::vector<T> elements;
    const auto* all = list ? list->As<Engine::ListPtr>() : nullptr;
    if (!all) return elements;
    for (const Engine::Value& each : **all) {
        if (const T* element = each.As<T>()) elements.push_back(*element);
    }
    return elements;
}

}  // namespace

void AssetDeliveryConfiguration::Load() {
    Engine::Value packs = ReadDocument(ConfigPath);
    // The earlier entry wins a clash of names, so a pack in "assetBundles" shuts out one of the
    // same name in "assetPacks".
    for (const char* section : {"assetBundles", "assetPacks"}) {
        for (const auto& pack : ListOf<Engine::TablePtr>(packs.Find(section))) AddPack(pack);
    }
    Engine::Value groups = ReadDocument(CataloguedConfigPath);
    // Lookups compare exactly, so the spelling matters: the group "Animals" is kept as
    // "animals_assets_all".
    for (const std::string& group : ListOf<std::string>(&groups))
        _cataloguedGroupPacks.push_back(Engine::Unicode::ToLower(group) + "_assets_all");
}

void AssetDeliveryConfiguration::AddPack(const Engine::TablePtr& pack) {
    std::string name = Extensions::GetValue(pack, "name", "");
    std::string mode = Extensions::GetValue(pack, "deliveryMode", "");
    auto members = EnumNames(BundleMode());
    // The mode must match a name letter for letter. "OnDemand" is taken, while a pack with
    // "ondemand" or an empty mode is logged and left out.
    auto member = std::ranges::find(members, mode, &Engine::EnumName<BundleMode>::name);
    if (member == members.end() || IsNamedAssetPack(name))
        Debugging::Devevid::LogError("AssetDeliveryConfiguration", "The asset pack \"" + name + "\" (" +
                                                                       mode + ") is unclear or named twice");
    else
        _assetPacks.push_back({name, member->value});
}

std::vector<std::string> AssetDeliveryConfiguration::GetPacksOfDeliveryMode(BundleMode mode) const {
    std::vector<std::string> names;
    for (const Pack& pack : _assetPacks) {
        if (pack.mode == mode) names.push_back(pack.name);
    }
    return names;
}

bool AssetDeliveryConfiguration::IsNamedAssetPack(const std::string& name) const {
    return std::ranges::find(_assetPacks, name, &Pack::name) != _assetPacks.end();
}

bool AssetDeliveryConfiguration::IsCataloguedAssetPack(const std::string& name) const {
    return std::ranges::count(_cataloguedGroupPacks, name) > 0;
}

}  // namespace Vexly::AssetDelivery::Configuration
