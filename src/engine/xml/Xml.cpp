#include "engine/xml/Xml.h"

#include <algorithm>
#include <pugixml.hpp>
#include <sstream>

#include "engine/base/Errors.h"

namespace Engine {

namespace {

using Node = pugi::xml_node;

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
    auto document = std::make_shared<pugi::xml_document>();
    auto result = document->load_buffer(text.data(), text.size());
    if (!result) {
        auto place = text.substr(0, static_cast<std::size_t>(std::max<std::ptrdiff_t>(result.offset, 0)));
        auto line = std::ranges::count(place, '\n') + 1;
        throw FormatError("The XML is damaged in line " + std::to_string(line) + ": " + result.description());
    }
    auto root = document->document_element().internal_object();
    return {std::move(document), root};
}

XmlElement XmlElement::Create(const std::string& tag) {
    auto document = std::make_shared<pugi::xml_document>();
    auto root = document->append_child(tag.c_str()).internal_object();
    return {std::move(document), root};
}

std::string XmlElement::GetTag() const {
    return Node(_node).name();
}

std::string XmlElement::GetText() const {
    std::string text;
    Walk(Node(_node), [&](Node node) {
        if (IsText(node)) text += node.value();
    });
    return text;
}

void XmlElement::SetText(const std::string& text) {
    Node(_node).remove_children();
    Node(_node).append_child(pugi::node_pcdata).set_value(text.c_str());
}

bool XmlElement::HasAttribute(const std::string& name) const {
    return !Node(_node).attribute(name.c_str()).empty();
}

std::string XmlElement::GetAttribute(const std::string& name) const {
    return Node(_node).attribute(name.c_str()).value();
}

void XmlElement::SetAttribute(const std::string& name, const std::string& value) {
    Node node(_node);
    auto attribute = node.attribute(name.c_str());
    if (!attribute) attribute = node.append_attribute(name.c_str());
    attribute.set_value(value.c_str());
}

XmlElement XmlElement::GetChild(const std::string& tag) const {
    return {_document, Node(_node).child(tag.c_str()).internal_object()};
}

std::vector<XmlElement> XmlElement::GetChildren(const std::string& tag) const {
    std::vector<XmlElement> children;
    for (Node node : Node(_node).children()) {
        if (node.type() == pugi::node_element && (tag.empty() || tag == node.name())) {
            children.push_back(XmlElement(_document, node.internal_object()));
        }
    }
    return children;
}

std::vector<XmlElement> XmlElement::GetDescendants(const std::string& tag) const {
    std::vector<XmlElement> found;
    Walk(Node(_node), [&](Node node) {
        if (node.type() == pugi::node_element && tag == node.name()) {
            found.push_back(XmlElement(_document, node.internal_object()));
        }
    });
    return found;
}

XmlElement XmlElement::AddChild(const std::string& tag) {
    return {_document, Node(_node).append_child(tag.c_str()).internal_object()};
}

std::string XmlElement::ToText() const {
    std::ostringstream stream;
    Node(_node).print(stream, "", pugi::format_raw);
    return std::move(stream).str();
}

std::string XmlElement::ToDocumentText() const {
    std::ostringstream stream;
    if (_document) _document->save(stream, "    ");
    return std::move(stream).str();
}

}  // namespace Engine
