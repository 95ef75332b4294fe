/*
 * Goes through the elements of an SVG document from the root down and throws at the first
 * attribute with a mistake: an unknown "data-" name, a paint that doesn't look like a colour, or a
 * reference to an id that the document lacks. FindMistake judges one attribute and gives an empty
 * text when it finds nothing; CheckElement adds the place.
 */
#include "DrawingCheck.h"

#include <regex>
#include <set>

#include "Xml.h"

namespace ContentBuild {

namespace {

const std::set<std::string> Paints{"fill", "stroke", "stop-color", "flood-color"};
const std::set<std::string> OwnAttributes{"data-pivot", "data-depth"};

// "#8cf" and "#80c0ff" match, in capitals too, but "#80c0f" doesn't, as the digits come in one or
// two groups of three.
bool IsColour(const std::string& text) {
    // What begins with a letter is a name or a function.
    static const std::regex colour("#([0-9a-f]{3}){1,2}|[a-z].*", std::regex::icase);
    return std::regex_match(text, colour);
}

/// The id of the element that an attribute speaks of.
std::string FindReference(const std::string& name, const std::string& value) {
    const std::string_view address = "url(#";
    if (std::size_t place = value.find(address); place != value.npos) {
        place += address.size();
        // "url(#shade)" gives "shade". Without a closing bracket, the length is so large that the
        // rest of the text is taken.
        return value.substr(place, value.find(')', place) - place);
    }
    // Covers "xlink:href" as well. A link that doesn't begin with "#" leads out of the document
    // and isn't followed.
    return name.ends_with("href") && value.starts_with('#') ? value.substr(1) : "";
}

std::string FindMistake(const pugi::xml_document& document, const pugi::xml_attribute& attribute) {
    const std::string name = attribute.name(), value = attribute.value();
    if (name.starts_with("data-") && !OwnAttributes.contains(name)) return "nothing reads \"" + name + "\"";
    if (Paints.contains(name) && !IsColour(value)) return "\"" + value + "\" isn't a colour like #80c0ff";
    const std::string id = FindReference(name, value);
    if (id.empty()) return "";
    // An element without an id gives an empty text here, which can't match because the id sought
    // isn't empty.
    auto isMeant = [&](const pugi::xml_node& node) { return id == node.attribute("id").value(); };
    return document.find_node(isMeant) ? "" : "there is no \"" + id + "\" in this drawing";
}

void CheckElement(const Path& svg, const pugi::xml_document& document, const pugi::xml_node& element) {
    for (const pugi::xml_attribute& attribute : element.attributes()) {
        if (std::string mistake = FindMistake(document, attribute); !mistake.empty())
            throw MistakeIn(svg, element, mistake);
    }
    for (const pugi::xml_node& child : element.children()) CheckElement(svg, document, child);
}

}  // namespace

void CheckDrawing(const Path& svg) {
    const pugi::xml_document document = ReadXml(svg);
    CheckElement(svg, document, document.document_element());
}

}  // namespace ContentBuild
