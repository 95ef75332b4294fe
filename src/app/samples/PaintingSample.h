#pragma once

#include "toolkit/painting/TouchableCanvas.h"
#include "toolkit/painting/evaluation/CanvasProgressionHelper.h"
#include "toolkit/touch/BaseTouchable.h"
#include "toolkit/touch/TappableComponent.h"

/// An elephant to colour in, with crayons, a rubber and a magic wand.
namespace PaintingSample {

/// Reports every stroke to the evaluation below it, and tells how far the picture is when a finger leaves.
class Page : public Vexly::Gameplay::Drawing::TouchableCanvas {
public:
    void Take(const std::string& crayon, Engine::Color color);
    void TakeRubber();
    /// Completes the picture in the colour that it has most of.
    void Complete();

    bool OnTouchBegan(const Vexly::TouchInput::TouchEvent& evt) override;
    void OnTouchMoved(const Vexly::TouchInput::TouchEvent& evt) override;
    void OnTouchEnded(const Vexly::TouchInput::TouchEvent& evt) override;
    void OnFirstFrame() override;

private:
    void Report(int finger, Engine::Vector3 from);
    Vexly::Gameplay::Drawing::Evaluation::CanvasEvaluation& GetEvaluation() const;
    std::string GetMostUsedCrayon() const;

    std::string _crayon;
    std::map<std::string, Engine::Color> _usedColors;
};

/// What lies beside the page. The one that is in use is pulled out.
class Tool : public Vexly::TouchInput::Components::BaseTouchable, public Vexly::TouchInput::ITappable {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnFirstFrame() override;
    void OnDestroyed() override;
    bool OnTapped(const Vexly::TouchInput::TouchEvent& evt) override;

private:
    enum class Kind { Crayon, Rubber, Wand };
    friend constexpr auto EnumNames(Kind) {
        return std::to_array<Engine::EnumName<Kind>>(
            {{Kind::Crayon, "Crayon"}, {Kind::Rubber, "Rubber"}, {Kind::Wand, "Wand"}});
    }

    void PullOut();

    Kind _kind = Kind::Crayon;
    Engine::Ref<Page> _page;
    std::unique_ptr<Vexly::TouchInput::Components::TappableComponent> _touch;
    float _restingPlace = 0;
};

void Register();

}  // namespace PaintingSample
