#pragma once

#include "toolkit/painting/ZoneCanvas.h"
#include "toolkit/painting/evaluation/CanvasProgressionHelper.h"
#include "toolkit/touch/BaseTouchable.h"
#include "toolkit/touch/TappableComponent.h"

/// Animals to colour in, with crayons, a rubber and a magic wand: an elephant, and a whale in whose picture
/// strokes stay inside the lines.
namespace PaintingSample {

/// Reports every stroke to the evaluation below it, and tells how far the picture is when a finger leaves.
class Page : public Vexly::Gameplay::Drawing::ZoneCanvas {
public:
    void Take(const std::string& crayon, Engine::Color color);
    void TakeRubber();
    /// Completes the picture in the colours that it has most of.
    void Complete();
    /// In one zone, or in the whole picture when nothing is painted there.
    Engine::Color GetMostUsedColor(float zone) const;

    void Fields(Engine::FieldVisitor& f) override;
    void OnFirstFrame() override;
    bool OnTouchBegan(const Vexly::TouchInput::TouchEvent& evt) override;
    void OnTouchMoved(const Vexly::TouchInput::TouchEvent& evt) override;
    void OnTouchEnded(const Vexly::TouchInput::TouchEvent& evt) override;

private:
    void Report(const Finger& from, const Finger& to);
    Vexly::Gameplay::Drawing::Evaluation::CanvasProgressionHelper& GetProgress() const;
    std::string GetMostUsedCrayon() const;

    Engine::Ref<Engine::SceneObject> _tools;
    /// Lies under this one, and shows what the wand has painted.
    Engine::Ref<Vexly::Gameplay::Drawing::ZoneCanvas> _magic;
    std::string _crayon;
    std::map<std::string, Engine::Color> _usedColors;
};

/// Gives each zone its own colour.
class ZoneWand : public Vexly::Gameplay::Drawing::Evaluation::ZoneCanvasProgressionHelper {
protected:
    void FillCanvas() override;
};

/// What lies beside the page. The one that is in use is pulled out.
class Tool : public Vexly::TouchInput::Components::BaseTouchable, public Vexly::TouchInput::ITappable {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFirstFrame() override;
    void OnDestroyed() override;
    bool OnTapped(const Vexly::TouchInput::TouchEvent& evt) override;

private:
    enum class Kind { Crayon, Rubber, Wand };
    friend constexpr auto EnumNames(Kind) {
        return std::to_array<Engine::EnumName<Kind>>(
            {{Kind::Crayon, "Crayon"}, {Kind::Rubber, "Rubber"}, {Kind::Wand, "Wand"}});
    }

    void Take();
    void PullOut();

    Kind _kind = Kind::Crayon;
    /// In the child's hand from the beginning.
    bool _isFirst = false;
    std::unique_ptr<Vexly::TouchInput::Components::TappableComponent> _touch;
    float _restingPlace = 0;
};

void Register();

}  // namespace PaintingSample
