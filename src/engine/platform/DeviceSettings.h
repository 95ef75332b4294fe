#pragma once

#include "engine/platform/RunOptions.h"

namespace Engine {

/// Before anything is said to the player.
void ApplyLocale(const RunOptions& options);
/// Makes the device what the options say. An ArgumentError names a setting that doesn't exist.
void ApplyDeviceSettings(const RunOptions& options);
void ApplyDeviceSetting(const std::string& key, const std::string& value);

/// One line for each setting.
std::string DescribeDeviceSettings();

}  // namespace Engine
