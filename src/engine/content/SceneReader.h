#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Value.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/SettingsAsset.h"

namespace Engine {

/// Makes objects from documents. Mistakes in a document are logged with file, object and field; all the rest
/// is made.
namespace SceneReader {

/// The root objects of a scene document, {"objects": […]}, not yet in any scene.
std::vector<SceneObject*> ReadObjects(const Value& document, const std::string& file);
/// One object with its children; none when the document describes no object.
SceneObject* ReadObject(const Value& document, const std::string& file);
/// {"type": "…", fields…}; none for an unknown type.
SettingsAsset* ReadSettings(const Value& document, const std::string& file);

}  // namespace SceneReader

}  // namespace Engine
