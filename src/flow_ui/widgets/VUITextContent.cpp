/*
 * Splits a content string into lines and shows each as a pooled object, either a text or the
 * picture named in a tag. New content first sends the old lines back to their pools, then adds the
 * new ones and has the layout rebuilt once at the end. Font data goes to the text pool with this
 * component's alignment put in.
 */
#include "flow_ui/widgets/VUITextContent.h"

#include <sstream>

#include "engine/culture/Unicode.h"

namespace Vexly::UI {

namespace {

/// The path in a tag like <img src="Credits/Logo"/>, whatever stands around it; none without such a tag.
std::optional<std::string> FindPicture(std::string_view line) {
    constexpr std::string_view quotes = "'\"";
    constexpr std::string_view start = "<img src=";
    // Tries the tag at each position. The loop ends when nothing would follow the start of the
    // tag, so path[0] exists.
    for (; line.size() > start.size(); line.remove_prefix(1)) {
        if (!Engine::Unicode::EqualIgnoringCase(line.substr(0, start.size()), start)) continue;
        std::string_view path = line.substr(start.size());
        // The search begins behind the opening quote. For "Logo"/> with its quotes, end is 5 and
        // the result is the 4 characters from index 1, Logo. Either kind of quote may close the
        // path.
        std::size_t end = path.find_first_of(quotes, 1);
        if (quotes.find(path[0]) == quotes.npos || end == path.npos) continue;
        // Spaces may stand before the closing />, but a further attribute makes the line plain
        // text.
        if (Engine::Unicode::Trim(path.substr(end + 1)).starts_with("/>"))
            return std::string(path.substr(1, end - 1));
    }
    return std::nullopt;
}

}  // namespace

void VUITextContent::Fields(Engine::FieldVisitor& f) {
    f("_textAlignment", _textAlignment);
    f("_fontData", _fontData);
    f("_imagePool", _imagePool);
    f("_textPool", _textPool);
}

void VUITextContent::OnCreated() {
    _canvasElementEvents = GetObject().GetOrAdd<Utilities::CanvasElementEvents>();
    // Puts the alignment in and hands the font data to the pool, although the data itself is
    // unchanged.
    SetFontData(_fontData);
}

void VUITextContent::OnEnabled() {
    _canvasElementEvents->LayoutCompleted.Add(this, &VUITextContent::OnLayoutCompleted);
}

void VUITextContent::OnDisabled() {
    if (_canvasElementEvents)
        _canvasElementEvents->LayoutCompleted.Remove(this, &VUITextContent::OnLayoutCompleted);
}

void VUITextContent::SetFontData(Engine::FontData fontData) {
    _fontData = std::move(fontData);
    // Must come before the pool gets the data, or its lines would take the caller's alignment.
    ResetFontAlignment();
    if (_textPool) _textPool->SetFontData(_fontData);
}

void VUITextContent::SetContent(const std::string& value) {
    ClearExistingContent();
    // The added line break keeps an empty last line: "a" with a line break gives "a" and an empty
    // line. An empty value gives no lines at all.
    std::istringstream lines(value.empty() ? value : value + "\n");
    for (std::string line; std::getline(lines, line);) {
        // A tag whose picture can't be loaded adds no line, and its source isn't shown as text
        // either.
        if (auto picture = FindPicture(line))
            AddChildImage(LoadSprite(*picture));
        else
            // An empty text has no height.
            AddChildText(line.empty() ? " " : std::move(line));
    }
    if (_canvasElementEvents) _canvasElementEvents->ForceRebuild();
}

void VUITextContent::ClearExistingContent() {
    using Tag = Patterns::Pooling::SceneNodePoolTag;
    // The tag picks out the pooled objects, inactive ones too; other objects below this one stay.
    for (Tag* line : GetObject().GetAllBelow<Tag>(Engine::Inactive::Included)) line->Release();
}

Engine::SceneObject* VUITextContent::AddLine(Pool* pool) {
    // Without a pool the lines of its kind are left out.
    if (!pool) return nullptr;
    Engine::SceneObject& line = *pool->Get();
    line.SetParent(&GetObject(), Engine::KeepPlace::Local);
    line.SetLayerOfTree(GetObject().GetLayer());
    return &line;
}

void VUITextContent::AddChildImage(const std::shared_ptr<Engine::Sprite>& sprite) {
    // The sprite is checked first, so no instance is taken from the pool for a picture that is
    // missing.
    Engine::SceneObject* line = sprite ? AddLine(_imagePool.Get()) : nullptr;
    if (!line) return;
    line->SetName(sprite->GetName());
    // VUIImagePool puts a VUIImage on each instance it makes, so there is one to find.
    line->Get<VUIImage>()->SetSprite(sprite);
}

void VUITextContent::AddChildText(std::string text) {
    if (Engine::SceneObject* line = AddLine(_textPool.Get())) line->Get<VUIText>()->SetValue(std::move(text));
}

std::shared_ptr<Engine::Texture> VUITextContent::LoadTexture(const std::string& filePath) {
    if (filePath.empty()) return nullptr;
    // "Credits/Logo.png" is loaded as "Credits/Logo".
    return Engine::Resources::Load<Engine::Texture>(Engine::Path(filePath).replace_extension().string());
}

std::shared_ptr<Engine::Sprite> VUITextContent::LoadSprite(const std::string& path) {
    auto texture = LoadTexture(path);
    return texture ? std::make_shared<Engine::Sprite>(texture) : nullptr;
}

}  // namespace Vexly::UI
