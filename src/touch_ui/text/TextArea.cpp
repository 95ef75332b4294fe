/*
 * Builds a block of flowing text out of separate objects: one per line, with word meshes and
 * embedded objects below it. Build parses the text, measures and lays it out, clears the old
 * lines, places the new items and fits the collider. Word meshes are made anew each time, while
 * embedded objects are borrowed from _textObjects and moved between lines. Widths are in this
 * object's local units throughout. LocalizedTextArea changes nothing but the text it starts with.
 */
#include "touch_ui/text/TextArea.h"

#include <algorithm>

#include "core/debugging/Devevid.h"
#include "touch_ui/text/TextFitting.h"
#include "touch_ui/views/ClipShaders.h"

namespace Vexly::UI::Components::Text {

using Engine::SceneObject;
using Engine::Vector3;

void TextArea::Fields(Engine::FieldVisitor& f) {
    f("DefaultText", _defaultText);
    f("CharacterSize", _characterSize);
    f("LetterColor", _letterColor);
    f("LineHeight", _lineHeight);
    f("BoldTextOffset", _boldTextOffset);
    f("TextObjects", _textObjects);
    f("ShouldAlignCenter", _shouldAlignCenter);
    f("TextObjectOffsetY", _textObjectOffsetY);
    f("ClippingTextMeshShader", _textShader);
    f("ClippingImageShader", _imageShader);
    f("ClippingShaderTop", _clipTop);
    f("ClippingShaderBottom", _clipBottom);
    f("NormalTextObjectTemplate", _normalTemplate);
    f("BoldTextObjectTemplate", _boldTemplate);
    f("TextBounds", _textBounds);
}

void TextArea::OnCreated() {
    // It shows an author where the text will be.
    Engine::Destroy(GetObject().Get<Engine::TextMesh>());
    Build(LoadDefaultText());
}

void TextArea::SetText(const std::string& newText) {
    Build(newText);
}

void TextArea::Build(const std::string& text) {
    std::vector<FlowItem> items = ParseFlow(ParseAndReplaceText(text));
    FlowLayout layout =
        LayOutFlow(items, GetFlowStyle(), [this](const FlowItem& item) { return GetWidth(item); });
    // Comes after the layout, which still needs the embedded objects for measuring, and before new
    // lines are added to _lines.
    Clear();
    _lineCount = layout.LineCount;
    for (int i = 0; i < _lineCount; ++i) _lines.emplace_back(NewLine(i));
    for (const PlacedItem& placed : layout.Items) {
        bool isObject = placed.Item->Type == FlowItem::Kind::Object;
        (this->*(isObject ? &TextArea::PlaceObject : &TextArea::PlaceWord))(placed, *_lines[placed.Line]);
    }
    FitCollider();
}

void TextArea::Clear() {
    for (const auto& object : _textObjects) {
        // Objects that aren't on a line were not placed by the last text and keep their parent and
        // their active state.
        if (!object || std::ranges::find(_lines, object->GetParent()) == _lines.end()) continue;
        // Moved off the line before it is destroyed, so that the next text can use the object
        // again.
        object->SetParent(&GetObject());
        object->SetActive(false);
    }
    for (const auto& line : _lines) Engine::Destroy(line);
    _lines.clear();
}

SceneObject& TextArea::NewLine(int lineIndex) {
    SceneObject& line = SceneObject::Create("Line" + std::to_string(-lineIndex), &GetObject());
    line.SetLayer(GetObject().GetLayer());
    line.GetTransform().SetLocalPosition(
        {GetWidth(_textBounds->GetWorldBounds()) / -2, _lineHeight * static_cast<float>(-lineIndex), 0});
    return line;
}

FlowStyle TextArea::GetFlowStyle() {
    return {.Width = GetWidth(_textBounds->GetWorldBounds()),
            .WordSpacing = GetTextWidth(*_normalTemplate, "a a") - 2 * GetTextWidth(*_normalTemplate, "a"),
            .BoldOffset = _boldTextOffset.x,
            .LineBreakIndentation = GetLineBreakIndentation(),
            .IsCentered = _shouldAlignCenter};
}

void TextArea::PlaceWord(const PlacedItem& placed, SceneObject& line) {
    auto& mesh = Engine::Instantiate(GetTemplate(*placed.Item), &line);
    mesh.SetText(placed.Item->Word);
    mesh.GetMaterial()->SetColor(_letterColor);
    Vector3 place{placed.X, 0, 0};
    // Only y and z are added here, as the layout is given the x part as BoldOffset.
    if (placed.Item->Type == FlowItem::Kind::Bold) place += {0, _boldTextOffset.y, _boldTextOffset.z};
    mesh.GetTransform().SetLocalPosition(place);
    // GetTextWidth multiplies by the same size. If the two differed, words would overlap or drift
    // apart.
    mesh.GetTransform().SetLocalScale({_characterSize, _characterSize, _characterSize});
    Clip(mesh, _textShader);
}

void TextArea::PlaceObject(const PlacedItem& placed, SceneObject& line) {
    // There is one object per index, so a text that names it twice shows it at the later place
    // only.
    SceneObject& object = *_textObjects.at(placed.Item->ObjectIndex);
    object.SetParent(&line);
    object.SetActive(true);
    // X is the left edge of the item, while the object is placed by its middle: X 2 and width 1
    // give 2.5.
    object.GetTransform().SetLocalPosition({placed.X + GetWidth(*placed.Item) / 2, _textObjectOffsetY, 0});
    for (auto* renderer : object.GetAllBelow<Engine::Renderer>()) Clip(*renderer, _imageShader);
}

void TextArea::Clip(Engine::Renderer& renderer, const Engine::Shader* shader) const {
    // Without a shader the renderer stays as it is, and the two clip marks needn't be set. Their
    // heights are read when an item is placed, not followed afterwards.
    if (shader) ClipShaders::Clip(renderer, shader, _clipTop->GetPosition().y, _clipBottom->GetPosition().y);
}

void TextArea::FitCollider() {
    auto& collider = *Engine::Ref(GetObject().Get<Engine::BoxCollider>());
    float height = GetFlowTextHeight();
    // Puts the top edge one line height above the first line's origin: with a line height of 0.5
    // and a height of 2, the centre is at -0.5 and the box reaches from -1.5 to 0.5.
    collider.SetCenter({collider.GetCenter().x, _lineHeight - height / 2, collider.GetCenter().z});
    collider.SetSize({GetWidth(_textBounds->GetWorldBounds()), height, collider.GetSize().z});
}

Engine::TextMesh& TextArea::GetTemplate(const FlowItem& item) const {
    return item.Type == FlowItem::Kind::Bold ? *_boldTemplate : *_normalTemplate;
}

float TextArea::GetWidth(const FlowItem& item) const {
    if (item.Type != FlowItem::Kind::Object) return GetTextWidth(GetTemplate(item), item.Word);
    const SceneObject& object = *_textObjects.at(item.ObjectIndex);
    // Inactive renderers count as well, because Clear leaves the embedded objects inactive. Only
    // the first renderer found sets the width.
    return GetWidth(Engine::Ref(object.GetBelow<Engine::Renderer>(Engine::Inactive::Included))->GetBounds());
}

float TextArea::GetTextWidth(const Engine::TextMesh& mesh, std::string_view text) const {
    return LayOutText(text, mesh.GetStyle()).size.x * _characterSize;
}

float TextArea::GetWidth(const Engine::Bounds& box) const {
    // Bounds are in world units; dividing by the world scale makes them comparable with the text
    // widths and the line positions. The x scale must not be zero.
    return box.Size().x / GetTransform().GetWorldScale().x;
}

void LocalizedTextArea::Fields(Engine::FieldVisitor& f) {
    TextArea::Fields(f);
    f("LocalizedKey", _localizedKey);
}

std::string LocalizedTextArea::LoadDefaultText() {
    // The key doubles as the fallback, so an empty result or the key itself means that no text was
    // found, which is logged before the default is used.
    std::string text = LocalizedTextUtility::GetLocalizedText(_localizedKey, _localizedKey);
    if (!text.empty() && text != _localizedKey) return text;
    Debugging::Devevid::Log("TextArea", "LocalizedTextArea, LoadDefaultText: \"" + GetName() +
                                            "\", invalid key \"" + _localizedKey +
                                            "\", using default text string: \"" + GetDefaultText() + "\"");
    return GetDefaultText();
}

}  // namespace Vexly::UI::Components::Text
