#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/drawing/Shader.h"
#include "engine/drawing/Texture.h"
#include "engine/drawing/Version.h"

namespace Engine {

/// A shader with values for its properties. Values that the present shader doesn't use are kept for the next.
class Material {
public:
    /// Without a shader nothing is drawn.
    explicit Material(const Shader* shader) : _shader(shader) {}
    /// Shows pictures as they are. Shared by all renderers that were given no other.
    static const std::shared_ptr<Material>& GetPlain();

    const std::string& GetName() const { return _name; }
    void SetName(std::string name) { _name = std::move(name); }
    const Shader* GetShader() const { return _shader; }
    void SetShader(const Shader* shader);

    /// Whether the shader has a property or keyword of this name.
    bool HasProperty(std::string_view name) const { return _shader && _shader->FindProperty(name); }

    void SetNumber(std::string_view name, float value) { Set(name, value); }
    /// 0 for an unknown name.
    float GetNumber(std::string_view name) const;
    void SetColor(std::string_view name, Color value) { Set(name, value); }
    /// White for an unknown name.
    Color GetColor(std::string_view name) const;
    /// Keeps the tiling.
    void SetTexture(std::string_view name, std::shared_ptr<const Texture> texture);
    std::shared_ptr<const Texture> GetTexture(std::string_view name) const;
    /// How often the texture is laid side by side, in each direction.
    void SetTextureScale(std::string_view name, Vector2 scale);
    Vector2 GetTextureScale(std::string_view name) const;
    void SetKeyword(std::string_view name, bool isOn) { Set(name, isOn ? 1.0f : 0.0f); }

    Color GetColor() const { return GetColor(Shader::MainColor); }
    void SetColor(Color color) { SetColor(Shader::MainColor, color); }
    std::shared_ptr<const Texture> GetMainTexture() const { return GetTexture(Shader::MainTexture); }
    void SetMainTexture(std::shared_ptr<const Texture> texture) {
        SetTexture(Shader::MainTexture, std::move(texture));
    }

    /// When it is drawn; the shader's own turn unless set.
    int GetQueue() const { return _queue.value_or(_shader ? _shader->GetQueue() : RenderQueue::Opaque); }
    void SetQueue(int queue);

    /// The value set here or the shader's default; none for an unknown name.
    const MaterialValue* Find(std::string_view name) const;
    void Set(std::string_view name, MaterialValue value);

    bool Shows(const Texture& texture) const;
    /// Changes with what drawing with the material shows, its textures' pixels included, but for the main
    /// texture's edits.
    std::uint64_t GetVersion() const;

private:
    template <class T>
    T Get(std::string_view name, T fallback) const;
    MaterialValue& Own(std::string_view name);

    std::string _name;
    const Shader* _shader;
    std::vector<std::pair<std::string, MaterialValue>> _values;
    std::optional<int> _queue;
    Version _version;
};

}  // namespace Engine
