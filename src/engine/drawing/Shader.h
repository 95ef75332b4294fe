#pragma once

#include <array>
#include <memory>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "engine/base/Color.h"
#include "engine/base/Matrix.h"
#include "engine/objects/Fields.h"

namespace Engine {

class Material;
class Texture;

struct TextureSlot {
    /// None draws white.
    std::shared_ptr<const Texture> texture;
    Vector2 scale{1, 1};
};

using MaterialValue = std::variant<float, Color, TextureSlot>;

/// Factors that materials set by number, as "_SrcBlend".
enum class BlendFactor { Zero = 0, One = 1, SourceAlpha = 2, OneMinusSourceAlpha = 3 };

/// Lower ones are drawn first. From Transparent on, far things come before near ones.
namespace RenderQueue {
inline constexpr int Opaque = 0;
inline constexpr int Transparent = 1000;
}  // namespace RenderQueue

/// What tells a shader from the others. Its colour is a GLSL function body that may use:
///     uv, place (in the world), normal (in the world), tint (of the vertex and the renderer),
///     TowardsViewer(),
///     each property by its name, and uv in a tiled texture as its name with "Uv".
struct ShaderSource {
    struct Property {
        std::string name;
        MaterialValue value;
    };

    std::string name;
    std::vector<Property> properties;
    std::string color;
    BlendFactor sourceFactor = BlendFactor::SourceAlpha;
    BlendFactor targetFactor = BlendFactor::OneMinusSourceAlpha;
    int queue = RenderQueue::Transparent;
    bool testsDepth = true;
    bool writesDepth = false;
    bool showsBacks = true;
};

/// How surfaces are coloured. Shaders are found by name and live as long as the program.
class Shader {
public:
    static constexpr std::string_view MainTexture = "_MainTex";
    static constexpr std::string_view MainColor = "_Color";
    /// Replaces the source factor of shaders that have it.
    static constexpr std::string_view SourceFactor = "_SrcBlend";

    static const Shader* Find(std::string_view name);
    /// Makes a shader known; one of the same name is kept.
    static void Add(ShaderSource source);

    explicit Shader(ShaderSource source) : _source(std::move(source)) {}

    const std::string& GetName() const { return _source.name; }
    int GetQueue() const { return _source.queue; }
    const MaterialValue* FindProperty(std::string_view name) const;

    struct Setup {
        Matrix world{};
        Matrix view{};
        /// Where the viewer is, with a 1, or the direction towards one who is infinitely far, with a 0.
        std::array<float, 4> viewer{0, 0, -1, 0};
        /// Drawn in place of the material's main texture.
        const Texture* mainTexture = nullptr;
        /// It isn't shown smaller than it is.
        bool isEnlarged = false;
        Color tint = Color::White;
    };
    /// Makes the graphics card ready to draw meshes with the material. False when it can't be drawn with.
    static bool Bind(const Material& material, const Setup& setup);

private:
    struct Place {
        int value;
        int scale;
    };

    bool Compile() const;
    void ApplyState(const Material& material) const;

    ShaderSource _source;
    mutable bool _isCompiled = false;
    mutable unsigned _program = 0;
    mutable int _world = -1;
    mutable int _view = -1;
    mutable int _viewer = -1;
    mutable int _tint = -1;
    mutable std::vector<Place> _places;
};

/// Content names shaders by their names.
template <>
struct FieldTraits<const Shader*> {
    static void Read(const Shader*& field, const Value& value, FieldReader& reader);
};

}  // namespace Engine
