#pragma once

#include <string>

#include "engine/objects/Fields.h"

namespace Vexly::Initialization {

/// A setting with a value for each store that the program is made for.
template <class T>
class PlatformSpecific {
public:
    T Amazon{};
    T Apple{};
    /// The platform that this program is made for.
    T GooglePlay{};
    T Standalone{};

    PlatformSpecific() = default;
    explicit PlatformSpecific(const T& value)
        : Amazon(value), Apple(value), GooglePlay(value), Standalone(value) {}

    const T& GetValue() const { return GooglePlay; }
    void SetValue(T value) { GooglePlay = std::move(value); }

    void Fields(Engine::FieldVisitor& f) {
        f("_amazon", Amazon);
        f("_apple", Apple);
        f("_googlePlay", GooglePlay);
        f("_standalone", Standalone);
    }
};

using PlatformSpecificString = PlatformSpecific<std::string>;

}  // namespace Vexly::Initialization
