#pragma once

#include <string>
#include <string_view>

#include "core/extensions/IDictionaryExtensions.h"

namespace Vexly::Configurations::Json {

struct TitledList {
    struct Keys {
        static constexpr std::string_view Entries = "Entries";
        static constexpr std::string_view Name = "Name";
    };

    TitledList(std::string name, Engine::ListPtr entries)
        : Name(std::move(name)), Entries(entries ? std::move(entries) : Engine::MakeList()) {}
    /// The list stays empty when the table has no array.
    explicit TitledList(const Engine::TablePtr& table)
        : Entries(Vexly::Extensions::GetValue<Engine::ListPtr>(table, Keys::Entries, nullptr)) {
        if (const auto* name = table->FindAs<std::string>(Keys::Name)) Name = *name;
    }

    std::string Name;
    Engine::ListPtr Entries;
};

}  // namespace Vexly::Configurations::Json
