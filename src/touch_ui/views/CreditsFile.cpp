/*
 * Reads credits from XML into a flat list of lines. ReadCredits walks the sections in order, and
 * ReadLine turns each text element into a text or an image index. A FormatError on the way ends
 * the reading but keeps the lines read so far.
 */
#include "touch_ui/views/CreditsFile.h"

#include "core/debugging/Devevid.h"
#include "engine/base/Errors.h"
#include "engine/culture/Numbers.h"
#include "engine/xml/Xml.h"

namespace Vexly::UI::Components::Text {

namespace {

constexpr const char* SectionElementTag = "section";
constexpr const char* TextElementTag = "text";
constexpr const char* TypeElementTag = "type";

// Upper and lower case count, and an unknown name falls back to Name.
CreditsTextType FindType(const std::string& name) {
    if (name == "sectionTitle") return CreditsTextType::SectionTitle;
    if (name == "heading") return CreditsTextType::Heading;
    if (name == "copyright") return CreditsTextType::Copyright;
    if (name == "image") return CreditsTextType::Image;
    return CreditsTextType::Name;
}

CreditsInfo ReadLine(const Engine::XmlElement& element) {
    CreditsInfo line{element.GetText(), 0, FindType(element.GetAttribute(TypeElementTag))};
    if (line.TextType != CreditsTextType::Image) return line;
    // Only the form of the number matters here; its range shows when Credits looks up the picture.
    auto index = Engine::Numbers::Parse<std::int32_t>(line.Text, Engine::NumberStyle::Any);
    if (!index) throw Engine::FormatError("\"" + line.Text + "\" is not the number of an image");
    return {"", *index, line.TextType};
}

}  // namespace

std::vector<CreditsInfo> ReadCredits(std::string_view document) {
    std::vector<CreditsInfo> lines;
    try {
        auto root = Engine::XmlElement::Parse(document);
        auto sections = root.GetChildren(SectionElementTag);
        // Without sections the root serves as one. As soon as there is a section, texts directly
        // below the root are passed over.
        if (sections.empty()) sections = {root};
        for (const auto& section : sections) {
            for (const auto& element : section.GetChildren(TextElementTag))
                lines.push_back(ReadLine(element));
        }
    } catch (const Engine::FormatError& error) {
        Debugging::Devevid::LogError("Credits", std::string("The credits end early: ") + error.what());
    }
    return lines;
}

}  // namespace Vexly::UI::Components::Text
