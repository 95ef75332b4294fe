#pragma once

#include <functional>

#include "core/utilities/Timer.h"
#include "game/hints/PulseObject.h"
#include "minigames/matching/DraggableItem.h"
#include "minigames/matching/MatchingPartType.h"
#include "toolkit/geometry/BezierPath.h"
#include "toolkit/sprites/VexlySprite.h"

namespace Vexly::Gameplay {

inline namespace Matching {

class MatchingAnimal;
class MatchingAnimalPartZone;

/// A loose part of an animal. It is small while it drifts by, and grows to the animal's size in a hand.
class MatchingAnimalPart : public DraggableItem {
public:
    using Action = std::function<void()>;
    using Texture = std::shared_ptr<Engine::Texture>;

    /// In seconds.
    static constexpr float FADE_TIME = 1;

    void Fields(Engine::FieldVisitor& f) override;
    void OnFrame() override { m_FadeTimer.Update(); }

    /// Sprites named "…Coat" take its colour.
    void SetVariant(eAnimalPartType type, int id);
    /// Its present size and place are those of a loose part.
    void Initialize();

    eAnimalPartType GetPartType() const { return m_Type; }
    /// Which of the drawn variants it is, from 1 on.
    int GetPartId() const { return partId; }
    const std::vector<Engine::Ref<Sprites::VexlySprite>>& GetGreyscaleSprites() const {
        return m_GreyscaleSprites;
    }
    /// Has its silhouette, too. None for a part without coat.
    Sprites::VexlySpriteAtlasData* GetAtlasData() const;
    std::string GetSilhouetteSpriteName() const { return GetObject().GetName() + "Silhouette"; }
    /// For telemetry.
    const std::string& GetPartName() const;
    MatchingAnimalPartZone* GetTargetZone() const;
    /// None while its place on the animal is free.
    MatchingAnimalPart* GetPartInTargetZone() const;
    void SetAnimal(MatchingAnimal* animal);

    const Texture& GetColorRamp() const { return m_ColorRamp; }
    void SetColorRamp(Texture colorRamp);

    /// On which it drifts.
    Curves::BezierPath* GetPath() const { return m_Path.Get(); }
    void SetPath(Curves::BezierPath* path) { m_Path = path; }

    /// A later call takes the place of an earlier one, whose callback then never runs.
    void SetScale(Engine::Vector3 scale, Action onComplete = {});
    void SetToOriginalScale(Action onComplete = {}) { SetScale(m_OriginalScale, std::move(onComplete)); }

    void SetAlpha(float alpha);
    /// Fully visible, whatever fade was under way.
    void Appear();
    /// A touch stops it, and then nobody is called.
    void FadeOut(Action onFadeComplete = {});

    void Pulse(bool isEnabled);
    /// Says "this belongs there": the part, its zone, and the part that it would replace.
    void PulseAnimalPart();

    /// Without a movement: the part is at its start at once.
    void MoveBackToStartPosition(float speed) override;
    using DraggableItem::MoveBackToStartPosition;
    bool OnTouchBegan(const TouchEvent& evt) override;

protected:
    void OnItemDropInsideZone(DraggableItemZone& zone) override;
    void OnItemDropOutsideZone() override;

private:
    void StopPulses();
    void OnScaled();
    void OnFadeDone();

    Texture m_ColorRamp;
    eAnimalPartType m_Type = eAnimalPartType::HEAD;
    std::vector<Engine::Ref<Sprites::VexlySprite>> m_GreyscaleSprites;
    float m_ScaleDuration = 0.25f;
    int partId = 1;
    std::string m_DescriptiveName;

    Engine::Vector3 m_OriginalScale{1, 1, 1};
    Utilities::Timer m_FadeTimer{FADE_TIME};
    Action m_OnFadeComplete;
    Engine::Ref<Curves::BezierPath> m_Path;
    Engine::Ref<PulseObject> m_PulseObject;
    Engine::Ref<MatchingAnimal> m_Animal;
    std::vector<Engine::Ref<Engine::Renderer>> m_Renderers;
    float m_Alpha = 1;
};

}  // namespace Matching

}  // namespace Vexly::Gameplay
