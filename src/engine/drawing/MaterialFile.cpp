/*
 * Turns a JSON table into a material. The shader comes first, because its properties decide how
 * the other entries are read: as a number, a colour or a texture's path. A FormatError in one
 * entry is logged and the loop goes on, but a missing or unknown shader throws to the caller.
 */
#include "engine/drawing/MaterialFile.h"

#include "engine/base/Log.h"
#include "engine/content/Resources.h"
#include "engine/drawing/RenderTexture.h"
#include "engine/files/Json.h"

namespace Engine {

namespace {

// A Texture wins over a RenderTexture of the same path. Throws where neither loads, so the result
// is not null.
std::shared_ptr<const Texture> LoadAnyTexture(const Path& folder, const std::string& path) {
    if (auto texture = Resources::LoadNear<Texture>(folder, path)) return texture;
    if (auto texture = Resources::LoadNear<RenderTexture>(folder, path)) return texture;
    throw FormatError("there is no texture \"" + path + "\"");
}

// "_MainTexScale" is cut to "_MainTex", and the two numbers are taken only if that names a
// texture. False leaves the material untouched, so a property that merely ends in "Scale" is still
// read as itself.
bool ReadScale(Material& material, std::string_view name, const Value& value) {
    constexpr std::string_view ending = "Scale";
    if (!name.ends_with(ending)) return false;
    name.remove_suffix(ending.size());
    const MaterialValue* property = material.Find(name);
    if (!property || !std::holds_alternative<TextureSlot>(*property)) return false;
    float scale[2];
    FieldReading::Numbers(value, scale, 2);
    material.SetTextureScale(name, {scale[0], scale[1]});
    return true;
}

// Needs a material with a shader.
void ReadProperty(Material& material, const Path& folder, std::string_view name, const Value& value) {
    if (name == "queue") return material.SetQueue(static_cast<int>(FieldReading::Number(value)));
    if (ReadScale(material, name, value)) return;
    const MaterialValue* property = material.GetShader()->FindProperty(name);
    if (!property) throw FormatError("the shader has no such property");
    if (std::holds_alternative<float>(*property)) {
        // True and false become 1 and 0, as in SetKeyword.
        const bool* flag = value.As<bool>();
        material.SetNumber(name, flag ? *flag : static_cast<float>(FieldReading::Number(value)));
    } else if (std::holds_alternative<Color>(*property)) {
        float n[4] = {0, 0, 0, 1};
        FieldReading::Numbers(value, n, 3);
        material.SetColor(name, {n[0], n[1], n[2], n[3]});
    } else {
        material.SetTexture(name, LoadAnyTexture(folder, FieldReading::Text(value)));
    }
}

}  // namespace

std::shared_ptr<Material> LoadMaterial(const Path& file, const Path& folder) {
    Value document = ParseJson(Files::ReadText(file));
    const Value* shaderName = document.Find("shader");
    const Shader* shader = shaderName ? Shader::Find(FieldReading::Text(*shaderName)) : nullptr;
    if (!shader) throw FormatError("a material is a table that names a known \"shader\"");
    auto material = std::make_shared<Material>(shader);
    material->SetName(file.stem());
    // A texture and its scale may come in either order, since setting one keeps the other.
    for (const auto& [name, value] : *document.Get<TablePtr>()) {
        if (name == "shader") continue;
        try {
            ReadProperty(*material, folder, name, value);
        } catch (const FormatError& error) {
            Log::Error(file.string() + ", \"" + name + "\": " + error.what());
        }
    }
    return material;
}

}  // namespace Engine
