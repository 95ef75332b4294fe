#pragma once

#include "flow_ui/flow/View.h"
#include "flow_ui/styles/VUIStyle.h"
#include "flow_ui/widgets/VUICanvas.h"
#include "flow_ui/widgets/VUIEventSystem.h"

namespace Vexly::Flow {

/// A screen on a canvas. Fingers and keys reach it only while it is open and has the focus, and all of it
/// takes the colours of one style.
class VUIView : public View {
public:
    using VUIStyleResource = UI::Styles::VUIStyleResource;

    static constexpr std::string_view DefaultStyleResourcePath = "UI/Styles/DefaultStyle";
    struct FlowParameterKeys {
        static constexpr const char* Style = "STYLE";
    };

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnViewLoaded(const Engine::TablePtr& parameters) override;
    void OnViewOpened() override;
    void OnFocusGain() override;
    void OnFocusLost() override;

    /// The view's own one, or none.
    VUIStyleResource* GetStyle() const { return _style.Get(); }
    /// Gives it to everything below the view that takes a style. The view doesn't keep it.
    void SetStyle(VUIStyleResource* style);

    /// An empty T when the key is missing. Any other type, and for plain values none, is an InvalidCastError.
    template <class T>
    T GetParameterValue(std::string_view key) const {
        const Engine::Value* value = GetParameters() ? GetParameters()->Find(key) : nullptr;
        constexpr bool isPlain = std::is_arithmetic_v<T>;
        return !value || (!isPlain && value->IsNone()) ? T{} : value->Get<T>();
    }

    /// From a style, or a text that names one; else the toolkit's default.
    static VUIStyleResource* ParseStyleResource(const Engine::Value& value);

private:
    void SetUsable(bool isUsable);

    Engine::Ref<VUIStyleResource> _style;
    Engine::Ref<UI::VUICanvas> _canvas;
    Engine::Ref<UI::VUIEventSystem> _eventSystem;
};

}  // namespace Vexly::Flow
