#pragma once

#include "engine/physics/BoxCollider.h"
#include "engine/text/TextMesh.h"
#include "touch_ui/text/TextFitting.h"

namespace Vexly::UI::Components::Text {

/// Keeps the text of the text mesh beside it inside the box collider beside it: in one line or several, and
/// as small as need be. Without a collider the text stays as it comes.
class BoundedText : public Engine::Component {
public:
    /// Breaks the text into lines.
    bool IsMultiline = false;
    float CharacterSizeMin = 0.02f;
    /// The text has been laid out anew.
    Engine::Event<> OnTextRefreshed;

    void Fields(Engine::FieldVisitor& f) override;
    void OnFirstFrame() override { Initialize(); }
    void OnAfterFrame() override;

    /// Happens before its first use.
    void Initialize();
    virtual void UpdateText(const std::string& text);
    /// For subclasses that put something into their texts.
    virtual std::string ParseAndReplaceText(std::string text) { return text; }
    /// As it was laid out last.
    const std::string& GetCurrentText() const { return _currentText; }
    void SetTextColor(Engine::Color newTextColor, bool useMaterialColor);

    /// The size that each new text begins with.
    float GetDefaultCharacterSize() const { return _defaultCharacterSize; }
    void SetDefaultCharacterSize(float size) { _defaultCharacterSize = size; }
    /// Fits the same text again, from the default size on.
    void ForceRefresh();

private:
    void BeginAnew(const std::string& text);
    void Fit(const TextBox& box);
    TextBox GetBox(const Engine::BoxCollider& collider) const;

    /// By which a text of several lines shrinks until it fits.
    float _multilineCharacterSizeStep = 0.5f;
    Engine::Color _textColor = Engine::Color::Black;
    bool _ignoreTextColor = false;

    Engine::Ref<Engine::TextMesh> _textMesh;
    float _defaultCharacterSize = 0;
    /// Before it was broken into lines.
    std::string _givenText;
    std::string _currentText;
    bool _isInitialized = false;
};

/// Shows the player's text of a key. Texts are looked up when it is created and when RefreshText is called;
/// with a LocalizedFontText beside it, that is whenever the language changes.
class LocalizedText : public BoundedText {
public:
    /// For keys without a text.
    std::string DefaultText;
    std::string LocalizedKey;

    void Fields(Engine::FieldVisitor& f) override;
    void OnFirstFrame() override;

    virtual void SetKey(const std::string& key);
    virtual void RefreshText();
};

/// Writes a value into a text mesh.
class DataInfoTextView : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override { f("TextMesh", _textMesh); }

    virtual void UpdateView(int data) { Show(FormatData(data)); }
    virtual void UpdateView(const std::string& data) { Show(FormatData(data)); }
    virtual void UpdateView(float data) { Show(FormatData(data)); }

protected:
    virtual std::string FormatData(int data);
    virtual std::string FormatData(const std::string& data) { return data; }
    virtual std::string FormatData(float data);

private:
    void Show(std::string text) { _textMesh->SetText(std::move(text)); }

    Engine::Ref<Engine::TextMesh> _textMesh;
};

}  // namespace Vexly::UI::Components::Text
