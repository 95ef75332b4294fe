/*
 * Declares the set-up steps for the grown-ups' settings.
 */
#pragma once

namespace Vexly::Settings {

void RegisterSettingsTypes();
void ConnectTelemetry();

}  // namespace Vexly::Settings
