#pragma once

#include "flow_ui/widgets/VUIText.h"

namespace Vexly::UI {

/// A long text below its object.
class VUITextContent : public Engine::Component {
public:
    void SetContent(const std::string& value) {
        if (auto* text = GetObject().GetBelow<VUIText>(Engine::Inactive::Included)) text->SetValue(value);
    }
};

}  // namespace Vexly::UI
