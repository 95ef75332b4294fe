#pragma once

#include "Drawing.h"

namespace ContentBuild {

/// Draws an SVG file at its own size into a PNG file.
void MakePicture(const Path& svg, const Path& png);

/// How many pixels of an atlas show one unit of its drawings. The largest comes first.
inline constexpr int AtlasScales[] = {2, 1};

/// The page of an atlas at one scale: "Animals@2x.png" beside "Animals.json".
Path AtlasPage(const Path& description, int scale);

/// Where a single sprite of an atlas is described: "Animals/Lion.json".
Path AtlasSprite(const Path& description, const std::string& name);

/// The material that shows a page: "Animals@2x.json".
Path AtlasMaterial(const Path& description, int scale);

/// Packs drawings into one PNG for each scale, and describes them in a template with a VexlySpriteAtlasData.
/// A unit of a drawing is a unit of the world. The object's position shows the middle of the drawing, or of
/// its element with the id "pivot". Each sprite also gets a description of its own, by which it can be loaded
/// alone.
void MakeAtlas(const std::vector<Drawing>& drawings, const Path& target, const Path& description);
/// All files that MakeAtlas writes.
std::vector<Path> AtlasOutputs(const std::vector<std::string>& names, const Path& description);

}  // namespace ContentBuild
