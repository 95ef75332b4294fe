#pragma once

#include <string>

#include "engine/base/Value.h"

namespace Vexly::Patterns::Observer {

/// What a subject tells its observers when they tell several kinds of news apart by a key:
///     if (auto news = args.As<Notification>(); news && news->Key == "ON_ANIMATION_ENDED") …
struct Notification {
    std::string Key;
    Engine::ListPtr Args;

    operator Engine::Value() const { return Engine::Value::Object(*this); }
    /// The same list, not one of equal content.
    bool operator==(const Notification&) const = default;
};

}  // namespace Vexly::Patterns::Observer
