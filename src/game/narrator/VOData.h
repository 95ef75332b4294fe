/*
 * Keeps the paths of the fixed lines as compile-time constants, along with the two flags that
 * decide their fate while the narrator is busy. A Line becomes an sVOInfo when it is handed to
 * PlayVO, and takes on the controller's path prefix at that moment. PlayVO starts a forced line in
 * place of all others, lets a queued one wait, and drops one with neither flag. Lines that depend
 * on an animal come from AnimalLines and GetFunFacts as finished sVOInfo values.
 */
#pragma once

#include <array>
#include <optional>

#include "game/animals/GameEnums.h"
#include "game/narrator/VOController.h"

namespace Vexly::Gameplay {

/// The lines that the game itself has the narrator say. Screens bring further ones with their data.
namespace VOData {

/// A line by its path, to hand to the narrator as it is.
struct Line {
    // Only a view: the text must outlive the Line, as the string literals below do.
    std::string_view Path;
    // While nobody speaks, the flags make no difference to the start: the line plays at once.
    bool IsQueued = false;
    // PlayVO tests this before IsQueued, so {true, true} acts like {false, true}: it empties the
    // queue and doesn't wait.
    bool IsForced = false;

    // Implicit, so that a Line fits PlayVO and an array of them fits PlayRandomVO. AnimationName
    // stays empty, which makes the window play its default clip.
    operator VOController::sVOInfo() const { return {Path, IsQueued, IsForced}; }
};

/// A line for each animal that has the word which ends its name.
class AnimalLines {
public:
    constexpr AnimalLines(std::string_view prefix, std::string_view AnimalRow::*word, bool isQueued,
                          bool isForced)
        : _prefix(prefix), _word(word), _isQueued(isQueued), _isForced(isForced) {}

    /// None for an animal without such a line.
    std::optional<VOController::sVOInfo> Find(eAnimal animal) const;

private:
    // A view as well, so the prefix has to be text that lasts, such as a literal.
    std::string_view _prefix;
    // Chooses the column of the row that Find appends: with NameWord, "Animals_Name_" and a word
    // "Fox" give "Animals_Name_Fox". An empty word means no line.
    std::string_view AnimalRow::*_word;
    bool _isQueued;
    bool _isForced;
};

// Forced: a new name cuts off the one before, so quick changes between animals don't pile up in
// the queue.
extern const AnimalLines ANIMAL_NAMES;
// Queued, so it follows a line that is still being spoken.
extern const AnimalLines NEXT_ANIMALS;
// Its prefix ends without an underscore, so CallWord follows "Correct" directly.
extern const AnimalLines SOUNDS_CORRECT_ANIMAL;
/// All facts about the animal that there are recordings of. "XML/Scenes" says which its screen tells.
std::vector<VOController::sVOInfo> GetFunFacts(eAnimal animal);

/// Silence.
inline constexpr Line NULL_VO{"", true, false};

// No flags down to ANIMALS_HINT_TOUCHPLAY: what comes while the narrator is busy is dropped rather
// than said late.
inline constexpr Line ANIMALS_APPTITLE{"Animals_AppTitle"};
inline constexpr Line ANIMALS_HINT_SWIPEGLOBE{"Animals_Hint_SwipeGlobe"};
inline constexpr Line ANIMALS_HINT_TOUCHCREATURE{"Animals_Hint_TouchCreature"};
inline constexpr Line ANIMALS_HINT_TOUCHPLAY{"Animals_Hint_TouchPlay"};
// Queued from here to ANIMALS_RESET. PlayVO forgets earlier callbacks even for a line that only
// waits, unless clearCallbacks is false.
inline constexpr Line ANIMALS_HINT_GLOVEREVEALCOLORS{"Animals_Hint_GloveRevealColors", true};
inline constexpr Line ANIMALS_HINT_GLOVEREVEALCOLORS_ALT{"Animals_Hint_GloveRevealColors_ALT", true};
inline constexpr Line ANIMALS_NARRATIVE01{"Animals_Narrative01", true};
inline constexpr Line ANIMALS_NARRATIVE02{"Animals_Narrative02", true};
inline constexpr Line ANIMALS_NARRATIVE04{"Animals_Narrative04", true};
inline constexpr Line ANIMALS_NARRATIVE06{"Animals_Narrative06", true};
inline constexpr Line ANIMALS_REPLAY{"Animals_Replay", true};
inline constexpr Line ANIMALS_RESET{"Animals_Reset", true};
// Forced, unlike ANIMALS_RESET: whatever is still queued is discarded when it starts.
inline constexpr Line ANIMALS_RESET_DONE{"Animals_Reset_Done", false, true};
inline constexpr Line ANIMALS_TAPAGAINREMINDER{"Animals_TapAgainReminder", true};
// The entries share their flags, so whichever PlayRandomVO picks, from index 0 to 5, interrupts in
// the same way.
inline constexpr std::array MINIGAME_COMPLETED_CONGRATULATIONS = {
    Line{"Animals_AllRight", false, true}, Line{"Animals_Excellent", false, true},
    Line{"Animals_GoodJob", false, true},  Line{"Animals_Thatstheway", false, true},
    Line{"Animals_WellDone", false, true}, Line{"Animals_YouDidIt", false, true},
};

// No flags down to ANIMALS_CAMOUFLAGE_MG_INSTRUCTIONS_ALT. If the narrator is busy, a callback
// given with such a line runs before PlayVO returns, so callers mustn't take it as a sign that the
// line was heard.
inline constexpr Line ANIMALS_CAMOUFLAGE_CUSTOMIZATION01{"Animals_Camouflage_Customization01"};
inline constexpr Line ANIMALS_CAMOUFLAGE_CUSTOMIZATION02{"Animals_Camouflage_Customization02"};
inline constexpr Line ANIMALS_CAMOUFLAGE_CUSTOMIZATION03{"Animals_Camouflage_Customization03"};
inline constexpr Line ANIMALS_CAMOUFLAGE_FINDCHAMELEONS{"Animals_Camouflage_FindChameleons"};
inline constexpr Line ANIMALS_CAMOUFLAGE_FINDFOXES{"Animals_Camouflage_FindFoxes"};
inline constexpr Line ANIMALS_CAMOUFLAGE_FINDHARES{"Animals_Camouflage_FindHares"};
inline constexpr Line ANIMALS_CAMOUFLAGE_FINDOCTOPUSES{"Animals_Camouflage_FindOctopuses"};
inline constexpr Line ANIMALS_CAMOUFLAGE_HINT{"Animals_Camouflage_Hint"};
inline constexpr Line ANIMALS_CAMOUFLAGE_MG_INSTRUCTIONS{"Animals_Camouflage_MG_Instructions"};
inline constexpr Line ANIMALS_CAMOUFLAGE_MG_INSTRUCTIONS_ALT{"Animals_Camouflage_MG_Instructions_ALT"};

/// The first says "one".
inline constexpr std::array CAMOUFLAGE_ITEM_NUMBERS = {
    Line{"Animals_Camouflage_Number1", false, true}, Line{"Animals_Camouflage_Number2", false, true},
    Line{"Animals_Camouflage_Number3", false, true}, Line{"Animals_Camouflage_Number4", false, true},
    Line{"Animals_Camouflage_Number5", false, true}, Line{"Animals_Camouflage_Number6", false, true},
    Line{"Animals_Camouflage_Number7", false, true}, Line{"Animals_Camouflage_Number8", false, true},
    Line{"Animals_Camouflage_Number9", false, true}, Line{"Animals_Camouflage_Number10", false, true},
};
inline constexpr std::array MAGNIFYING_GLASS_HINTS = {
    Line{"Animals_Camouflage_MG_Instructions"},
    Line{"Animals_Camouflage_MG_Instruct_ALT"},
};

inline constexpr Line ANIMALS_COLORTHEANIMAL_HINTTAP{"Animals_ColortheAnimal_HintTap"};
inline constexpr Line ANIMALS_COLORTHEANIMAL_INSTRUCTIONS{"Animals_ColortheAnimal_Instructions"};
inline constexpr Line ANIMALS_COLORTHEANIMAL_INSTRUCTIONS_ALT{"Animals_ColortheAnimal_Instructions_ALT"};
inline constexpr Line ANIMALS_COLORTHEANIMAL_HINTDONE{"Animals_ColortheAnimal_HintDone"};
inline constexpr Line ANIMALS_COLORTHEANIMAL_HINTDRAW{"Animals_ColortheAnimal_HintDraw"};
inline constexpr Line ANIMALS_COLORTHEANIMAL_HINTMULTICOLOR{"Animals_ColortheAnimal_HintMulticolor"};

inline constexpr Line ANIMALS_FEEDING_HINT{"Animals_Feeding_Hint"};
inline constexpr Line ANIMALS_FEEDING_INSTRUCTIONS{"Animals_Feeding_Instructions"};
inline constexpr Line ANIMALS_FEEDING_INSTRUCTIONS_ALT01{"Animals_Feeding_Instructions_ALT01"};
// Queued, unlike the other feeding lines: one that finds the narrator busy waits for the present
// line to end and then for DELAY_BETWEEN_VOS.
inline constexpr std::array FEEDING_COLORED_INSECTS = {
    Line{"Animals_Feeding_ColoredInsects01", true},
    Line{"Animals_Feeding_ColoredInsects02", true},
    Line{"Animals_Feeding_ColoredInsects03", true},
};

inline constexpr Line ANIMALS_MATCHINGPARTS_HINT{"Animals_MatchingParts_Hint"};
inline constexpr Line ANIMALS_MATCHINGPARTS_INSTRUCTIONS{"Animals_MatchingParts_Instructions"};
inline constexpr Line ANIMALS_MATCHINGPARTS_INSTRUCTIONSALT{"Animals_MatchingParts_InstructionsALT"};
inline constexpr Line ANIMALS_MATCHINGPARTS_ONEMORE{"Animals_MatchingParts_OneMore"};
// Forced, unlike the four above, so it is said even in the middle of a hint.
inline constexpr Line ANIMALS_MATCHINGPARTS_DONE{"Animals_MatchingParts_Done", false, true};

inline constexpr Line ANIMALS_ANIMALSOUNDS_HINT{"Animals_AnimalSounds_Hint", true};
inline constexpr Line ANIMALS_ANIMALSOUNDS_INSTRUCTIONS01{"Animals_AnimalSounds_Instructions01", false, true};
inline constexpr Line ANIMALS_ANIMALSOUNDS_INSTRUCTIONS02{"Animals_AnimalSounds_Instructions02", true};
inline constexpr Line ANIMALS_ANIMALSOUNDS_INTHEMIC{"Animals_AnimalSounds_InTheMic", true};
inline constexpr Line ANIMALS_ANIMALSOUNDS_LISTEN{"Animals_AnimalSounds_Listen", true};
// Both flags are set and the forced one wins: this replaces the present line instead of following
// it.
inline constexpr Line ANIMALS_ANIMALSOUNDS_MICAGAIN01{"Animals_AnimalSounds_MicAgain01", true, true};
inline constexpr Line ANIMALS_ANIMALSOUNDS_MICAGAIN02{"Animals_AnimalSounds_MicAgain02", true, true};
inline constexpr Line ANIMALS_ANIMALSOUNDS_MICLAST{"Animals_AnimalSounds_MicLast", false, true};
inline constexpr Line ANIMALS_ANIMALSOUNDS_YOURVERSION{"Animals_AnimalSounds_YourVersion", true, true};
// Entry 0 is the path for "2nd" and entry 1 the one for "3rd"; there is none for a first.
inline constexpr std::array SOUNDS_NEXT_ROUND = {
    Line{"Animals_AnimalSounds_2nd", false, true},
    Line{"Animals_AnimalSounds_3rd", false, true},
};
// Forced, so the request starts at once, and nothing that was queued before follows it.
inline constexpr std::array MICROPHONE_PERMISSION_REQUESTS = {
    Line{"Animals_AnimalSounds_MicPermission", false, true},
    Line{"Animals_AnimalSounds_MicPermission_ALT", false, true},
};

}  // namespace VOData

}  // namespace Vexly::Gameplay
