#pragma once

#include "touch_ui/views/Credits.h"

/// A book with a story to scroll on one page and credits that roll on the other.
namespace BookSample {

class CreditsRoller : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override { f("credits", _credits); }
    void OnFirstFrame() override;

private:
    Engine::Ref<Vexly::UI::Components::Text::Credits> _credits;
};

void Register();

}  // namespace BookSample
