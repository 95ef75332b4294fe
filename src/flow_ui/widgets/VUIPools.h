/*
 * Declares a pool base with the common settings and two pools that differ in the component they
 * put on an instance. Settings are applied when an instance is made, so a later change doesn't
 * reach those that exist already.
 */
#pragma once

#include "core/patterns/SceneNodePool.h"
#include "flow_ui/widgets/VUIImage.h"
#include "flow_ui/widgets/VUIText.h"

namespace Vexly::UI::Utilities::Pooling {

/// Parts of long texts, some of them made in advance.
class VUIPool : public Patterns::Pooling::SceneNodePool {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;

protected:
    // The name is only a default: Fields offers it to content like the other settings.
    explicit VUIPool(const char* instanceName) : _instanceName(instanceName) {}
    void OnCreate(const Instance& instance) override;
    bool IsRaycastTarget() const { return _raycastTarget; }

private:
    std::string _instanceName;
    // How many instances are made in advance; none unless content asks for them.
    int _fillCount = 0;
    /// Seconds between two that are made in advance.
    float _fillInterval = 0.1f;
    // Off by default, so that lines don't catch the touches meant for what lies behind them.
    bool _raycastTarget = false;
};

class VUIImagePool : public VUIPool {
public:
    static constexpr const char* DefaultInstanceName = "Image";

    VUIImagePool() : VUIPool(DefaultInstanceName) {}
    void Fields(Engine::FieldVisitor& f) override;

protected:
    void OnCreate(const Instance& instance) override;

private:
    bool _preserveAspect = true;
};

// Gives each instance a VUIText with the font data and colour held here. VUITextContent replaces
// the font data through SetFontData before it asks for lines.
class VUITextPool : public VUIPool {
public:
    static constexpr const char* DefaultInstanceName = "Text";

    VUITextPool() : VUIPool(DefaultInstanceName) {}
    void Fields(Engine::FieldVisitor& f) override;

    const Engine::FontData& GetFontData() const { return _fontData; }
    /// For lines that are made from now on.
    void SetFontData(Engine::FontData fontData) { _fontData = std::move(fontData); }

protected:
    void OnCreate(const Instance& instance) override;

private:
    Engine::FontData _fontData;
    Engine::Color _color = Engine::Color::White;
};

}  // namespace Vexly::UI::Utilities::Pooling
