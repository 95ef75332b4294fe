/*
 * Lays out a tree of rectangles in one pass. Collect walks the tree once and lists its rectangles,
 * sources and controllers with parents before children. For each axis, Run then goes through the
 * sources backwards, so that children answer before their parents, and through the rectangles
 * forwards, so that parents have their size before children follow them. Resize listeners are told
 * after both axes are done.
 */
#include "engine/canvas/Layout.h"

#include <algorithm>

namespace Engine {

namespace {

/// The active rectangles of a tree, each before those below it.
class LayoutPass {
public:
    explicit LayoutPass(Rectangle& root) { Collect(root, root.GetParent()); }

    void Run() {
        for (const Node& node : _nodes) node.rectangle->AdoptMove();
        for (Axis axis : {Axis::Horizontal, Axis::Vertical}) {
            for (std::size_t i = _sources.size(); i-- > 0;) _sources[i]->CalculateInput(axis);
            SetSizes(axis);
        }
        ReportSizes();
    }

private:
    // A node's controllers run from firstController to that of the next node. With starts 0, 2, 2
    // and three controllers in all, the first node has two, the second none and the third one.
    struct Node {
        Rectangle* rectangle;
        const Rectangle* parent;
        std::size_t firstController;
    };

    void Collect(Rectangle& rectangle, const Rectangle* parent) {
        std::size_t first = _controllers.size();
        _nodes.push_back({&rectangle, parent, first});
        for (const auto& component : rectangle.GetObject().GetComponents()) {
            if (!component->IsRunning()) continue;
            if (auto* source = dynamic_cast<LayoutSource*>(component.get())) _sources.push_back(source);
            if (auto* controller = dynamic_cast<LayoutController*>(component.get()))
                _controllers.push_back(controller);
        }
        // Only this rectangle's own stretch is sorted, before its children add theirs; within each
        // half the order of components stays.
        std::stable_partition(_controllers.begin() + static_cast<std::ptrdiff_t>(first), _controllers.end(),
                              [](const LayoutController* controller) { return controller->SetsOwnSize(); });
        CollectBelow(rectangle.GetObject(), &rectangle);
    }
    // An object without a rectangle is passed through, and the rectangles below it get no parent.
    void CollectBelow(const SceneObject& object, const Rectangle* parent) {
        for (SceneObject* child : object.GetChildren()) {
            if (!child->IsActive()) continue;
            if (auto* rectangle = child->Get<Rectangle>())
                Collect(*rectangle, parent);
            else
                CollectBelow(*child, nullptr);
        }
    }
    void SetSizes(Axis axis) {
        for (std::size_t i = 0; i < _nodes.size(); ++i) {
            _nodes[i].rectangle->Follow(_nodes[i].parent);
            std::size_t end = i + 1 < _nodes.size() ? _nodes[i + 1].firstController : _controllers.size();
            for (std::size_t c = _nodes[i].firstController; c < end; ++c) _controllers[c]->SetLayout(axis);
        }
    }
    /// Listeners may destroy what comes after them.
    void ReportSizes() {
        std::vector<Ref<Component>> listening;
        for (const Node& node : _nodes) {
            if (!node.rectangle->WasResized()) continue;
            for (const auto& component : node.rectangle->GetObject().GetComponents()) {
                if (component->IsRunning() && dynamic_cast<RectangleListener*>(component.get()))
                    listening.emplace_back(component.get());
            }
        }
        for (const auto& component : listening) {
            if (component) dynamic_cast<RectangleListener&>(*component).OnSizeChanged();
        }
    }

    std::vector<Node> _nodes;
    std::vector<LayoutSource*> _sources;
    std::vector<LayoutController*> _controllers;
};

}  // namespace

float Layout::GetPreferredSize(const Rectangle& rectangle, Axis axis) {
    float preferred = LayoutSource::NoPreference;
    int priority = 0;
    for (const auto& component : rectangle.GetObject().GetComponents()) {
        auto* source = component->IsRunning() ? dynamic_cast<LayoutSource*>(component.get()) : nullptr;
        float size = source ? source->GetPreferredSize(axis) : LayoutSource::NoPreference;
        // Without a source the size is negative, so the null pointer isn't followed. Sizes of 50
        // and 80 at priority 0 give 80; a 30 at priority 1 then replaces it. The priority starts
        // at 0, so sources with a negative one never count.
        if (size < 0 || source->GetLayoutPriority() < priority) continue;
        preferred = source->GetLayoutPriority() > priority ? size : std::max(preferred, size);
        priority = source->GetLayoutPriority();
    }
    return preferred;
}

void Layout::RebuildNow(Rectangle& root) {
    LayoutPass(root).Run();
}

}  // namespace Engine
