/*
 * Reads the flow graph, its views, actions and options, from an XML text. Load parses the text,
 * lets ReadGraph build the data, and then checks that actions lead to views that exist. Views may
 * build on others, so they are added in passes, each base before what builds on it. Text that
 * can't be converted and missing keys throw and cost the whole graph, whereas duplicates,
 * unresolved views and lost ways are only logged.
 */
#include "flow_ui/flow/FlowGraph.h"

#include "core/debugging/Devevid.h"
#include "core/extensions/Convert.h"
#include "engine/content/Resources.h"
#include "engine/culture/Numbers.h"
#include "engine/xml/Xml.h"

namespace Vexly::Flow {

using Debugging::Devevid;
using Engine::Value;
using Engine::XmlElement;

namespace {

// Throws for text that doesn't convert, and Load then gives up the whole graph, not just this
// value.
template <class T>
T Parse(const std::string& text) {
    std::optional<T> value;
    if constexpr (std::is_same_v<T, bool>)
        value = Extensions::Convert<bool>(text);
    else
        value = Engine::Numbers::Parse<T>(text, Engine::NumberStyle::Any);
    if (!value)
        throw Engine::FormatError("\"" + text + "\" is no " + (std::is_same_v<T, bool> ? "flag" : "number"));
    return *value;
}

/// An empty attribute counts as a missing one.
template <class T>
void Read(const XmlElement& element, const char* attribute, T& field) {
    std::string text = element.GetAttribute(attribute);
    // Otherwise the field keeps what it had: the default of its struct or, for options, the
    // caller's value.
    if (!text.empty()) field = Parse<T>(text);
}

std::string ReadKey(const XmlElement& element) {
    if (!element.HasAttribute("key"))
        throw Engine::FormatError("There is a <" + element.GetTag() + "> without a key");
    return element.GetAttribute("key");
}

Value ReadParameter(const XmlElement& element) {
    std::string type = element.GetAttribute("type");
    std::string text = element.GetText();
    if (type == "string") return text;
    if (type == "bool") return Parse<bool>(text);
    if (type == "float") return Parse<float>(text);
    if (type == "int") return Parse<std::int32_t>(text);
    // An unknown or missing type gives an empty value and no error.
    return {};
}

template <class Node>
void ReadParameters(const XmlElement& element, Node& node) {
    for (const XmlElement& parameter : element.GetChildren("parameter"))
        node.AddParameter(ReadKey(parameter), ReadParameter(parameter));
}

ActionNode ReadAction(const XmlElement& element) {
    ActionNode action;
    action.Key = ReadKey(element);
    // An action without the attribute has no View at all, one with an empty attribute has an empty
    // View. GetDestination returns an empty text for both.
    if (element.HasAttribute("view")) action.View = element.GetAttribute("view");
    Read(element, "loading", action.Loading);
    Read(element, "popup", action.Popup);
    Read(element, "reload", action.Reload);
    Read(element, "reposition", action.Reposition);
    Read(element, "overlay", action.Overlay);
    Read(element, "queue", action.Queue);
    Read(element, "unstackAllPopup", action.UnstackAllPopup);
    Read(element, "unstackPreviousPopup", action.UnstackPreviousPopup);
    // Set before the document's parameters are read: the first value of a key stays, so a
    // parameter with the key ACTION can't replace it.
    action.Parameters.Set(ActionNode::ActionParam, action.Key);
    ReadParameters(element, action);
    return action;
}

/// A view on a base has the base's texts, actions and parameters where it has none of its own.
ViewNode ReadView(const XmlElement& element, const ViewNode& base) {
    // An attribute that is present but empty still replaces the inherited text.
    auto read = [&](const char* attribute, const std::string& inherited) {
        return element.HasAttribute(attribute) ? element.GetAttribute(attribute) : inherited;
    };
    ViewNode view;
    // A view on a base needs a key of its own, too. Without one it gets the base's key, which is
    // taken, and TryAddView turns it down.
    view.Key = base.Key.empty() ? ReadKey(element) : read("key", base.Key);
    view.Name = read("name", base.Name);
    view.DefaultAction = read("defaultAction", base.DefaultAction);
    std::string exitsOnBack = element.GetAttribute("exitsOnBack");
    // Only the exact text "true" sets the flag. Other text counts as false and doesn't throw,
    // unlike the flags that go through Read.
    view.ExitsOnBack = exitsOnBack.empty() ? base.ExitsOnBack : exitsOnBack == "true";
    view.ContextName = element.GetAttribute("contextName");
    // The view's own name comes before the base's context. On a base with the context "Shop", a
    // view named "Sale" gets "Sale", and one without a name gets "Shop".
    if (view.ContextName.empty()) view.ContextName = read("name", base.ContextName);
    // These three aren't inherited: on a base with an overlayOffset of 3, a view that doesn't give
    // one is back at the default of 1.
    Read(element, "overlayOffset", view.OverlayOffset);
    Read(element, "trackTelemetry", view.TrackTelemetry);
    Read(element, "clearActionQueue", view.ClearActionQueue);
    ReadParameters(element, view);
    for (const XmlElement& action : element.GetChildren("action")) view.AddAction(ReadAction(action));
    // The view's own actions and parameters are in already, and the first of a key stays, so the
    // base only fills the gaps. Each override is logged as a key that already exists.
    for (const auto& [key, action] : base.Actions) view.AddAction(action);
    for (const auto& [key, value] : base.Parameters) view.AddParameter(key, value);
    return view;
}

/// False while its base isn't there, and for a key that is taken.
bool TryAddView(const XmlElement& element, std::map<std::string, ViewNode>& views) {
    std::string base = element.GetAttribute("base");
    // The view stays pending, and ReadViews tries it again in the next pass.
    if (!base.empty() && !views.contains(base)) return false;
    ViewNode view = ReadView(element, base.empty() ? ViewNode() : views.at(base));
    if (views.contains(view.Key)) {
        Devevid::LogWarning("FlowGraph", "A view with the key " + view.Key + " already exists");
        return false;
    }
    views.emplace(view.Key, view);
    return true;
}

void ReadViews(const XmlElement& root, std::map<std::string, ViewNode>& views) {
    auto pending = root.GetChildren("view");
    while (!pending.empty()) {
        // Each pass adds the views whose base is there by then. If C builds on B and B on A, and
        // they are written in the order C, B, A, the first pass adds A, the second B and the third
        // C. A pass that adds nothing ends the loop; what remains has a missing base, a circle of
        // bases or a key that is taken.
        if (std::erase_if(pending, [&](const XmlElement& element) { return TryAddView(element, views); }) > 0)
            continue;
        Devevid::LogError(
            "FlowGraph",
            "There are remaining views to be added, however no more views can be qualified. Fix your "
            "inheritance hierarchies!");
        return;
    }
}

void ReadOptions(const XmlElement& root, FlowOptions& options) {
    Read(root, "clearActionQueue", options.ClearActionQueue);
    Read(root, "loadingDepth", options.LoadingDepth);
    Read(root, "overlayDepth", options.OverlayDepth);
    Read(root, "popupDepth", options.PopupDepth);
    Read(root, "popupDepthOffset", options.PopupDepthOffset);
    Read(root, "overlayOffset", options.OverlayOffset);
    options.HasOverlayOffset = root.HasAttribute("overlayOffset");
}

FlowManagerXMLData ReadGraph(const XmlElement& root, const FlowOptions& options) {
    FlowManagerXMLData graph;
    graph.Options = options;
    ReadOptions(root, graph.Options);
    for (const XmlElement& element : root.GetChildren("action")) {
        ActionNode action = ReadAction(element);
        // The first action with a key stays, and a later one is only logged.
        if (!graph.FlowActions.emplace(action.Key, action).second)
            Devevid::Log("FlowGraph",
                         "An action with the key " + action.Key + " already exists in the FlowManager");
    }
    ReadViews(root, graph.Views);
    return graph;
}

/// Whoever took such a way would only find that nothing happens.
void NameLostWays(const FlowManagerXMLData& graph, const std::string& path) {
    auto checkActions = [&](const std::map<std::string, ActionNode>& actions, const std::string& place) {
        for (const auto& [key, action] : actions) {
            const std::string view = action.GetDestination();
            // An empty destination is allowed, since such an action closes the view on top.
            if (!view.empty() && !graph.Views.contains(view))
                Devevid::LogError("FlowGraph", place + ": the action " + key + " leads to the view " + view +
                                                   ", which isn't there");
        }
    };
    checkActions(graph.FlowActions, path);
    for (const auto& [key, view] : graph.Views) {
        const std::string place = path + ", view " + key;
        checkActions(view.Actions, place);
        const std::string& action = view.DefaultAction;
        // The default action may be one of the view's own, inherited ones included, or one that is
        // possible from everywhere.
        if (!action.empty() && !view.GetAction(action) && !graph.FlowActions.contains(action))
            Devevid::LogError("FlowGraph", place + ": there is no action " + action);
    }
}

}  // namespace

void ActionNode::AddParameter(const std::string& key, Value value) {
    if (Parameters.Contains(key))
        Devevid::Log("FlowGraph", "A parameter with the key " + key + " already exists in the action " + Key);
    else
        Parameters.Set(key, std::move(value));
}

// The result points into this view's map, so it must not be used after the view is gone or has
// been replaced.
const ActionNode* ViewNode::GetAction(const std::string& key) const {
    auto place = Actions.find(key);
    return place == Actions.end() ? nullptr : &place->second;
}

void ViewNode::AddAction(const ActionNode& action) {
    if (!Actions.emplace(action.Key, action).second)
        Devevid::Log("FlowGraph",
                     "An action with the key " + action.Key + " already exists in the view " + Key);
}

void ViewNode::AddParameter(const std::string& key, Value value) {
    if (Parameters.Contains(key))
        Devevid::Log("FlowGraph", "A parameter with the key " + key + " already exists in the view " + Key);
    else
        Parameters.Set(key, std::move(value));
}

std::optional<FlowManagerXMLData> FlowManagerXMLData::Load(const std::string& path,
                                                           const FlowOptions& options) {
    try {
        auto document = Engine::Resources::Load<Engine::TextAsset>(path);
        if (!document) throw Engine::FileNotFoundError("there is no such text");
        const XmlElement root = XmlElement::Parse(document->text);
        FlowManagerXMLData graph = ReadGraph(root, options);
        // Asked only after ReadGraph has taken what it knows from the document. What turns up here
        // is logged, and the graph is used all the same.
        for (const std::string& mistake : root.FindUnread())
            Devevid::LogError("FlowGraph", path + ", " + mistake);
        NameLostWays(graph, path);
        return graph;
    } catch (const Engine::Error& error) {
        Devevid::LogError("FlowGraph", "The flow graph \"" + path + "\" can't be read: " + error.what());
        return {};
    }
}

}  // namespace Vexly::Flow
