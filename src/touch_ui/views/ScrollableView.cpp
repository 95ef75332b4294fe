/*
 * Moves a long object behind a window along one axis and hides what sticks out with clip shaders.
 * Touches go into _drag, and the distances it gives back, during a drag or while drifting in
 * OnFrame, go to MoveWithDelta, which moves the content first and then closes gaps at either end.
 * Refresh hands the window's edges to the shaders and remembers the place and content box it saw,
 * so that OnFrame can tell when they are out of date. The window is looked up in OnFirstFrame;
 * without it, OnFrame, Refresh and Snap do nothing.
 */
#include "touch_ui/views/ScrollableView.h"

#include "engine/base/Time.h"
#include "engine/text/TextMesh.h"
#include "toolkit/cameras/CameraManager.h"

namespace Vexly::UI::Components {

using Engine::Bounds;
using Engine::Shader;
using Engine::Vector3;
using enum TouchInput::TouchPhase;

void ScrollableView::Fields(Engine::FieldVisitor& f) {
    f("ScrollingObject", ScrollingObject);
    f("ButtonsToCancelOnMove", ButtonsToCancelOnMove);
    f("TouchPriority", _touchPriority);
    f("IsVertical", _isVertical);
    f("IsClipBoxToScreen", _isClipBoxToScreen);
    f("ParentRoot", _parentRoot);
    f("HandleMultiTouches", _handleMultiTouches);
    f("VerticalClipShader", _verticalClipShader);
    f("HorizontalClipShader", _horizontalClipShader);
    f("VerticalTextClipShader", _verticalTextClipShader);
    f("HoriontalTextClipShader", _horizontalTextClipShader);
}

void ScrollableView::OnFirstFrame() {
    _touch = std::make_unique<TouchInput::Components::TouchableComponent>(*this, false);
    _touch->RegisterTouchComponent(_touchPriority);
    _touch->GetTouchHandler()->HandleMultipleTouch = _handleMultiTouches;
    _window = GetObject().Get<Engine::BoxCollider>();
    // Refresh comes first because it may cut the window down to the screen, and the snap has to
    // use the edge that remains.
    Refresh();
    SnapTopOrLeft();
}

void ScrollableView::OnDestroyed() {
    Subject::OnDestroyed();
    // The touch component was built with a reference to this view, so it goes when the view does.
    _touch = nullptr;
}

void ScrollableView::OnFrame() {
    if (!_window) return;
    if (float way = _drag.Drift(Engine::Time::Delta())) MoveWithDelta(way);
    // The shaders hold world positions, so a view that has moved must pass them on again.
    if (GetTransform().GetPosition() != _lastPosition) Refresh();
    Bounds content = MeasureContent();
    if (content.min == _lastContent.min && content.max == _lastContent.max) return;
    Refresh();
    // A move by nothing still runs the gap checks: content that has become shorter is pulled back
    // to an edge, and observers hear of it.
    MoveWithDelta(0);
}

void ScrollableView::Refresh() {
    if (!_window) return;
    if (_isClipBoxToScreen) ClipBoxToScreen();
    _lastContent = MeasureContent();
    _lastPosition = GetTransform().GetPosition();
    UpdateClipingShader(*ScrollingObject, GetScrollViewTopOrLeft(), GetScrollViewBottomOrRight(),
                        Shader::Find(_isVertical ? _verticalClipShader : _horizontalClipShader),
                        Shader::Find(_isVertical ? _verticalTextClipShader : _horizontalTextClipShader));
}

Bounds ScrollableView::GetContent() const {
    return Engine::Ref(ScrollingObject->Get<Engine::BoxCollider>())->GetWorldBounds();
}

Bounds ScrollableView::MeasureContent() const {
    Vector3 place = ScrollingObject->GetTransform().GetPosition();
    Bounds content = GetContent();
    // Content from 2 to 10 placed at 5 gives -3 to 5. Dragged to 6 it spans 3 to 11 and still
    // gives -3 to 5, so a drag doesn't look like changed content in OnFrame.
    return {content.min - place, content.max - place};
}

float ScrollableView::GetEdge(const Bounds& box, bool isTopOrLeft) const {
    // Y grows upwards and x to the right, so top and right are the box's max, bottom and left its
    // min. Vertical with true and horizontal with false therefore both choose max.
    return Along(isTopOrLeft == _isVertical ? box.max : box.min);
}

bool ScrollableView::IsLongerThanWindow() const {
    return Along(GetContent().Size()) > Along(GetWindow().Size());
}

void ScrollableView::SnapTopOrLeft() {
    Snap(true);
}

void ScrollableView::SnapBottomOrRight() {
    Snap(false);
}

// Shifts the content by the distance between the two matching edges: a window top at 4 and a
// content top at 1 give a way of 3 upwards. Across the axis the content takes this view's own
// coordinate, and its depth stays. Any drift ends, or it would push against the edge again in the
// next frame.
void ScrollableView::Snap(bool toTopOrLeft) {
    if (!_window) return;
    _drag.StopDrift();
    Vector3 own = GetTransform().GetPosition();
    Engine::Transform& content = ScrollingObject->GetTransform();
    Vector3 place = content.GetPosition();
    float way = GetEdge(GetWindow(), toTopOrLeft) - GetEdge(GetContent(), toTopOrLeft);
    content.SetPosition(_isVertical ? Vector3{own.x, place.y + way, place.z}
                                    : Vector3{place.x + way, own.y, place.z});
}

void ScrollableView::MoveWithDelta(float delta) {
    Engine::Transform& content = ScrollingObject->GetTransform();
    content.SetPosition(content.GetPosition() + (_isVertical ? Vector3{0, delta} : Vector3{delta, 0}));
    // Gaps that the content leaves, counted in the direction in which it is read.
    float direction = _isVertical ? -1 : 1;
    // Both gaps are positive when window shows empty. In a vertical window from 4 down to -4, a
    // content top at 3 gives before = 1, and a content bottom at -3 gives behind = 1.
    float before = direction * (GetScrollingObjectTopOrLeft() - GetScrollViewTopOrLeft());
    float behind = direction * (GetScrollViewBottomOrRight() - GetScrollingObjectBottomOrRight());
    // Content that fits in the window always rests at its beginning, which is why this is tested
    // before the gap behind.
    if (before > 0 || !IsLongerThanWindow())
        SnapTopOrLeft();
    else if (behind > 0)
        SnapBottomOrRight();
    // Told even if a snap has just undone the move.
    Tell(Moved);
}

void ScrollableView::ClipBoxToScreen() {
    const auto& camera = *Engine::Ref(Cameras::CameraManager::GetInstance().GetGUICamera());
    float height = camera.GetOrthographicSize();
    Vector3 middle = _parentRoot ? _parentRoot->GetPosition() : Vector3{};
    Vector3 center = GetTransform().GetPosition() - middle + _window->GetCenter();
    Vector3 half = _window->GetSize() / 2;
    // How far one side sticks out, with a sign: negative past the left or lower limit, positive
    // past the right or upper one, 0 inside.
    auto getOverhang = [](float place, float reach, float limit) {
        if (place - reach < -limit) return place - reach + limit;
        return std::max(place + reach - limit, 0.0f);
    };
    Vector3 overhang{getOverhang(center.x, half.x, height * camera.GetAspect()),
                     getOverhang(center.y, half.y, height)};
    // The centre moves by half the overhang and the size shrinks by all of it, so the opposite
    // edge stays put. With centre 4, half size 3 and limit 5 the overhang is 2: the centre becomes
    // 3 and the size 4, and the box from 1 to 7 now spans 1 to 5.
    _window->SetCenter(_window->GetCenter() - overhang / 2);
    _window->SetSize(_window->GetSize() - Vector3{std::abs(overhang.x), std::abs(overhang.y)});
}

// Walks the whole tree below the parent, passing through objects that have no renderer. Text gets
// its own shader if there is one, otherwise the common one.
void ScrollableView::UpdateClipingShader(Engine::SceneObject& parent, float clipPosTopOrLeft,
                                         float clipPosBottomOrRight, const Shader* clipShader,
                                         const Shader* clipTextShader) {
    if (auto* renderer = parent.Get<Engine::Renderer>()) {
        bool isText = clipTextShader && parent.Get<Engine::TextMesh>();
        ClipShaders::Clip(*renderer, isText ? clipTextShader : clipShader, clipPosTopOrLeft,
                          clipPosBottomOrRight);
    }
    for (Engine::SceneObject* child : parent.GetChildren())
        UpdateClipingShader(*child, clipPosTopOrLeft, clipPosBottomOrRight, clipShader, clipTextShader);
}

// Content that fits in the window gives false, yet Began is told all the same.
bool ScrollableView::OnTouchBegan(const TouchInput::TouchEvent& evt) {
    _drag.Begin(Along(evt.Position));
    Tell(Began);
    return _window && IsLongerThanWindow();
}

void ScrollableView::OnTouchMoved(const TouchInput::TouchEvent& evt) {
    bool wasDragging = _drag.IsDragging();
    float way = _drag.Move(Along(evt.Position));
    // The move that turns a touch into a drag gets past this line, so its distance is dropped and
    // the buttons are cancelled just once in each drag.
    if (wasDragging) return MoveWithDelta(way);
    if (!_drag.IsDragging()) return;
    for (const auto& button : ButtonsToCancelOnMove) {
        if (button && button->IsEnabled()) button->CancelButton();
    }
}

void ScrollableView::OnTouchEnded(const TouchInput::TouchEvent&) {
    // A drift that starts here is carried on by OnFrame.
    _drag.End();
    Tell(Ended);
}

}  // namespace Vexly::UI::Components
