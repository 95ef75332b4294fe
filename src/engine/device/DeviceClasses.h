#pragma once

#include <vector>

#include "engine/device/Bridge.h"

namespace Engine {

struct BridgeEntry {
    std::string className;
    const char* member;
    Bridge::Function function;
};

/// The plug-in classes that every program finds on its device. Modules add their own.
std::vector<BridgeEntry> DeviceClasses();

// Some of them, by what they do.

std::vector<BridgeEntry> DialogClasses();
std::vector<BridgeEntry> HardwareClasses();
std::vector<BridgeEntry> PermissionClasses();
/// The system's own, its other programs, and what the maker knows of the device.
std::vector<BridgeEntry> PlatformClasses();

/// Notes the arguments of a call, each a T, in fields of these names.
template <class T = std::string>
Bridge::Function Keep(std::vector<const char*> fields) {
    return [=](const BridgeCall& call) {
        for (std::size_t i = 0; i < fields.size(); ++i) {
            call.Get<T>(i);
            call.fields.Set(fields[i], call.arguments[i]);
        }
        return Value();
    };
}

}  // namespace Engine
