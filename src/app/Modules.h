#pragma once

/// Makes every layer known to the program: its classes to content, its steps to the frame.
void RegisterModules();
