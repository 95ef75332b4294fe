#pragma once

#include <vector>

#include "engine/device/Bridge.h"

namespace Engine {

struct BridgeEntry {
    const char* className;
    const char* member;
    Bridge::Function function;
};

/// The plug-in classes that every program finds on its device. Modules add their own.
std::vector<BridgeEntry> DeviceClasses();

/// Those among them that ask the player.
std::vector<BridgeEntry> PermissionClasses();
std::vector<BridgeEntry> HardwareClasses();

}  // namespace Engine
