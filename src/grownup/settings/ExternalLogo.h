#pragma once

#include <string>

#include "core/extensions/IDictionaryExtensions.h"
#include "core/json/VexlyJson.h"

namespace Vexly::Settings {

/// The mark of a body that rates games.
struct ExternalLogo {
    bool Show = false;
    bool CanTap = false;
    std::string Url{};
    bool UseAgeGate = false;

    /// Documents hold it as a text of its own: {"ESRB": "{\"Show\": true}"}. What that leaves out is off, but
    /// for the gate, which stays as it is built in. Any other value stands for the built-in logo.
    static ExternalLogo Read(const Engine::TablePtr& document, const ExternalLogo& builtIn) {
        const auto* text = document->FindAs<std::string>("ESRB");
        const Engine::Value parsed = text ? Json::VexlyJson::JSONDecode(*text) : Engine::Value();
        const auto* logo = parsed.As<Engine::TablePtr>();
        if (!logo) return builtIn;
        using Extensions::GetValue;
        return {GetValue(*logo, "Show", false), GetValue(*logo, "CanTap", false), GetValue(*logo, "Url", ""),
                GetValue(*logo, "UseAgeGate", builtIn.UseAgeGate)};
    }
};

}  // namespace Vexly::Settings
