/*
 * Holds the data of the crayons: their ids, the colour they paint and the ramp that tints their
 * drawing. A palette finds a crayon by its id, and CrayonDrawing applies that crayon's ramp to the
 * renderers of its picture.
 */
#pragma once

#include <memory>
#include <vector>

#include "engine/base/EnumNames.h"
#include "engine/objects/Component.h"
#include "engine/objects/Fields.h"
#include "minigames/common/ColorRamp.h"

namespace Vexly::Gameplay {

inline namespace Coloring {

/// What a crayon paints, and how it looks itself.
struct CrayonColor {
    /// Telemetry uses these names.
    enum class eColorId {
        // A new id also needs an entry in EnumNames below, since the names there are written out
        // by hand.
        BLACK,
        BLUE,
        BROWN,
        DARK_PURPLE,
        GREEN,
        ORANGE,
        PINK,
        PURPLE,
        RED,
        WHITE,
        YELLOW,
        LIGHT_BROWN,
        TEAL,
        GREY,
        LIGHT_PINK,
        DARK_RED,
        AQUA_GREEN,
        LIME_GREEN,
    };

    eColorId m_ColorId = eColorId::BLACK;
    // The view uses this both as the brush and, written as text, as the id of the paint. Two
    // crayons with the same value would therefore be counted as one colour.
    Engine::Color m_BrushColor;
    /// Colours the grey drawing of the crayon.
    std::shared_ptr<Engine::Texture> m_RampTexture;

    void Fields(Engine::FieldVisitor& f) {
        f("m_ColorId", m_ColorId);
        f("m_BrushColor", m_BrushColor);
        f("m_RampTexture", m_RampTexture);
    }
};

// The unnamed parameter merely selects this overload for the enum; its value isn't read. The array
// takes its size from the list, so a forgotten entry causes no error here. The view passes these
// texts through EnumToAssetName on their way to telemetry, so renaming one affects what is
// reported.
constexpr auto EnumNames(CrayonColor::eColorId) {
    using enum CrayonColor::eColorId;
    return std::to_array<Engine::EnumName<CrayonColor::eColorId>>({{BLACK, "BLACK"},
                                                                   {BLUE, "BLUE"},
                                                                   {BROWN, "BROWN"},
                                                                   {DARK_PURPLE, "DARK_PURPLE"},
                                                                   {GREEN, "GREEN"},
                                                                   {ORANGE, "ORANGE"},
                                                                   {PINK, "PINK"},
                                                                   {PURPLE, "PURPLE"},
                                                                   {RED, "RED"},
                                                                   {WHITE, "WHITE"},
                                                                   {YELLOW, "YELLOW"},
                                                                   {LIGHT_BROWN, "LIGHT_BROWN"},
                                                                   {TEAL, "TEAL"},
                                                                   {GREY, "GREY"},
                                                                   {LIGHT_PINK, "LIGHT_PINK"},
                                                                   {DARK_RED, "DARK_RED"},
                                                                   {AQUA_GREEN, "AQUA_GREEN"},
                                                                   {LIME_GREEN, "LIME_GREEN"}});
}

class CrayonColorPalette : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override { f("m_Colors", m_Colors); }

    /// None for a colour that it lacks.
    const CrayonColor* GetColor(CrayonColor::eColorId colorId) const {
        auto found = std::ranges::find(m_Colors, colorId, &CrayonColor::m_ColorId);
        // Points into the palette's own list, so the result is valid only while the palette lives
        // and its list isn't changed.
        return found == m_Colors.end() ? nullptr : &*found;
    }

private:
    // The search runs from the front: if an id occurs twice, the first entry is used and the
    // second is never found.
    std::vector<CrayonColor> m_Colors;
};

/// The grey drawing of a crayon.
struct CrayonDrawing {
    Engine::Ref<Engine::Renderer> m_CrayonRenderer;
    Engine::Ref<Engine::Renderer> m_WrapperRenderer;
    // A plain pointer that this struct doesn't own or delete; it is null until the fields are
    // filled in.
    const Engine::Shader* m_ColorRampShader = nullptr;

    void Fields(Engine::FieldVisitor& f) {
        f("m_CrayonRenderer", m_CrayonRenderer);
        f("m_WrapperRenderer", m_WrapperRenderer);
        f("m_ColorRampShader", m_ColorRampShader);
    }
    void SetColor(const CrayonColor& color) const {
        // Crayon and wrapper get the same ramp and shader, so that the two halves of the drawing
        // change colour together.
        for (const auto& renderer : {m_CrayonRenderer, m_WrapperRenderer})
            ApplyColorRamp(renderer.Get(), color.m_RampTexture, m_ColorRampShader);
    }
};

}  // namespace Coloring

}  // namespace Vexly::Gameplay
