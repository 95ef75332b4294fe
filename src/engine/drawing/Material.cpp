/*
 * Keeps values by name over a shader's defaults and numbers the result so that drawing can tell
 * when it changed. Reads go through Find, which looks at the material's own values first and then
 * asks the shader. Writes go through Own, which makes an entry where there is none. A texture and
 * its scale share one slot, so setting either reads the other first.
 */
#include "engine/drawing/Material.h"

#include <algorithm>

namespace Engine {

const std::shared_ptr<Material>& Material::GetPlain() {
    static const auto plain = std::make_shared<Material>(Shader::Find("Sprites/Blend Alpha"));
    return plain;
}

void Material::SetShader(const Shader* shader) {
    _shader = shader;
    _version.Change();
}

void Material::SetQueue(int queue) {
    _queue = queue;
    _version.Change();
}

const MaterialValue* Material::Find(std::string_view name) const {
    for (const auto& [key, value] : _values) {
        if (key == name) return &value;
    }
    return _shader ? _shader->FindProperty(name) : nullptr;
}

// Copies the shader's default into a new entry, so that writing leaves the default alone. The
// reference holds only until another entry is added, as the vector may move its entries.
MaterialValue& Material::Own(std::string_view name) {
    _version.Change();
    for (auto& [key, value] : _values) {
        if (key == name) return value;
    }
    const MaterialValue* given = Find(name);
    return _values.emplace_back(name, given ? *given : MaterialValue{}).second;
}

void Material::Set(std::string_view name, MaterialValue value) {
    Own(name) = std::move(value);
}

// A value of another type counts as missing: a number asked for as a colour gives the fallback.
template <class T>
T Material::Get(std::string_view name, T fallback) const {
    const MaterialValue* value = Find(name);
    const T* held = value ? std::get_if<T>(value) : nullptr;
    return held ? *held : fallback;
}

float Material::GetNumber(std::string_view name) const {
    return Get(name, 0.0f);
}

Color Material::GetColor(std::string_view name) const {
    return Get(name, Color::White);
}

void Material::SetTexture(std::string_view name, std::shared_ptr<const Texture> texture) {
    Set(name, TextureSlot{std::move(texture), GetTextureScale(name)});
}

std::shared_ptr<const Texture> Material::GetTexture(std::string_view name) const {
    return Get(name, TextureSlot{}).texture;
}

void Material::SetTextureScale(std::string_view name, Vector2 scale) {
    Set(name, TextureSlot{GetTexture(name), scale});
}

Vector2 Material::GetTextureScale(std::string_view name) const {
    return Get(name, TextureSlot{}).scale;
}

// Looks at the values set here, not at the shader's defaults.
bool Material::Shows(const Texture& texture) const {
    return std::ranges::any_of(_values, [&](const auto& value) {
        const auto* slot = std::get_if<TextureSlot>(&value.second);
        return slot && slot->texture.get() == &texture;
    });
}

std::uint64_t Material::GetVersion() const {
    std::uint64_t version = _version.GetNumber();
    for (const auto& [name, value] : _values) {
        const auto* slot = std::get_if<TextureSlot>(&value);
        if (!slot || !slot->texture) continue;
        // The main texture gives its base version, so that its edits leave the number as it is.
        version = Version::Join(version, name == Shader::MainTexture ? slot->texture->GetBaseVersion()
                                                                     : slot->texture->GetVersion());
    }
    return version;
}

}  // namespace Engine
