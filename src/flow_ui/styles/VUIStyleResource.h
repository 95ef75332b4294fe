#pragma once

#include "engine/canvas/ColorBlock.h"
#include "engine/drawing/Material.h"
#include "engine/objects/SettingsAsset.h"
#include "flow_ui/styles/VUIStyleMask.h"

namespace Vexly::UI::Styles {

using Engine::Color32;
using Engine::ColorBlock;

/// What pictures in shades of grey are coloured with: dark, middle and light.
struct GrayscaleColorBlock {
    Color32 BaseColor{255, 255, 255};
    Color32 HighlightColor{255, 255, 255};
    Color32 OutlineColor{255, 255, 255};

    void Fields(Engine::FieldVisitor& f);
    bool operator==(const GrayscaleColorBlock&) const = default;
};

/// The colours of canvas screens. Everybody shares the asset; a change shows where the style is set next.
class VUIStyleResource : public Engine::SettingsAsset {
public:
    struct PropertyNames {
        static constexpr std::string_view GrayscaleBaseColor = "_GrayscaleBaseColor";
        static constexpr std::string_view GrayscaleHighlightColor = "_GrayscaleHighlightColor";
        static constexpr std::string_view GrayscaleOutlineColor = "_GrayscaleOutlineColor";
    };
    struct ShaderKeywords {
        static constexpr std::string_view UseGrayscaleColoring = "USE_GRAYSCALE_COLORING";
        static constexpr std::string_view UseCanvasUI = "USE_CANVAS_UI";
        static constexpr std::string_view UseVertexColors = "USE_VERTEX_COLORS";
    };
    struct MaterialNames {
        static constexpr const char* Grayscale = "Grayscale";
    };

    Color32 PrimaryColor{0, 0, 0};
    Color32 NeutralColor{255, 255, 255};
    Color32 DisabledColor{127, 127, 127};
    Color32 TextColor{0, 0, 0};
    /// How much darker than the primary colour its outlines are.
    float DarkeningFactor = 0.5f;
    Color32 BackgroundColor{0, 0, 0};
    ColorBlock ButtonColors;
    ColorBlock ButtonTextColors = ColorBlock::Zero();
    ColorBlock ToggleButtonColors;
    ColorBlock ToggleButtonTextColors = ColorBlock::Zero();
    ColorBlock ToggleSwitchColors;
    Color32 ToggleSwitchActiveColor{57, 185, 126};
    Color32 ToggleSwitchInactiveColor{213, 217, 218};
    GrayscaleColorBlock GrayscaleColors;
    const Engine::Shader* GrayscaleShader = nullptr;

    void Fields(Engine::FieldVisitor& f) override;
    void OnEnabled() override { CreateMaterials(); }
    void OnDisabled() override { _grayscaleMaterial = nullptr; }

    /// None without a shader. Keeps the colours that it was made with.
    const std::shared_ptr<Engine::Material>& GetGrayscaleMaterial() const { return _grayscaleMaterial; }

    // For whoever writes a style: all other colours follow from the primary, neutral, disabled and toggle
    // switch colours.

    void GenerateColorSchemeFromPrimaryColor();
    void InitializeAppleTvColors();

    static bool ShouldStyleBackground(VUIStyleMask mask) { return Has(mask, VUIStyleMask::Background); }
    static bool ShouldStyleText(VUIStyleMask mask) { return Has(mask, VUIStyleMask::Text); }

private:
    static bool Has(VUIStyleMask mask, VUIStyleMask part) {
        return (static_cast<int>(mask) & static_cast<int>(part)) != 0;
    }
    void CreateMaterials();
    void DeriveCommonColors();

    std::shared_ptr<Engine::Material> _grayscaleMaterial;
};

}  // namespace Vexly::UI::Styles
