/*
 * Copies the texts of a dialog's parameters into text meshes, with the parsing and the
 * localisation flag shared with DialogPromptView. OnCreated blanks the meshes, and OnViewLoaded
 * then fills those that have a text. Since SetText ignores empty texts, a mesh without one keeps
 * what OnCreated left in it.
 */
#include "flow_ui/dialogs/DialogView.h"

#include "flow_ui/dialogs/DialogPromptView.h"

namespace Vexly::Flow::Prompts {

using Engine::TablePtr;
using Texts = DialogParameters::Text;

void DialogView::Fields(Engine::FieldVisitor& f) {
    View::Fields(f);
    f("Title", _title);
    f("Message", _message);
    f("SingleMessage", _singleMessage);
    f("YesButton", _yesButton);
    f("NoButton", _noButton);
}

void DialogView::OnCreated() {
    View::OnCreated();
    for (const Mesh& mesh : {_title, _message, _singleMessage, _yesButton, _noButton}) {
        if (mesh) mesh->SetText("");
    }
}

void DialogView::OnViewLoaded(const TablePtr& parameters) {
    View::OnViewLoaded(parameters);
    bool isLocalized = DialogPromptView::IsLocalized(parameters);
    auto read = [&](const char* key) {
        std::string text = GetText(parameters, key);
        // An empty text is returned before the lookup, so the test for a lone title or message
        // below still sees it as empty.
        return isLocalized && !text.empty() ? UI::VUIText::GetLocalizedText(text, text) : text;
    };
    std::string title = read(Texts::Title);
    std::string message = read(Texts::Message);
    // True when exactly one of the two is empty, so joining them gives the other: title "Hello"
    // with no message shows "Hello" in the single mesh. With both or neither, each goes to its own
    // mesh.
    if (title.empty() != message.empty()) {
        SetText(_singleMessage.Get(), title + message);
    } else {
        SetText(_title.Get(), title);
        SetText(_message.Get(), message);
    }
    SetText(_yesButton.Get(), read(Texts::ConfirmButton));
    SetText(_noButton.Get(), read(Texts::CancelButton));
}

std::string DialogView::GetText(const TablePtr& parameters, const std::string& key) {
    return DialogPromptView::GetFlowParameterText(parameters, key);
}

void DialogView::SetText(Engine::TextMesh* textMesh, const std::string& text) {
    if (textMesh && !text.empty()) textMesh->SetText(text);
}

}  // namespace Vexly::Flow::Prompts
