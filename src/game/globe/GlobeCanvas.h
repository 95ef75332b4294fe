#pragma once

#include "core/utilities/Timer.h"
#include "engine/sound/AudioClip.h"
#include "game/globe/GlobeBezierPath.h"
#include "toolkit/painting/Canvas.h"

namespace Vexly::Gameplay {

/// Brings colour to the grey world map: in a circle around an animal that can be played, and along the route
/// to the next one. What was painted is saved, and there again after the next start.
class GlobeCanvas : public Engine::Component {
public:
    using Action = std::function<void()>;

    void Fields(Engine::FieldVisitor& f) override;
    void OnFrame() override;
    void OnDestroyed() override;

    /// With what was saved. False when that is missing or damaged: the map is grey then.
    bool Initialize();
    /// Around a place in the world. Calls back when the circle is complete; one that begins meanwhile
    /// completes it, too.
    void DrawCircleStart(Engine::Vector3 worldPosition, Action callback, bool immediately);
    void DrawPathStart(GlobeBezierPath* drawingPath, Action onComplete);
    /// The same path at once, without a sound.
    void PaintPath(GlobeBezierPath& path);
    /// How much of the paint is seen.
    void SetAlpha(float alpha);
    /// Also the seas where no animal lives.
    void PaintWholeMap();

private:
    /// The globe's material shows this part of the texture.
    static constexpr Engine::Vector2 DRAWING_TEXTURE_TILING{1, 0.5770968f};
    static constexpr const char* ALPHA_PROPERTY_NAME = "_Alpha";

    /// In texels; zero for what doesn't lie on the globe.
    Engine::Vector2 GetTexturePosition(Engine::Vector3 worldPosition) const;
    Engine::Material* GetMaterial() const;
    void DrawCircleUpdate();
    void DrawCircleDone();
    void BeginPath(GlobeBezierPath& path);
    /// Goes on from where the last call ended.
    void PaintPathTo(float ratio);
    void DrawPathDone();
    void Paint(Engine::Vector2 start, Engine::Vector2 end, float brushScale);
    void PaintCircle(float brushScale);
    bool IsCirclePainted() const;
    /// In texels.
    bool IsPainted(int x, int y) const;
    void SaveCanvas();

    void StartLoopingSFX();
    void StopLoopingSFX();

    Engine::Ref<Drawing::Canvas> m_Canvas;
    std::shared_ptr<Engine::AudioClip> m_DrawingSFXStart;
    std::shared_ptr<Engine::AudioClip> m_DrawingSFXLoop;
    std::shared_ptr<Engine::AudioClip> m_DrawingSFXEnd;
    std::shared_ptr<Engine::Texture> m_CircleBrushTexture;
    Engine::Ref<Engine::SceneObject> m_Globe;

    std::vector<Action> m_OnDrawCircleDone;
    std::vector<Action> m_OnDrawPathDone;
    Engine::Ref<GlobeBezierPath> m_DrawingPath;
    Utilities::Timer m_DrawCircleTimer{0.75f};
    Utilities::Timer m_DrawPathTimer;
    Engine::Vector2 m_CircleCenterTexturePosition;
    Engine::Vector2 m_LastDrawPoint;
};

}  // namespace Vexly::Gameplay
