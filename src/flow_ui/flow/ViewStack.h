#pragma once

#include <algorithm>
#include <utility>
#include <vector>

#include "flow_ui/flow/View.h"
#include "flow_ui/flow/ViewChange.h"

namespace Vexly::Flow {

/// The views on the screen, the bottom one first. One whose scene went away isn't among them any more.
class ViewStack {
public:
    struct Entry {
        Engine::Ref<Flow::View> View;
        /// It asks for an overlay behind it.
        bool HasOverlay = false;
    };

    void Push(View& view, bool hasOverlay) { _entries.push_back({view, hasOverlay}); }
    /// None when nothing is open.
    View* Peek() const { return GetEntries().empty() ? nullptr : _entries.back().View.Get(); }
    View* Pop() {
        View* top = Peek();
        if (top) _entries.pop_back();
        return top;
    }

    bool Contains(const View& view) const {
        return std::ranges::any_of(_entries, [&](const Entry& entry) { return entry.View.Get() == &view; });
    }
    const std::vector<Entry>& GetEntries() const {
        std::erase_if(_entries, [](const Entry& entry) { return !entry.View; });
        return _entries;
    }
    OpenViews GetKeys() const {
        OpenViews keys;
        for (const Entry& entry : GetEntries()) keys.push_back(entry.View->Key);
        return keys;
    }

private:
    mutable std::vector<Entry> _entries;
};

}  // namespace Vexly::Flow
