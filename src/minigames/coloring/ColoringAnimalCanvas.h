#pragma once

#include "core/utilities/Timer.h"
#include "engine/sound/AudioClip.h"
#include "toolkit/painting/TouchableCanvas.h"
#include "toolkit/painting/evaluation/CanvasEvaluation.h"
#include "toolkit/sprites/VexlySprite.h"

namespace Vexly::Gameplay {

inline namespace Coloring {

class ColoringCanvasGroup;

/// Remembers which crayon was where on a part of the animal.
class ColoringCanvasEvaluation : public Drawing::Evaluation::CanvasEvaluation {
public:
    void UpdateCompletionState() { SetCompleted(GetPercentage() >= GetCompleteRatio()); }
};

/// The sounds of a crayon on paper: when it sets off, while it moves, and when it rests.
struct CrayonSounds {
    std::shared_ptr<Engine::AudioClip> Start;
    std::shared_ptr<Engine::AudioClip> Loop;
    std::shared_ptr<Engine::AudioClip> End;
};

/// The paper on one part of the animal. Only strokes within the part leave paint. Its group brings the
/// touches, as no part knows alone what lies over it.
class ColoringAnimalCanvas : public Drawing::TouchableCanvas {
public:
    static constexpr const char* CANVAS_SUFFIX = "Canvas";
    static constexpr const char* HINT_ANCHOR_NAME = "HintAnchor";
    static constexpr const char* MASK_TEXTURE_PROPERTY_NAME = "_SrcTex";
    static constexpr const char* SFX_TAG = "COLORINGZONE";
    /// In seconds.
    static constexpr float TIME_FOR_AUDIO_LOOP_TO_STOP = 0.2f;
    /// Squared, in the world.
    static constexpr float SFX_START_THRESHOLD = 5;

    Engine::Ref<Sprites::VexlySprite> CanvasSprite;
    Engine::Ref<Sprites::VexlySprite> OutlineSprite;
    /// Shows one colour all over the part, behind the paint.
    Engine::Ref<Engine::Renderer> AutofillRenderer;
    Engine::Ref<ColoringCanvasGroup> Group;
    /// What strokes leave on the evaluation: the crayon's colour.
    Engine::Value PointID;

    void OnCreated() override;
    /// After its renderer and size were set.
    void Initialize(CrayonSounds sounds);
    void OnFirstFrame() override {}
    void OnFrame() override { m_SFXTimer.Update(); }
    void OnAfterFrame() override;
    void OnDestroyed() override;
    void OnNotify(Patterns::Observer::ISubject& subject, const Engine::Value& args) override;

    bool OnTouchBegan(const TouchInput::TouchEvent& evt) override;
    void OnTouchMoved(const TouchInput::TouchEvent& evt) override;
    void OnTouchEnded(const TouchInput::TouchEvent& evt) override;

    /// The name of the part.
    std::string GetId() const;
    ColoringCanvasEvaluation* GetEvaluation() const { return m_Evaluation.Get(); }
    void SetEvaluation(ColoringCanvasEvaluation* evaluation);
    /// In the middle of the part.
    Engine::Transform& GetHintAnchor() const { return *m_HintAnchor; }

    bool IsScreenPointInTexture(Engine::Vector2 screenPoint) const;
    /// Its depth doesn't count.
    bool IsInMask(Engine::Vector3 worldPosition) const;
    /// Notes a stroke from the last place to this one.
    void UpdateCanvasEvaluation(Engine::Vector3 worldPosition);
    void StopLoopingSFX();

private:
    Engine::Vector3 ScreenToWorldPosition(Engine::Vector2 screenPosition) const;
    void Sound();

    Engine::Ref<ColoringCanvasEvaluation> m_Evaluation;
    Engine::Ref<Engine::Transform> m_HintAnchor;
    Utilities::Timer m_SFXTimer{TIME_FOR_AUDIO_LOOP_TO_STOP};
    CrayonSounds m_Sounds;
    std::shared_ptr<const Engine::Texture> m_MaskTexture;
    Engine::Vector3 m_LastWorldPosition;
};

}  // namespace Coloring

}  // namespace Vexly::Gameplay
