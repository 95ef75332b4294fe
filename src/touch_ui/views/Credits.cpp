/*
 * Builds a column of text and image lines from a credits file and moves it upwards, by itself or
 * with a finger. StartCredits loads the file once, clears the old lines and stacks the first new
 * ones. OnFrame then lets a drag run out or rolls the column: Recycle swaps lines above the top
 * limit for the next infos, and End reports when no line is left. _lines runs from top to bottom,
 * and _nextInfo is the next info to get a line.
 */
#include "touch_ui/views/Credits.h"

#include "core/debugging/Devevid.h"
#include "engine/base/Time.h"
#include "engine/content/Resources.h"
#include "engine/text/TextMesh.h"

namespace Vexly::UI::Components::Text {

using Debugging::Devevid;
using Engine::SceneObject;
using Engine::Vector3;

namespace {

constexpr std::size_t MaxLines = 100;

float GetY(const Engine::Ref<SceneObject>& line) {
    return line->GetTransform().GetPosition().y;
}

void SetY(const Engine::Ref<SceneObject>& line, float y) {
    Vector3 place = line->GetTransform().GetPosition();
    line->GetTransform().SetPosition({place.x, y, place.z});
}

float GetHeight(const Engine::Ref<SceneObject>& line, const CreditsInfo& info) {
    constexpr float imageMargin = 1.2f;
    // Measures the finished line, so its text and size must be set before. An image 50 high takes
    // up 60.
    float height = line->Get<Engine::Renderer>()->GetBounds().Size().y;
    return info.TextType == CreditsTextType::Image ? height * imageMargin : height;
}

}  // namespace

void Credits::Fields(Engine::FieldVisitor& f) {
    f("FileName", _fileName);
    f("CreditsTextLineObj", _textTemplate);
    f("TopLimitTransform", _topLimit);
    f("BottomLimitTransform", _bottomLimit);
    f("TopClipLimitTransform", _topClipLimit);
    f("BottomClipLimitTransform", _bottomClipLimit);
    f("ScrollSpeed", _scrollSpeed);
    f("SectionNameTextSize", _sectionNameTextSize);
    f("HeadingTextSize", _headingTextSize);
    f("NameTextSize", _nameTextSize);
    f("CopyrightTextSize", _copyrightTextSize);
    f("TextColor", _textColor);
    f("IsAutoScroll", _isAutoScroll);
    f("IsLooping", _isLooping);
    f("ClippingTextMeshShader", _textShader);
    f("ClippingImageShader", _imageShader);
    f("ImageObjects", _imageObjects);
    f("TouchPriority", _touchPriority);
}

void Credits::OnCreated() {
    // The heights are read once, so limits that move later have no effect. Each limit needs its
    // clip limit beside it; without limits the heights stay 0.
    if (_bottomLimit) {
        _bottomY = _bottomLimit->GetPosition().y;
        _bottomClipY = _bottomClipLimit->GetPosition().y;
    }
    if (_topLimit) {
        _topY = _topLimit->GetPosition().y;
        _topClipY = _topClipLimit->GetPosition().y;
    }
}

void Credits::OnFirstFrame() {
    _touch = std::make_unique<TouchInput::Components::TouchableComponent>(*this, false);
    _touch->RegisterTouchComponent(_touchPriority);
}

void Credits::StartCredits(OnCreditsOverDelegate creditsOverCallBack) {
    LoadCredits();
    // Old lines must go before new ones are stacked. _isOn is set after this, because flushing
    // turns it off.
    FlushCredits();
    _onCreditsOver = std::move(creditsOverCallBack);
    InitCreditsComponents();
    _isOn = true;
}

void Credits::LoadCredits() {
    // Marked before loading, so a file that isn't found isn't looked for again.
    if (std::exchange(_isLoaded, true)) return;
    if (auto file = Engine::Resources::Load<Engine::TextAsset>("XML/Credits/EN/" + _fileName))
        _infos = ReadCredits(file->text);
}

void Credits::FlushCredits() {
    _isOn = false;
    for (const Line& line : _lines) Engine::Destroy(line);
    _lines.clear();
}

void Credits::InitCreditsComponents() {
    // Rolling credits enter from below, others stand at the top at once. From 0, a name 10 high
    // and then a heading 20 high put the heading at -30 and the next line at -50.
    float y = _isAutoScroll ? _bottomY : _topY;
    for (_nextInfo = 0; _nextInfo < std::min(_infos.size(), MaxLines); ++_nextInfo) {
        const CreditsInfo& info = _infos[_nextInfo];
        Line line = MakeLine(info);
        float height = GetHeight(line, info);
        // A heading stands apart from what it follows.
        if (info.TextType == CreditsTextType::Heading && !_lines.empty()) y -= height;
        SetY(line, y);
        y -= height;
        _lines.push_back(line);
    }
}

Credits::Line Credits::MakeLine(const CreditsInfo& info) {
    bool isImage = info.TextType == CreditsTextType::Image;
    // An image index outside the list throws here.
    Line line = isImage ? Line(Engine::Instantiate(*_imageObjects.at(info.ImageIndex), &GetObject()))
                        : MakeText(info);
    line->GetTransform().SetLocalPosition({});
    line->SetLayer(GetObject().GetLayer());
    ClipShaders::Clip(*Engine::Ref(line->Get<Engine::Renderer>()), isImage ? _imageShader : _textShader,
                      _topClipY, _bottomClipY);
    return line;
}

Credits::Line Credits::MakeText(const CreditsInfo& info) {
    SceneObject& line = Engine::Instantiate(*_textTemplate, &GetObject());
    auto& mesh = *Engine::Ref(line.Get<Engine::TextMesh>());
    mesh.SetCharacterSize(GetTextSize(info.TextType));
    mesh.SetText(info.Text);
    mesh.GetMaterial()->SetColor(_textColor);
    return line;
}

float Credits::GetTextSize(CreditsTextType type) const {
    switch (type) {
        case CreditsTextType::SectionTitle:
            return _sectionNameTextSize;
        case CreditsTextType::Heading:
            return _headingTextSize;
        case CreditsTextType::Copyright:
            return _copyrightTextSize;
        default:
            return _nameTextSize;
    }
}

void Credits::OnFrame() {
    // A drift goes before rolling, and also moves credits that don't scroll by themselves.
    if (_drag.IsDrifting())
        MoveWithDelta(_drag.Drift(Engine::Time::Delta()));
    else if (_isOn && _isAutoScroll && !_isHeld)
        Roll();
}

void Credits::Roll() {
    if (_lines.empty()) return End();
    Recycle();
    MoveWithDelta(_scrollSpeed * Engine::Time::Delta());
}

// At most one line goes per frame, and dragging alone removes none. While infos are left, each
// line that goes is replaced, so the count stays at MaxLines; after that it sinks until Roll finds
// nothing.
void Credits::Recycle() {
    if (GetY(_lines.front()) <= _topY) return;
    Engine::Destroy(_lines.front());
    if (_nextInfo < _infos.size()) {
        const CreditsInfo& info = _infos[_nextInfo++];
        Line line = MakeLine(info);
        // Below a last line at -200, a new one 10 high lands at -215.
        SetY(line, GetY(_lines.back()) - 1.5f * GetHeight(line, info));
        _lines.push_back(line);
    }
    _lines.pop_front();
}

void Credits::End() {
    _isOn = false;
    // Taken out first, so the field is empty while the callback runs. Credits that loop hand the
    // same callback to their next round.
    OnCreditsOverDelegate callback = std::exchange(_onCreditsOver, nullptr);
    if (callback) callback();
    if (_isLooping) StartCredits(std::move(callback));
}

void Credits::MoveWithDelta(float delta) {
    for (const Line& line : _lines) {
        Engine::Transform& transform = line->GetTransform();
        // The step counts in local units, while SetY and the limits work with world positions.
        transform.SetLocalPosition(transform.GetLocalPosition() + Vector3{0, delta});
    }
}

// Images show an empty text, since ReadLine keeps just their index. Before the first StartCredits
// there is nothing to log.
void Credits::ConsoleLog() {
    const std::string separator(47, '-');
    for (const CreditsInfo& info : _infos) {
        Devevid::Log("Credits", separator);
        Devevid::Log("Credits", "|----- Type: " + std::string(Engine::NameOf(info.TextType)));
        Devevid::Log("Credits", "|------- Text : " + info.Text);
        Devevid::Log("Credits", separator);
    }
}

bool Credits::OnTouchBegan(const TouchInput::TouchEvent& evt) {
    // Keeps OnFrame from rolling until the finger lifts; Begin stops a drift.
    _isHeld = true;
    _drag.Begin(evt.Position.y);
    return true;
}

void Credits::OnTouchMoved(const TouchInput::TouchEvent& evt) {
    MoveWithDelta(_drag.Move(evt.Position.y));
}

void Credits::OnTouchEnded(const TouchInput::TouchEvent&) {
    _isHeld = false;
    _drag.End();
}

}  // namespace Vexly::UI::Components::Text
