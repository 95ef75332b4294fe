/*
 * Asks the same questions as UIButton's own methods, but through a pointer that may be null, so an
 * observer can test an optional button without a check of its own.
 */
#pragma once

#include "touch_ui/buttons/UIButton.h"

namespace Vexly::UI::Components {

/// For observers that may be without the button: a missing one has told nothing.
namespace UIButtonExtensions {

// Functions defined in a header need inline, or several sources including it would clash when
// linked.
inline bool IsFired(const UIButton* button, const Patterns::Observer::ISubject& subject,
                    const Engine::Value& args) {
    // A null button ends the test before it is dereferenced.
    return button && button->IsFired(subject, args);
}
inline bool IsDown(const UIButton* button, const Patterns::Observer::ISubject& subject,
                   const Engine::Value& args) {
    return button && button->IsDown(subject, args);
}
inline bool IsUp(const UIButton* button, const Patterns::Observer::ISubject& subject,
                 const Engine::Value& args) {
    return button && button->IsUp(subject, args);
}
inline bool IsCanceled(const UIButton* button, const Patterns::Observer::ISubject& subject,
                       const Engine::Value& args) {
    return button && button->IsCanceled(subject, args);
}

}  // namespace UIButtonExtensions

}  // namespace Vexly::UI::Components
