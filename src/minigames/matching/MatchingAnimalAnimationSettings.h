#pragma once

#include <span>
#include <string_view>

#include "engine/objects/Component.h"
#include "minigames/matching/MatchingPartType.h"

namespace Vexly::Gameplay {

inline namespace Matching {

/// A sprite of the payoff animation, and the part to which it belongs. One that is listed for several parts
/// shows with each of them.
struct sMatchingPartSettings {
    eAnimalPartType m_Type;
    /// Of the drawn variants, from 1 on.
    int m_PartId;
    /// Exactly as the animation's drawing has it.
    std::string_view m_SpriteName;
    /// It takes the colour of the part.
    bool m_IsGreyscale = true;
};
using MatchingPartSettings = std::span<const sMatchingPartSettings>;

/// Knows which sprites of an animal's payoff animation show which of its parts.
class MatchingAnimalAnimationSettings : public Engine::Component {
public:
    virtual MatchingPartSettings GetPartSettings() const { return {}; }
};

class CrocodileAnimationSettings : public MatchingAnimalAnimationSettings {
public:
    MatchingPartSettings GetPartSettings() const override;
};

class DolphinAnimationSettings : public MatchingAnimalAnimationSettings {
public:
    MatchingPartSettings GetPartSettings() const override;
};

/// Its legs belong to the tail.
class FlamingoAnimationSettings : public MatchingAnimalAnimationSettings {
public:
    MatchingPartSettings GetPartSettings() const override;
};

class PlatypusAnimationSettings : public MatchingAnimalAnimationSettings {
public:
    MatchingPartSettings GetPartSettings() const override;
};

}  // namespace Matching

}  // namespace Vexly::Gameplay
