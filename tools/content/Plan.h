#pragma once

#include "Build.h"

namespace ContentBuild {

/// One step for everything that the folder of authored content asks for. The name says what a thing becomes:
///   Animals.atlas/*.svg     one atlas of all drawings in the folder
///   Lion.layers.svg         a template of sprites, one for each named group
///   Map.svg                 a picture
///   Fur.ramps.json          pictures of colour ramps
///   en.speech.json          the texts of a table, spoken
///   Bell.tones, Bell.wav    a sound, played or recorded, as loud as the others of its folder
///   *.json, *.xml           checked and copied; all else is copied as it is
std::vector<Step> PlanContent(const Path& source, const Path& tones);

}  // namespace ContentBuild
