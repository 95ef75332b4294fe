#pragma once

#include <functional>
#include <memory>

#include "engine/base/EnumNames.h"
#include "engine/base/Value.h"
#include "engine/device/ExitPass.h"

namespace Engine {
class Texture;
}

namespace Vexly::AgeGates {

/// What a gate asks.
enum class AgeGateChallengeType {
    /// What the configuration says.
    Default,
    Age,
    BirthYear,
    Multiplication,
    Sequence,
    Shape,
    CustomMixedAudienceGate,
    ShapeImage,
    AccessCode,
    ExitGate,
    ExitShapeImage
};
constexpr auto EnumNames(AgeGateChallengeType) {
    using enum AgeGateChallengeType;
    return std::to_array<Engine::EnumName<AgeGateChallengeType>>(
        {{Default, "Default"},
         {Age, "Age"},
         {BirthYear, "BirthYear"},
         {Multiplication, "Multiplication"},
         {Sequence, "Sequence"},
         {Shape, "Shape"},
         {CustomMixedAudienceGate, "CustomMixedAudienceGate"},
         {ShapeImage, "ShapeImage"},
         {AccessCode, "AccessCode"},
         {ExitGate, "ExitGate"},
         {ExitShapeImage, "ExitShapeImage"}});
}
/// By the names that configurations use, as "BIRTH_YEAR"; any other is the default.
AgeGateChallengeType GetChallengeType(std::string_view name);

enum class AgeGateChallengeResult { Success, Failed, Cancelled };
constexpr auto EnumNames(AgeGateChallengeResult) {
    using enum AgeGateChallengeResult;
    return std::to_array<Engine::EnumName<AgeGateChallengeResult>>(
        {{Success, "Success"}, {Failed, "Failed"}, {Cancelled, "Cancelled"}});
}

/// What the gate's view is opened with, by the names under which it finds it.
struct AgeGateParameters {
    /// Upper case in the end. Counts successes, and lets the configuration choose another question.
    static constexpr const char* FiringLocation = "AGE_GATE_FIRING_LOCATION";
    /// Handed back with the result to the view below.
    static constexpr const char* Parameter = "PARAMETER";
    static constexpr const char* Result = "RESULT";

    static constexpr const char* ChallengeParameters = "CHALLENGE_PARAMETERS";
    static constexpr const char* ChallengeType = "CHALLENGE_TYPE";
    static constexpr const char* ClosedAction = "CLOSED_ACTION";
    static constexpr const char* FullScreenCloseButton = "FULL_SCREEN_CLOSE_BUTTON";
    static constexpr const char* MaxAttempts = "MAX_ATTEMPTS";
    static constexpr const char* NoteMessage = "NOTE_MESSAGE";
    static constexpr const char* OpenedAction = "OPENED_ACTION";
    /// Only in requests that lead out of the game.
    static constexpr const char* PassGivenAction = "PASS_GIVEN_ACTION";
    static constexpr const char* SaveBirthYear = "SAVE_BIRTHYEAR";
    static constexpr const char* ShowChallengeMessage = "SHOW_CHALLENGE_MESSAGE";
    static constexpr const char* ShowCloseButton = "SHOW_CLOSE_MESSAGE";
    static constexpr const char* ShowNoteMessage = "SHOW_NOTE_MESSAGE";
    static constexpr const char* ShowResultMessage = "SHOW_RESULT_MESSAGE";
    static constexpr const char* ShowTitle = "SHOW_TITLE";

    using Opened = std::function<void()>;
    using Closed = std::function<void(AgeGateChallengeResult)>;
    using PassGiven = std::function<void(const Engine::ExitPass&)>;
};

/// What single questions understand.
struct ChallengeParameters {
    /// The picture of the app behind the gate, and what cuts its shape out: objects of the type Texture.
    static constexpr const char* Image = "IMAGE_SHAPE_GATE";
    static constexpr const char* Mask = "MASK_SHAPE_GATE";
    static constexpr const char* AppName = "APP_NAME";
    /// In seconds.
    static constexpr const char* MessageDisplayDelay = "MESSAGE_DISPLAY_DELAY_DURATION";
    /// The name of the layer that the whole gate moves to.
    static constexpr const char* ChangeToLayer = "ChangeToLayer";

    using Texture = std::shared_ptr<const Engine::Texture>;

    /// The default when it is missing or of another type.
    template <class T>
    static T Read(const Engine::TablePtr& parameters, const char* key, T defaultValue = {}) {
        const T* found = parameters ? parameters->FindAs<T>(key) : nullptr;
        return found ? *found : defaultValue;
    }
};

}  // namespace Vexly::AgeGates
