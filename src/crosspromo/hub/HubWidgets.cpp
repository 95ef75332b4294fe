/*
 * Small widgets for the hub's pages, each working on its own. Some fit a rectangle to its content
 * or surroundings, starting from sizes read off the scene; others change a colour or a shader
 * value frame by frame in a routine. References to scene parts may be empty, and the widget then
 * leaves its work undone.
 */
#include "crosspromo/hub/HubWidgets.h"

#include <algorithm>
#include <cmath>

#include "crosspromo/hub/LocalizedHeaderRequest.h"
#include "engine/base/Time.h"
#include "engine/culture/Unicode.h"
#include "online/downloads/ContentProvider.h"

namespace Vexly::VexlyNetwork::Hub {

namespace {

constexpr std::string_view ShineLocation = "_ShineLocation";
constexpr std::string_view ShineWidth = "_ShineWidth";

}  // namespace

void UIContentContainer::Fields(Engine::FieldVisitor& f) {
    f("m_PanelTransform", _panel);
    f("m_BlurbTransform", _blurb);
}

// Adds to the present height, so calls pile up: 100 grown twice by 20 is 140. A negative height
// shrinks the part.
void UIContentContainer::Grow(const Engine::Ref<Engine::Rectangle>& part, float height) {
    if (part) part->SetHeight(part->GetHeight() + height);
}

void UIResizeScrollRect::OnFirstFrame() {
    constexpr float bottom = -275;
    const Engine::SceneObject* parent = GetObject().GetParent();
    // Only a scroll area with at least one sibling is resized.
    if (!_scrollRect || !parent || parent->GetChildren().size() < 2) return;
    // The top edge stays where it is.
    const float share = _scrollRect->GetPivot().y;
    const Engine::Vector2 offset = _scrollRect->GetOffset();
    const Engine::Vector2 size = _scrollRect->GetExtraSize();
    // The offset is where the pivot lies, so the top is the offset plus the part of the size above
    // the pivot. With offset 0, size 400 and pivot 0.5 the top is 200 and the new height 475; the
    // offset becomes -37.5, and -37.5 + 237.5 is 200 again.
    const float height = offset.y + (1 - share) * size.y - bottom;
    _scrollRect->SetExtraSize({size.x, height});
    _scrollRect->SetOffset({offset.x, bottom + share * height});
}

// The grid asks for at least its parent's size: content of 300 in a window of 500 gives 500,
// content of 800 stays 800.
float UIIconGrid::GetPreferredSize(Engine::Axis axis) const {
    const auto* window = GetObject().GetOrAdd<Engine::Rectangle>().GetParent();
    const float room = window ? Engine::Along(window->GetSize(), axis) : 0;
    return std::max(GridLayoutGroup::GetPreferredSize(axis), room);
}

void UILocalizedAdText::Fields(Engine::FieldVisitor& f) {
    f("m_AdText", _text);
    f("m_AdTextColorFill", _backing);
}

void UILocalizedAdText::OnCreated() {
    // Read once, before any text has widened the backing, so that UpdateAdText has a fixed width
    // to start from.
    if (_backing) _widthAtRest = _backing->GetRectangle().GetWidth();
}

void UILocalizedAdText::UpdateAdText() {
    constexpr float widthOfCharacter = 6;
    if (!_text || !_backing) return;
    // Counts decoded characters, not bytes, so accented letters don't widen the backing too much.
    // Ten characters on a resting width of 40 give 100, and a shorter text later makes it narrower
    // again.
    auto characters = static_cast<float>(Engine::Unicode::Decode(_text->GetValue()).size());
    _backing->GetRectangle().SetWidth(_widthAtRest + characters * widthOfCharacter);
}

void UIImageAlpha::Fields(Engine::FieldVisitor& f) {
    f("m_TargetImage", _targetImage);
    f("m_StartAlpha", _startAlpha);
    f("m_EndAlpha", _endAlpha);
    f("m_Speed", _speed);
}

void UIImageAlpha::OnCreated() {
    if (_targetImage) _startColor = _targetImage->GetColor();
}

void UIImageAlpha::OnDisabled() {
    // A fade may have been cut off halfway, so the colour from the start is put back.
    if (_targetImage) _targetImage->SetColor(_startColor);
}

void UIImageAlpha::StartFadeIn() {
    // Two fades at once would both write the colour.
    StopRoutines();
    if (_targetImage) Start(FadeIn());
}

Engine::Routine UIImageAlpha::FadeIn() {
    Engine::Color color = _startColor;
    color.a = _startAlpha;
    // Each frame covers a share of what is left, so the fade slows down: from 0 to 1 with a share
    // of 0.25 it goes 0.25, then about 0.44. A start at or above the end leaves the colour
    // untouched.
    while (color.a < _endAlpha) {
        color.a =
            std::lerp(color.a, _endAlpha, std::clamp(std::sin(Engine::Time::Delta() / _speed), 0.0f, 1.0f));
        _targetImage->SetColor(color);
        co_await Engine::NextFrame{};
    }
}

void UIShineEffect::Fields(Engine::FieldVisitor& f) {
    f("m_Renderer", _renderer);
    f("m_ShiningTime", _shiningTime);
    f("m_ShineLocation", _shineLocation);
    f("m_ShineWidth", _shineWidth);
}

void UIShineEffect::OnCreated() {
    Engine::Shader::Add({.name = "Vexly/Shine",
                         .properties = {{"_MainTex", Engine::TextureSlot{}},
                                        {std::string(ShineLocation), 0.0f},
                                        {std::string(ShineWidth), 0.0f}},
                         .color = R"(
                             vec4 picture = texture(_MainTex, uv) * tint;
                             float distance = abs(uv.x + 0.3 * uv.y - _ShineLocation);
                             float light = 0.7 * (1.0 - smoothstep(0.0, _ShineWidth, distance));
                             return vec4(mix(picture.rgb, vec3(1.0), light), picture.a);)"});
    // The shader must have been added under this name before it is looked up. It draws a slanted
    // band that is brightest at the shine's location and fades out over the shine's width.
    auto material = std::make_shared<Engine::Material>(Engine::Shader::Find("Vexly/Shine"));
    material->SetNumber(ShineLocation, _shineLocation);
    material->SetNumber(ShineWidth, _shineWidth);
    if (_renderer) _renderer->SetSharedMaterial(std::move(material));
}

void UIShineEffect::OnFirstFrame() {
    if (_renderer) Start(Shine());
}

Engine::Routine UIShineEffect::Shine() {
    while (true) {
        co_await Engine::Seconds{3};
        for (float time = 0; time <= _shiningTime;) {
            time += Engine::Time::Delta();
            // With a shining time of 1, the light is at 0.75 after half a second. It stops at 1.5,
            // beyond the picture's far corner at 1 + 0.3, so a band no wider than 0.2 is out of
            // sight during the next pause.
            _renderer->GetMaterial()->SetNumber(ShineLocation, 1.5f * std::min(time / _shiningTime, 1.0f));
            co_await Engine::NextFrame{};
        }
    }
}

void UIMoreVexlyHeader::ToggleUI(bool isShown) {
    if (_headerImage) _headerImage->SetEnabled(isShown);
}

void UIMoreVexlyHeader::SetLocalizedHeader() {
    const std::string& address = LocalizedHeaderRequest::GetHeaderRemoteURL();
    // With no address the header keeps the picture it has.
    if (_headerImage && !address.empty())
        _headerImage->SetTexture(Downloads::Requests::ContentProvider::GetTextureForUri(address));
}

}  // namespace Vexly::VexlyNetwork::Hub
