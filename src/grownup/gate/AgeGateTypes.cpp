/*
 * Turns the name that a configuration uses for a question into its enum value, by a linear search
 * through a small constant table.
 */
#include "grownup/gate/AgeGateTypes.h"

namespace Vexly::AgeGates {

AgeGateChallengeType GetChallengeType(std::string_view name) {
    using enum AgeGateChallengeType;
    // Age and CustomMixedAudienceGate have no row, so they can't be asked for by name. The
    // comparison is exact: "SHAPE" gives Shape, but "Shape" falls through to Default.
    constexpr auto names =
        std::to_array<Engine::EnumName<AgeGateChallengeType>>({{BirthYear, "BIRTH_YEAR"},
                                                               {Multiplication, "MULTIPLICATION"},
                                                               {Sequence, "SEQUENCE"},
                                                               {Shape, "SHAPE"},
                                                               {ShapeImage, "SHAPE_IMAGE"},
                                                               {AccessCode, "ACCESS_CODE"},
                                                               {ExitGate, "EXIT_GATE"},
                                                               {ExitShapeImage, "EXIT_SHAPE_IMAGE"}});
    for (const auto& row : names) {
        if (row.name == name) return row.value;
    }
    return Default;
}

}  // namespace Vexly::AgeGates
