#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/xml/Xml.h"
#include "game/narrator/VOController.h"

namespace Vexly::Gameplay {

inline namespace MiniGameSequence {

/// Ways to say the same thing; never empty.
using VOAlternatives = std::vector<VOController::sVOInfo>;

/// What can be said, by key, in the order of the document.
class VOTable {
public:
    /// None for an unknown key.
    const VOAlternatives* Find(std::string_view key) const;
    bool IsEmpty() const { return _rows.empty(); }
    const std::string& GetFirstKey() const { return _rows.front().first; }
    /// A key that is there already is a FormatError.
    void Add(std::string key, VOAlternatives alternatives);

private:
    std::vector<std::pair<std::string, VOAlternatives>> _rows;
};

/// What the narrator says in a scene or minigame.
struct VoiceOverData {
    /// From an element that may be missing.
    explicit VoiceOverData(const Engine::XmlElement& voiceOvers);

    /// One after the other.
    std::vector<VOAlternatives> IntroVOs;
    std::vector<VOAlternatives> OutroVOs;
    /// Said again and again while the child does nothing.
    VOTable PromptVOs;
    VOTable CustomVOs;
};

}  // namespace MiniGameSequence

}  // namespace Vexly::Gameplay
