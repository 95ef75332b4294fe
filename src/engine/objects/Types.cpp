/*
 * Turns C++ types into readable names and keeps two tables, one for components and one for
 * settings assets, that lead from a name to a type's description. Registration fills a table
 * through Add, and the Find functions read it. A name that was never added yields null.
 */
#include "engine/objects/Types.h"

#include <cxxabi.h>

#include <cstdlib>
#include <map>

#include "engine/base/Errors.h"

namespace Engine {

std::string FullTypeName(std::type_index type) {
    int status = 0;
    // The demangled text comes from malloc, so free must release it. On failure it is null, and
    // the raw name is returned.
    std::unique_ptr<char, decltype(&std::free)> name(
        abi::__cxa_demangle(type.name(), nullptr, nullptr, &status), &std::free);
    return name ? name.get() : type.name();
}

std::string ShortTypeName(std::type_index type) {
    std::string name = FullTypeName(type);
    std::size_t end = std::min(name.find('<'), name.size());
    // The search runs backward from the '<', so colons within template arguments don't count:
    // "A::Box<B::C>" becomes "Box<B::C>".
    std::size_t colon = name.rfind(':', end);
    return colon == std::string::npos ? name : name.substr(colon + 1);
}

namespace Types {

namespace {

template <class T>
std::map<std::string, const T*, std::less<>>& Known() {
    // Each T has its own table, made on first use.
    static std::map<std::string, const T*, std::less<>> known;
    return known;
}

template <class T>
void AddTo(const std::string& name, const T& type) {
    // Adding the same description twice changes nothing. Only its address is kept, so it has to
    // outlive the table, as the statics in ComponentTypeOf and AssetTypeOf do.
    auto [place, isNew] = Known<T>().emplace(name, &type);
    if (!isNew && place->second != &type) throw InvalidOperationError("Two types are named " + name);
}

template <class T>
const T* FindIn(std::string_view name) {
    auto place = Known<T>().find(name);
    return place == Known<T>().end() ? nullptr : place->second;
}

}  // namespace

void Add(const std::string& name, const ComponentType& type) {
    AddTo(name, type);
}
void Add(const std::string& name, const AssetType& type) {
    AddTo(name, type);
}
const ComponentType* FindComponent(std::string_view name) {
    return FindIn<ComponentType>(name);
}
const AssetType* FindAsset(std::string_view name) {
    return FindIn<AssetType>(name);
}

}  // namespace Types

}  // namespace Engine
