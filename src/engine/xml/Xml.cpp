/*
 * Wraps pugixml trees in light handles, each a shared pointer to the document and a raw pointer to
 * a node, so a node's memory lasts while a handle holds the document. Look-ups by name go through
 * MarkRead, which notes what was found in the document's set. FindUnread later compares the tree
 * with that set, so it only makes sense after the reading is done.
 */
#include "engine/xml/Xml.h"

#include <algorithm>
#include <pugixml.hpp>
#include <sstream>
#include <unordered_set>

#include "engine/base/Errors.h"

namespace Engine {

struct XmlDocument {
    pugi::xml_document tree;
    // A copy of the parsed text, in which offsets are turned into line numbers. It stays empty for
    // a document made by Create.
    std::string text;
    /// The elements and attributes that somebody has asked for.
    std::unordered_set<const void*> read;

    bool IsRead(auto part) const { return read.contains(part.internal_object()); }
};

namespace {

using Node = pugi::xml_node;

/// An element or an attribute.
template <class Part>
Part MarkRead(const std::shared_ptr<XmlDocument>& document, Part part) {
    // A look-up that found nothing has no object to note, and passes through as it is.
    if (part) document->read.insert(part.internal_object());
    return part;
}

std::string NameLine(std::string_view text, std::ptrdiff_t offset) {
    auto before = text.substr(0, static_cast<std::size_t>(std::max<std::ptrdiff_t>(offset, 0)));
    return "line " + std::to_string(std::ranges::count(before, '\n') + 1);
}

// An unread element is reported once, without what is inside it; only read ones are searched
// further. Attributes are given the line of their element. The element passed in is itself not
// checked.
void FindUnread(const XmlDocument& document, Node element, std::vector<std::string>& unread) {
    auto add = [&](Node place, const char* name) {
        unread.push_back(NameLine(document.text, place.offset_debug()) + ": nothing reads \"" + name + "\"");
    };
    for (auto attribute : element.attributes()) {
        if (!document.IsRead(attribute)) add(element, attribute.name());
    }
    for (Node child : element.children()) {
        if (child.type() != pugi::node_element) continue;
        if (document.IsRead(child))
            FindUnread(document, child, unread);
        else
            add(child, child.name());
    }
}

// Visits everything below the top in document order, but not the top itself. Returning true from
// for_each keeps the walk going.
template <class Visit>
void Walk(Node top, Visit visit) {
    struct Walker : pugi::xml_tree_walker {
        Visit& visit;
        explicit Walker(Visit& visit) : visit(visit) {}
        bool for_each(Node& node) override {
            visit(node);
            return true;
        }
    } walker(visit);
    top.traverse(walker);
}

bool IsText(Node node) {
    return node.type() == pugi::node_pcdata || node.type() == pugi::node_cdata;
}

}  // namespace

XmlElement::XmlElement(Document document, pugi::xml_node_struct* node)
    : _document(std::move(document)), _node(node) {}

XmlElement XmlElement::Parse(std::string_view text) {
    auto document = std::make_shared<XmlDocument>();
    document->text = text;
    auto result = document->tree.load_buffer(text.data(), text.size());
    if (!result)
        throw FormatError("The XML is damaged in " + NameLine(text, result.offset) + ": " +
                          result.description());
    // Taken before the next line moves the document away, which leaves the local pointer empty.
    auto root = document->tree.document_element().internal_object();
    return {std::move(document), root};
}

XmlElement XmlElement::Create(const std::string& tag) {
    auto document = std::make_shared<XmlDocument>();
    auto root = document->tree.append_child(tag.c_str()).internal_object();
    return {std::move(document), root};
}

std::string XmlElement::GetTag() const {
    return Node(_node).name();
}

// Pieces are joined in document order, so <a>x<b>y</b>z</a> gives "xyz". Comments are left out.
std::string XmlElement::GetText() const {
    std::string text;
    Walk(Node(_node), [&](Node node) {
        if (IsText(node)) text += node.value();
    });
    return text;
}

// This destroys the nodes inside, so handles to them must not be used afterwards.
void XmlElement::SetText(const std::string& text) {
    Node(_node).remove_children();
    Node(_node).append_child(pugi::node_pcdata).set_value(text.c_str());
}

// Asking is enough to count as reading, even if the value is never fetched.
bool XmlElement::HasAttribute(const std::string& name) const {
    return !MarkRead(_document, Node(_node).attribute(name.c_str())).empty();
}

std::string XmlElement::GetAttribute(const std::string& name) const {
    return MarkRead(_document, Node(_node).attribute(name.c_str())).value();
}

void XmlElement::SetAttribute(const std::string& name, const std::string& value) {
    Node node(_node);
    auto attribute = node.attribute(name.c_str());
    if (!attribute) attribute = node.append_attribute(name.c_str());
    attribute.set_value(value.c_str());
}

// Marks only the child it returns. Further ones of the same name stay unread and are reported,
// unless GetChildren or GetDescendants fetches them.
XmlElement XmlElement::GetChild(const std::string& tag) const {
    return {_document, MarkRead(_document, Node(_node).child(tag.c_str())).internal_object()};
}

std::vector<XmlElement> XmlElement::GetChildren(const std::string& tag) const {
    std::vector<XmlElement> children;
    for (Node node : Node(_node).children()) {
        if (node.type() == pugi::node_element && (tag.empty() || tag == node.name())) {
            children.push_back(XmlElement(_document, MarkRead(_document, node).internal_object()));
        }
    }
    return children;
}

// Marks the matches but not the elements around them, so FindUnread still reports an unread parent
// and does not look inside it.
std::vector<XmlElement> XmlElement::GetDescendants(const std::string& tag) const {
    std::vector<XmlElement> found;
    Walk(Node(_node), [&](Node node) {
        if (node.type() == pugi::node_element && tag == node.name()) {
            found.push_back(XmlElement(_document, MarkRead(_document, node).internal_object()));
        }
    });
    return found;
}

XmlElement XmlElement::AddChild(const std::string& tag) {
    return {_document, Node(_node).append_child(tag.c_str()).internal_object()};
}

std::vector<std::string> XmlElement::FindUnread() const {
    std::vector<std::string> unread;
    if (_document) Engine::FindUnread(*_document, Node(_node), unread);
    return unread;
}

std::string XmlElement::ToText() const {
    std::ostringstream stream;
    Node(_node).print(stream, "", pugi::format_raw);
    return std::move(stream).str();
}

// Starts from the document, whichever of its elements this is, and indents by four spaces. A
// handle without a document gives an empty text.
std::string XmlElement::ToDocumentText() const {
    std::ostringstream stream;
    if (_document) _document->tree.save(stream, "    ");
    return std::move(stream).str();
}

}  // namespace Engine
