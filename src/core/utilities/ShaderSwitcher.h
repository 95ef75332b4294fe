#pragma once

#include <string>

#include "engine/base/Color.h"
#include "engine/objects/Component.h"

namespace Vexly::Utilities {

/// Shows its object, and those below, with another shader and one colour, whatever others set.
class ShaderSwitcher : public Engine::Component {
public:
    std::string OriginalShaderName;
    std::string NewShaderName;
    Engine::Color MainColor = Engine::Color::White;

    void Fields(Engine::FieldVisitor& f) override;
    void OnFirstFrame() override { SwitchShader(); }
    void OnAfterFrame() override;

    void SwitchShader();
};

}  // namespace Vexly::Utilities
