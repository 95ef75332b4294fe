#pragma once

// For the source files of this folder alone.
#include <GLES3/gl3.h>
