/*
 * Builds GLSL programs from short shader descriptions and sets up OpenGL to draw with them. Find()
 * looks a shader up in a table that Add() fills. Bind() is the step before a draw: it has
 * Compile() build the program the first time, sets depth, culling and blending through
 * ApplyState(), then hands over matrices, tint and the material's values. The generated stages,
 * the uniform lookups and Bind() share one naming scheme and one order of properties, so they have
 * to change together.
 */
#include "engine/drawing/Shader.h"

#include <map>

#include "engine/base/Log.h"
#include "engine/drawing/Gl.h"
#include "engine/drawing/Material.h"
#include "engine/drawing/StandardShaders.h"
#include "engine/drawing/Texture.h"

namespace Engine {

namespace {

using ShaderTable = std::map<std::string, std::unique_ptr<Shader>, std::less<>>;

// Never deleted, so that pointers from Find() hold even while static objects are destroyed at
// exit.
ShaderTable& GetShaders() {
    static ShaderTable* shaders = new ShaderTable;
    return *shaders;
}

constexpr const char* VertexStart = R"(#version 300 es
layout(location = 0) in vec3 cornerPosition;
layout(location = 1) in vec2 cornerUv;
layout(location = 2) in vec3 cornerNormal;
layout(location = 3) in vec4 cornerColor;
uniform mat4 worldMatrix;
uniform mat4 viewMatrix;
uniform vec4 rendererTint;
out vec2 uv;
out vec3 place;
out vec3 normal;
out vec4 tint;
void PlaceCorner() {
    vec4 inWorld = worldMatrix * vec4(cornerPosition, 1.0);
    uv = cornerUv;
    place = inWorld.xyz;
    normal = mat3(worldMatrix) * cornerNormal;
    tint = cornerColor * rendererTint;
    gl_Position = viewMatrix * inWorld;
}
)";

// With a viewer.w of 1, TowardsViewer() points from the place to the viewer; with 0 the place
// drops out and xyz is the direction itself.
constexpr const char* FragmentStart = R"(#version 300 es
precision highp float;
in vec2 uv;
in vec3 place;
in vec3 normal;
in vec4 tint;
uniform vec4 viewer;
out vec4 pixel;
vec3 TowardsViewer() { return normalize(viewer.xyz - place * viewer.w); }
)";

// Gives each texture its own tiled uv. "_MainTex" adds _MainTexScale and _MainTexUv, and main()
// multiplies the corner's uv by the scale. Declare() must name the same varying, and Compile() the
// same uniform.
std::string VertexStage(const ShaderSource& source) {
    std::string declarations;
    std::string uvs;
    for (const auto& [name, value] : source.properties) {
        if (!std::holds_alternative<TextureSlot>(value)) continue;
        declarations += "uniform vec2 " + name + "Scale;\nout vec2 " + name + "Uv;\n";
        uvs += name + "Uv = cornerUv * " + name + "Scale;\n";
    }
    return VertexStart + declarations + "void main() {\nPlaceCorner();\n" + uvs + "}\n";
}

std::string Declare(const ShaderSource::Property& property) {
    if (std::holds_alternative<float>(property.value)) return "uniform float " + property.name + ";\n";
    if (std::holds_alternative<Color>(property.value)) return "uniform vec4 " + property.name + ";\n";
    return "uniform sampler2D " + property.name + ";\nin vec2 " + property.name + "Uv;\n";
}

std::string FragmentStage(const ShaderSource& source) {
    std::string text = FragmentStart;
    for (const auto& property : source.properties) text += Declare(property);
    return text + "vec4 Colored() {" + source.color + "}\nvoid main() { pixel = Colored(); }\n";
}

void AddStage(GLuint program, GLenum kind, const char* text) {
    GLuint stage = glCreateShader(kind);
    glShaderSource(stage, 1, &text, nullptr);
    glCompileShader(stage);
    glAttachShader(program, stage);
    GLint isCompiled = 0;
    glGetShaderiv(stage, GL_COMPILE_STATUS, &isCompiled);
    if (!isCompiled) {
        char problem[1024] = "";
        glGetShaderInfoLog(stage, sizeof problem, nullptr, problem);
        Log::Error(problem);
    }
    // Attached, the stage lives on until the program goes. One that failed to compile is attached
    // as well and makes the link fail, which is where Compile() notices.
    glDeleteShader(stage);
}

GLenum FactorOf(BlendFactor factor) {
    switch (factor) {
        case BlendFactor::Zero:
            return GL_ZERO;
        case BlendFactor::One:
            return GL_ONE;
        case BlendFactor::SourceAlpha:
            return GL_SRC_ALPHA;
        case BlendFactor::OneMinusSourceAlpha:
            return GL_ONE_MINUS_SRC_ALPHA;
    }
    // Reached by numbers outside the enum, as a material's number is cast unchecked.
    return GL_ONE;
}

void Switch(GLenum feature, bool isOn) {
    if (isOn)
        glEnable(feature);
    else
        glDisable(feature);
}

const Texture& White() {
    static const Texture* white = [] {
        auto* texture = new Texture(1, 1);
        texture->SetPixel(0, 0, {255, 255, 255});
        return texture;
    }();
    return *white;
}

}  // namespace

const Shader* Shader::Find(std::string_view name) {
    // Runs once, at the first search. A shader added before that under a standard name stays, as
    // Add() replaces nothing.
    static const bool hasStandard = (AddStandardShaders(), true);
    (void)hasStandard;
    auto place = GetShaders().find(name);
    return place == GetShaders().end() ? nullptr : place->second.get();
}

void Shader::Add(ShaderSource source) {
    std::string name = source.name;
    GetShaders().try_emplace(name, std::make_unique<Shader>(std::move(source)));
}

const MaterialValue* Shader::FindProperty(std::string_view name) const {
    for (const auto& property : _source.properties) {
        if (property.name == name) return &property.value;
    }
    return nullptr;
}

bool Shader::Compile() const {
    if (_isCompiled) return _program != 0;
    // Set before the attempt, so that a broken shader is tried and reported once, not at every
    // draw. From then on a _program of 0 means failure.
    _isCompiled = true;
    GLuint program = glCreateProgram();
    AddStage(program, GL_VERTEX_SHADER, VertexStage(_source).c_str());
    AddStage(program, GL_FRAGMENT_SHADER, FragmentStage(_source).c_str());
    glLinkProgram(program);
    GLint isLinked = 0;
    glGetProgramiv(program, GL_LINK_STATUS, &isLinked);
    if (!isLinked) {
        Log::Error("Shader \"" + GetName() + "\" can't be used");
        glDeleteProgram(program);
        return false;
    }
    // Uniforms the program doesn't use are at -1, as are the scales of numbers and colours;
    // setting those does nothing.
    auto find = [&](const std::string& name) { return glGetUniformLocation(program, name.c_str()); };
    _world = find("worldMatrix");
    _view = find("viewMatrix");
    _viewer = find("viewer");
    _tint = find("rendererTint");
    for (const auto& property : _source.properties)
        _places.push_back({find(property.name), find(property.name + "Scale")});
    _program = program;
    return true;
}

// Sets each state whether it is on or off, since OpenGL keeps what the last shader left. With the
// usual factors, half opaque over half opaque gives an alpha of 0.5 + 0.5 * 0.5 = 0.75; weighting
// it by the source alpha again would give 0.5.
void Shader::ApplyState(const Material& material) const {
    glUseProgram(_program);
    Switch(GL_DEPTH_TEST, _source.testsDepth);
    glDepthFunc(GL_LEQUAL);
    glDepthMask(_source.writesDepth);
    Switch(GL_CULL_FACE, !_source.showsBacks);
    glFrontFace(GL_CW);
    GLenum from = FactorOf(_source.sourceFactor);
    if (FindProperty(SourceFactor))
        from = FactorOf(static_cast<BlendFactor>(static_cast<int>(material.GetNumber(SourceFactor))));
    GLenum to = FactorOf(_source.targetFactor);
    // Software drivers don't see by themselves that nothing is blended.
    Switch(GL_BLEND, from != GL_ONE || to != GL_ZERO);
    // Alpha adds up by itself, so that a transparent render texture ends up premultiplied.
    glBlendFuncSeparate(from, to, from == GL_SRC_ALPHA ? GL_ONE : from, to);
}

bool Shader::Bind(const Material& material, const Setup& setup) {
    const Shader* shader = material.GetShader();
    if (!shader || !shader->Compile()) return false;
    // The uniform calls below act on the program in use, so this has to come first.
    shader->ApplyState(material);
    glUniformMatrix4fv(shader->_world, 1, GL_FALSE, setup.world.m);
    glUniformMatrix4fv(shader->_view, 1, GL_FALSE, setup.view.m);
    glUniform4fv(shader->_viewer, 1, setup.viewer.data());
    // Reads four floats in a row, so Color must keep r, g, b and a together in this order.
    glUniform4fv(shader->_tint, 1, &setup.tint.r);
    // Only textures take a unit: with "Vexly/Color Ramp", _MainTex gets 0 and _RampTex 1, while
    // _Color between them takes none.
    int unit = 0;
    for (std::size_t i = 0; i < shader->_places.size(); ++i) {
        const auto& [name, standard] = shader->_source.properties[i];
        Place place = shader->_places[i];
        const MaterialValue* set = material.Find(name);
        // A value of another kind was meant for another shader.
        const MaterialValue& value = set->index() == standard.index() ? *set : standard;
        if (auto* number = std::get_if<float>(&value))
            glUniform1f(place.value, *number);
        else if (auto* color = std::get_if<Color>(&value))
            glUniform4fv(place.value, 1, &color->r);
        else if (auto* slot = std::get_if<TextureSlot>(&value)) {
            const Texture* texture = name == MainTexture ? setup.mainTexture : nullptr;
            if (!texture) texture = slot->texture ? slot->texture.get() : &White();
            texture->Bind(unit, texture == setup.mainTexture && setup.isEnlarged);
            glUniform1i(place.value, unit++);
            // The tiling comes from the material even where the setup's texture took the place of
            // its own.
            glUniform2f(place.scale, slot->scale.x, slot->scale.y);
        }
    }
    return true;
}

void FieldTraits<const Shader*>::Read(const Shader*& field, const Value& value, FieldReader& reader) {
    field = value.IsNone() ? nullptr : Shader::Find(FieldReading::Text(value));
    if (!field && !value.IsNone())
        reader.Complain("there is no shader \"" + FieldReading::Text(value) + "\"");
}

}  // namespace Engine
