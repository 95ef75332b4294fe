#pragma once

#include "core/patterns/SceneNodePool.h"
#include "flow_ui/widgets/VUIImage.h"
#include "flow_ui/widgets/VUIText.h"

namespace Vexly::UI::Utilities::Pooling {

/// Pictures for long texts, some of them made in advance.
class VUIImagePool : public Patterns::Pooling::SceneNodePool {
public:
    static constexpr const char* DefaultInstanceName = "Image";

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;

protected:
    void OnCreate(const Instance& instance) override;

private:
    std::string _instanceName = DefaultInstanceName;
    int _fillCount = 0;
    /// Seconds between two that are made in advance.
    float _fillInterval = 0.1f;
    bool _raycastTarget = false;
    bool _preserveAspect = true;
};

/// Lines for long texts, some of them made in advance.
class VUITextPool : public Patterns::Pooling::SceneNodePool {
public:
    static constexpr const char* DefaultInstanceName = "Text";

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;

    const Engine::FontData& GetFontData() const { return _fontData; }
    /// For lines that are made from now on.
    void SetFontData(Engine::FontData fontData) { _fontData = std::move(fontData); }

protected:
    void OnCreate(const Instance& instance) override;

private:
    std::string _instanceName = DefaultInstanceName;
    int _fillCount = 0;
    float _fillInterval = 0.1f;
    bool _raycastTarget = false;
    Engine::FontData _fontData;
    Engine::Color _color = Engine::Color::White;
};

}  // namespace Vexly::UI::Utilities::Pooling
