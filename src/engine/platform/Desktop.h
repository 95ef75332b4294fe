#pragma once

#include <string>

#include "engine/device/ExitPass.h"

namespace Engine {

/// Does for the program in its window what a phone would do: opens addresses, and puts it aside.
void UseDesktop();

/// As if the user had chosen the window among all others.
void BringToFront();

/// The language and region that the user has chosen there, as in "fr-CA"; none without a choice. It needn't
/// be installed.
std::string FindDesktopLocale();

/// In the browser, or in the program that its kind belongs to.
void ShowAddress(const std::string& url, const ExitPass& pass);

}  // namespace Engine
