#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace pugi {
struct xml_node_struct;
}  // namespace pugi

namespace Engine {

struct XmlDocument;

/// An element of a document, which lives as long as anybody holds one of its elements. Names are exact. A
/// look-up that finds nothing gives an element that tests false, and reads as empty.
class XmlElement {
public:
    /// The outermost element. Damaged text is a FormatError that says where. Entities that the text itself
    /// declares are never replaced.
    static XmlElement Parse(std::string_view text);
    /// The outermost element of a new document.
    static XmlElement Create(const std::string& tag);

    XmlElement() = default;
    explicit operator bool() const { return _node != nullptr; }

    std::string GetTag() const;
    /// All text inside, that of inner elements included.
    std::string GetText() const;
    /// Replaces all that is inside.
    void SetText(const std::string& text);

    bool HasAttribute(const std::string& name) const;
    /// Empty when missing.
    std::string GetAttribute(const std::string& name) const;
    void SetAttribute(const std::string& name, const std::string& value);

    /// The first element of this name directly inside.
    XmlElement GetChild(const std::string& tag) const;
    /// Those directly inside; all of them without a name.
    std::vector<XmlElement> GetChildren(const std::string& tag = {}) const;
    /// Those at any depth, in the order of the document.
    std::vector<XmlElement> GetDescendants(const std::string& tag) const;
    XmlElement AddChild(const std::string& tag);

    /// Attributes and elements inside that nobody has asked for yet, each with its line. After everything was
    /// read, they are mistakes of whoever wrote the document.
    std::vector<std::string> FindUnread() const;

    /// The element with all that is inside, without line breaks of its own.
    std::string ToText() const;
    /// The whole document as a file for people to read.
    std::string ToDocumentText() const;

private:
    using Document = std::shared_ptr<XmlDocument>;

    XmlElement(Document document, pugi::xml_node_struct* node);

    Document _document;
    pugi::xml_node_struct* _node = nullptr;
};

}  // namespace Engine
