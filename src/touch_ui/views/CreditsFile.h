#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/EnumNames.h"

namespace Vexly::UI::Components::Text {

enum class CreditsTextType { SectionTitle, Heading, Name, Copyright, Image };
constexpr auto EnumNames(CreditsTextType) {
    using enum CreditsTextType;
    return std::to_array<Engine::EnumName<CreditsTextType>>({{SectionTitle, "SectionTitle"},
                                                             {Heading, "Heading"},
                                                             {Name, "Name"},
                                                             {Copyright, "Copyright"},
                                                             {Image, "Image"}});
}

/// A line of the credits: a text, or one of the pictures by its index.
struct CreditsInfo {
    std::string Text;
    int ImageIndex = 0;
    CreditsTextType TextType = CreditsTextType::Name;

    bool operator==(const CreditsInfo&) const = default;
};

/// The lines of a document, in which they may stand in sections:
///     <credits><section><text type="heading">Music</text><text>Ada</text></section></credits>
/// An image that is no number ends the list there, with a logged error.
std::vector<CreditsInfo> ReadCredits(std::string_view document);

}  // namespace Vexly::UI::Components::Text
