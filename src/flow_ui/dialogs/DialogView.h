#pragma once

#include "engine/text/TextMesh.h"
#include "flow_ui/flow/View.h"

namespace Vexly::Flow::Prompts {

/// A dialog among scene objects: shows the texts of a DialogBuilder in its text meshes, of which any may be
/// missing. Its buttons trigger actions of their own.
class DialogView : public View {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnViewLoaded(const Engine::TablePtr& parameters) override;

    /// Empty when it is missing or no text. "\n" in it becomes a line break.
    virtual std::string GetText(const Engine::TablePtr& parameters, const std::string& key);
    /// An empty text changes nothing.
    virtual void SetText(Engine::TextMesh* textMesh, const std::string& text);

private:
    using Mesh = Engine::Ref<Engine::TextMesh>;

    Mesh _title;
    Mesh _message;
    /// For a message without a title, or a title without a message.
    Mesh _singleMessage;
    Mesh _yesButton;
    Mesh _noButton;
};

}  // namespace Vexly::Flow::Prompts
