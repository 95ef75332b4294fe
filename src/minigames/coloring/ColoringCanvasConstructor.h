#pragma once

#include "minigames/coloring/ColoringAnimal.h"
#include "minigames/coloring/ColoringCanvasGroup.h"

namespace Vexly::Gameplay {

inline namespace Coloring {

/// Lays paper on the parts of an animal, and groups them.
class ColoringCanvasConstructor : public Engine::Component {
public:
    static constexpr float CANVAS_OFFSET_Z = -0.1f;
    /// From the paint back to the colour that fills the part in the end.
    static constexpr float AUTOFILL_OFFSET_Z = 0.01f;
    /// A part that is complete doesn't notice other crayons any more; beyond 1 it never is.
    static constexpr const char* CANVAS_COMPLETION_RATIO_CONFIGURATION_KEY = "ColoringCanvasCompletionRatio";
    /// Before an animal's name: lists of the parts that are coloured together.
    static constexpr const char* CANVAS_GROUPS_CONFIGURATION_KEY = "ColoringCanvasGroups";
    static constexpr const char* CANVAS_GROUP_NAME = "CanvasGroup";
    static constexpr const char* EVALUATION_SUFFIX = "Evaluation";
    static constexpr const char* OUTLINE_NAME_SUFFIX = "Line";
    static constexpr const char* TEMPLATES_PATH = "Minigames/Coloring";
    static constexpr int RENDER_TEXTURE_SIZE = 128;

    void Fields(Engine::FieldVisitor& f) override;

    void Initialize(ColoringAnimal& animal);
    /// In the order of the animal's sprites.
    const std::vector<Engine::Ref<ColoringAnimalCanvas>>& GetCanvases() const { return m_Canvases; }
    const std::vector<Engine::Ref<ColoringCanvasGroup>>& GetGroupedCanvas() const { return m_GroupedCanvas; }

private:
    void ConstructCanvas(const ColoringAnimal& animal, Sprites::VexlySprite& sprite);
    Engine::Renderer* PlacePaper(ColoringAnimalCanvas& canvas, const ColoringAnimal& animal,
                                 const Sprites::VexlySprite& sprite) const;
    void PlaceAutofill(ColoringAnimalCanvas& canvas) const;
    void ConfigureCanvas(ColoringAnimalCanvas& canvas, Engine::Vector2 partSize) const;
    void AddEvaluation(ColoringAnimalCanvas& canvas) const;
    void CountOnlyWhatIsSeen() const;
    void CreateGroups(ColoringAnimal& animal);

    std::shared_ptr<Engine::Texture> m_BrushTexture;
    float m_BrushScale = 1;
    bool m_SwallowsTouches = false;
    std::string m_MaskTexturePropertyName = ColoringAnimalCanvas::MASK_TEXTURE_PROPERTY_NAME;
    std::shared_ptr<Engine::AudioClip> m_StartCrayonSFX;
    std::shared_ptr<Engine::AudioClip> m_LoopCrayonSFX;
    std::shared_ptr<Engine::AudioClip> m_EndCrayonSFX;

    std::vector<Engine::Ref<ColoringAnimalCanvas>> m_Canvases;
    std::vector<Engine::Ref<ColoringCanvasGroup>> m_GroupedCanvas;
};

}  // namespace Coloring

}  // namespace Vexly::Gameplay
