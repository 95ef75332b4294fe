/*
 * Collects the sprites of one animal that take a colour ramp, and sets the ramp and its hue on
 * their materials. The parts are chosen by the name of the sprite they show, from names such as
 * those in the tables here or, when none are given, from the caller's own list. Initialize has to
 * come first, since SetTexture and SetHue work on the renderers it has collected. Renderers that
 * are gone or have no material are passed over.
 */
#include "minigames/sounds/ColorRampRenderers.h"

#include <unordered_set>

#include "game/animals/GameConstants.h"
#include "toolkit/sprites/VexlySprite.h"

namespace Vexly::Gameplay::Sounds {

using namespace Engine;

namespace {

// The names are compared whole and with case against a sprite's current name, so a renamed sprite
// silently drops out of the tinting.
constexpr std::string_view CobraParts[] = {
    "CobraBody",    "CobraHead", "CobraHeadCollar", "CobraHeadEyesArea",
    "CobraMidBody", "CobraNeck", "CobraTail",
};
// Holds both the male and the female lashes and both wing positions; names that the animal doesn't
// show simply match nothing.
constexpr std::string_view OwlParts[] = {
    "OwlBeakBottom",     "OwlBeakTop",         "OwlBeard",          "OwlBody",
    "OwlBodyFeathers",   "OwlCrown01",         "OwlCrown02",        "OwlEyeLashesFemale",
    "OwlEyeLashesMale",  "OwlEyesBlink",       "OwlFootLeft",       "OwlFootRight",
    "OwlWingClosedLeft", "OwlWingClosedRight", "OwlWingOpenedLeft", "OwlWingOpenedRight",
};
constexpr std::string_view WolfParts[] = {
    "WolfBackLegLeft", "WolfBackLegRight",  "WolfBackPawLeft",   "WolfBackPawRight", "WolfBody",
    "WolfBodyLine",    "WolfEarLeft",       "WolfEarLeftChild",  "WolfEarRight",     "WolfEarRightChild",
    "WolfHair",        "WolfHead",          "WolfHeadHowl",      "WolfHeadHowlLine", "WolfHeadHowlWhiteArea",
    "WolfHeadLine",    "WolfHeadWhiteArea", "WolfMouth",         "WolfMouthHowl",    "WolfMouthInt",
    "WolfNose",        "WolfPawFrontLeft",  "WolfPawFrontRight", "WolfTail",         "WolfTummy",
};
// Names such as Tail or FrontHead don't mention the tiger. They are enough because the search
// stays below one animal's object.
constexpr std::string_view TigerParts[] = {
    "34Head",
    "34HeadChin",
    "34HeadEarsAdultLeft",
    "34HeadEarsAdultRight",
    "34HeadEarsChildLeft",
    "34HeadEarsChildRight",
    "34HeadFrecklesLeft",
    "34HeadFrecklesRight",
    "34HeadLine",
    "34HeadMoustacheLeft",
    "34HeadMoustacheRight",
    "34HeadMouthLeft",
    "34HeadMouthRight",
    "34HeadNose",
    "34HeadRoarBottomToothLeft",
    "34HeadRoarBottomToothRight",
    "34HeadRoarChin",
    "34HeadRoarEarsAdultLeft",
    "34HeadRoarEarsAdultRight",
    "34HeadRoarEarsChildLeft",
    "34HeadRoarEarsChildRight",
    "34HeadRoarFrecklesLeft",
    "34HeadRoarFrecklesRight",
    "34HeadRoarHead",
    "34HeadRoarHeadLine",
    "34HeadRoarMoustacheLeft",
    "34HeadRoarMoustacheRight",
    "34HeadRoarMouth",
    "34HeadRoarMouthLineLeft",
    "34HeadRoarNose",
    "34HeadRoarStripes",
    "34HeadRoarTopToothLeft",
    "34HeadRoarTopToothRight",
    "34HeadRoarWhite",
    "34HeadStripesLeft",
    "34HeadStripesRight",
    "BackFootLeft",
    "BackFootRight",
    "BackLegLeft",
    "BackLegRight",
    "FrontHead",
    "FrontHeadChin",
    "FrontHeadDown",
    "FrontHeadDownChin",
    "FrontHeadDownFrecklesLeft",
    "FrontHeadDownFrecklesRight",
    "FrontHeadDownLine",
    "FrontHeadDownMoustacheLeft",
    "FrontHeadDownMoustacheRight",
    "FrontHeadDownMouthLeft",
    "FrontHeadDownMouthRight",
    "FrontHeadDownNose",
    "FrontHeadDownStripesLeft",
    "FrontHeadDownStripesRight",
    "FrontHeadEarsAdultLeft",
    "FrontHeadEarsAdultRight",
    "FrontHeadEarsChildLeft",
    "FrontHeadEarsChildRight",
    "FrontHeadFrecklesLeft",
    "FrontHeadFrecklesRight",
    "FrontHeadLine",
    "FrontHeadMoustacheLeft",
    "FrontHeadMoustacheRight",
    "FrontHeadMouthLeft",
    "FrontHeadMouthRight",
    "FrontHeadNose",
    "FrontHeadRoarBottomToothLeft",
    "FrontHeadRoarBottomToothRight",
    "FrontHeadRoarChin",
    "FrontHeadRoarEarsAdultLeft",
    "FrontHeadRoarEarsAdultRight",
    "FrontHeadRoarEarsChildLeft",
    "FrontHeadRoarEarsChildRight",
    "FrontHeadRoarFrecklesLeft",
    "FrontHeadRoarFrecklesRight",
    "FrontHeadRoarHead",
    "FrontHeadRoarHeadLine",
    "FrontHeadRoarMoustacheLeft",
    "FrontHeadRoarMoustacheRight",
    "FrontHeadRoarMouth",
    "FrontHeadRoarMouthLine",
    "FrontHeadRoarNose",
    "FrontHeadRoarStripesLeft",
    "FrontHeadRoarStripesRight",
    "FrontHeadRoarTopToothLeft",
    "FrontHeadRoarTopToothRight",
    "FrontHeadRoarWhite",
    "FrontHeadStripesLeft",
    "FrontHeadStripesRight",
    "FrontHeadUp",
    "FrontHeadUpChin",
    "FrontHeadUpFrecklesLeft",
    "FrontHeadUpFrecklesRight",
    "FrontHeadUpLine",
    "FrontHeadUpMoustacheLeft",
    "FrontHeadUpMoustacheRight",
    "FrontHeadUpMouthLeft",
    "FrontHeadUpMouthRight",
    "FrontHeadUpNose",
    "FrontHeadUpStripesLeft",
    "FrontHeadUpStripesRight",
    "FrontLegLeft",
    "FrontLegRight",
    "Tail",
    "TailFlipped",
    "TailStraight",
    "TigerBody",
};

}  // namespace

// The span points into the tables above, which last as long as the program, so no name is copied.
// For an animal without a table it is empty, and Initialize given that goes by its partsToTint.
std::span<const std::string_view> GetColorRampTargets(eAnimal animal) {
    switch (animal) {
        case eAnimal::COBRA:
            return CobraParts;
        case eAnimal::OWL:
            return OwlParts;
        case eAnimal::TIGER:
            return TigerParts;
        case eAnimal::WOLF:
            return WolfParts;
        default:
            return {};
    }
}

void ColorRampRenderers::Initialize(const SceneObject& animal, std::span<const std::string_view> names,
                                    const std::vector<std::string>& partsToTint,
                                    const std::shared_ptr<Texture>& ramp) {
    // Holds views, not copies, which is enough because the set doesn't outlast the call.
    std::unordered_set<std::string_view> targets(names.begin(), names.end());
    // A fallback, not an addition: with the 7 names of the cobra given, partsToTint is ignored.
    if (targets.empty()) targets.insert(partsToTint.begin(), partsToTint.end());
    // A second call starts afresh; renderers that it doesn't find again keep the shader and ramp
    // they were given.
    m_Renderers.clear();
    // Hidden parts are included, so that one shown later, such as an opened wing, already has the
    // ramp.
    for (auto* sprite : animal.GetAllBelow<Sprites::VexlySprite>(Inactive::Included)) {
        // Goes by the sprite set at this moment: a part that has another one now is left out, even
        // if it changes to a listed one later.
        if (!targets.contains(sprite->GetCurrentSprite())) continue;
        // One that was never shown has no material yet.
        if (!sprite->GetMeshRenderer().GetSharedMaterial()) sprite->Refresh();
        m_Renderers.emplace_back(sprite->GetMeshRenderer());
    }
    SetTexture(ramp, GameConstants::GetMultiColorRampShader());
}

void ColorRampRenderers::SetTexture(const std::shared_ptr<Texture>& ramp, const Shader* shader) {
    for (const auto& renderer : m_Renderers) {
        if (!renderer || !renderer->GetMaterial()) continue;
        // The shader goes first, so that the ramp is set with the shader in place that is to read
        // it.
        renderer->GetMaterial()->SetShader(shader);
        renderer->GetMaterial()->SetTexture(GameConstants::RAMP_TEXTURE_PROPERTY_NAME, ramp);
    }
}

// The hue is passed on as it is, without a range check. Before Initialize the list is empty and
// nothing happens.
void ColorRampRenderers::SetHue(float hue) {
    for (const auto& renderer : m_Renderers) {
        if (renderer && renderer->GetMaterial())
            renderer->GetMaterial()->SetNumber(GameConstants::HUE_VALUE_PROPERTY_NAME, hue);
    }
}

}  // namespace Vexly::Gameplay::Sounds
