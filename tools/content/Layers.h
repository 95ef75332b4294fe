#pragma once

#include "Build.h"

namespace ContentBuild {

/// Makes of "Lion.layers.svg" the template "Lion": an object for each group with an id, nested as the groups
/// are, that shows what the group draws itself. Where a group's own shapes begin decides what it covers: all
/// that the drawing names before.
///   <svg data-depth=".2">       the distance from one object to the next, towards the viewer
///   <g data-pivot="120 80">     the place in the drawing around which the object turns; else its middle
///   <g display="none">          an object that isn't active until a clip or the code shows it
///   <g opacity="0">             a sprite with an alpha of 0
/// The sprites are in the atlas "Lion/Parts". A group with a companion for its outline, "Ear" and "EarLine",
/// is there to be painted: "Lion/Masks/Ear" is its shape.
Step PlanLayers(const Path& svg, const Path& output);

}  // namespace ContentBuild
