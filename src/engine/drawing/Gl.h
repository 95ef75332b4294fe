#pragma once

// For the source files of this folder alone.
#include <GLES3/gl32.h>
// After the first, whose types it uses.
#include <GLES2/gl2ext.h>
