#pragma once

#include <deque>
#include <memory>

#include "toolkit/touch/TouchableComponent.h"
#include "touch_ui/views/ClipShaders.h"
#include "touch_ui/views/CreditsFile.h"
#include "touch_ui/views/DragDrift.h"

namespace Vexly::UI::Components::Text {

using OnCreditsOverDelegate = std::function<void()>;

/// Credits that rise through a band of the screen. A finger stops and drags them. At most a hundred lines
/// exist at once.
class Credits : public Engine::Component, public TouchInput::ITouchable {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFirstFrame() override;
    void OnFrame() override;
    void OnDestroyed() override { _touch = nullptr; }

    /// Begins with the first line. When the last one has left, the callback is called, and credits that loop
    /// begin again.
    void StartCredits(OnCreditsOverDelegate creditsOverCallBack);
    void FlushCredits();
    void MoveWithDelta(float delta);
    void ConsoleLog();

    bool OnTouchBegan(const TouchInput::TouchEvent& evt) override;
    void OnTouchMoved(const TouchInput::TouchEvent& evt) override;
    void OnTouchEnded(const TouchInput::TouchEvent& evt) override;

private:
    using Line = Engine::Ref<Engine::SceneObject>;

    void LoadCredits();
    void InitCreditsComponents();
    Line MakeLine(const CreditsInfo& info);
    Line MakeText(const CreditsInfo& info);
    float GetTextSize(CreditsTextType type) const;
    void Roll();
    void Recycle();
    void End();

    std::string _fileName;
    Line _textTemplate;
    std::vector<Line> _imageObjects;
    /// Lines are gone above the first, and come in from the second on.
    Engine::Ref<Engine::Transform> _topLimit;
    Engine::Ref<Engine::Transform> _bottomLimit;
    Engine::Ref<Engine::Transform> _topClipLimit;
    Engine::Ref<Engine::Transform> _bottomClipLimit;
    float _scrollSpeed = 50;
    float _sectionNameTextSize = 10;
    float _headingTextSize = 10;
    float _nameTextSize = 10;
    float _copyrightTextSize = 10;
    Engine::Color _textColor = Engine::Color::White;
    /// Else only a finger moves them.
    bool _isAutoScroll = false;
    bool _isLooping = false;
    const Engine::Shader* _textShader = nullptr;
    const Engine::Shader* _imageShader = nullptr;
    TouchInput::TouchPriority _touchPriority = TouchInput::TouchPriority::Interface6;

    std::vector<CreditsInfo> _infos;
    bool _isLoaded = false;
    std::size_t _nextInfo = 0;
    /// From the top.
    std::deque<Line> _lines;
    float _topY = 0;
    float _bottomY = 0;
    float _topClipY = 0;
    float _bottomClipY = 0;
    OnCreditsOverDelegate _onCreditsOver;
    /// From the start until the last line has left.
    bool _isOn = false;
    std::unique_ptr<TouchInput::Components::TouchableComponent> _touch;
    bool _isHeld = false;
    DragDrift _drag;
};

}  // namespace Vexly::UI::Components::Text
