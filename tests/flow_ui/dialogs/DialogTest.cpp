/*
 * Shows dialogs over a flow of one view and follows them from the builder to the pressed button,
 * the called handlers and the closed view. The fixture copies the dialog's content into the test's
 * folder, writes plain views A, B and C, and launches a graph in which P is the dialog. Opening
 * and closing take time, so the helpers play on before a test looks at the result. The open views
 * are then read as a string of keys, "AP" being the dialog together with A.
 */
#include "core/networking/VexlyInternetReachability.h"
#include "engine/canvas/CanvasUpdates.h"
#include "engine/device/Application.h"
#include "engine/device/DeviceInfo.h"
#include "flow_ui/dialogs/DialogPromptView.h"
#include "flow_ui/dialogs/DialogView.h"
#include "flow_ui/dialogs/SystemDialogs.h"
#include "flow_ui/flow/FlowFixture.h"
#include "toolkit/Toolkit.h"

namespace Vexly::Flow::Prompts {

using Engine::Value;

/// A flow of one view, over which the program's own dialog is shown.
class DialogTest : public FlowTest {
protected:
    DialogTest() {
        Engine::RegisterCanvas();
        Toolkit::RegisterToolkitTypes();
        // The resources are read from the test's own folder, so the real files are copied there
        // first. A file that the dialog comes to need has to be added to this list.
        for (const char* file :
             {"Scenes/DialogPrompt", "Prefabs/Canvas/Dialog", "Prefabs/Canvas/DialogBody",
              "Prefabs/Canvas/Button", "Prefabs/Canvas/CloseButton", "Prefabs/Canvas/Events",
              "Prefabs/Canvas/SelectionMark", "UI/VUIStyle", "UI/Styles/DefaultStyle",
              "Prefabs/Cameras/GUICamera", "Prefabs/Cameras/MainCamera"}) {
            std::string name = std::string(file) + ".json";
            Write(name, Engine::Files::ReadText("content/" + name));
        }
        WriteView("A");
        WriteView("B");
        WriteView("C");
        // GO_TO_B opens a popup and leaves A where it is, while GO_TO_C replaces what was open.
        // CLOSE names no view and is also what P does by default.
        Launch(R"(<action key="CLOSE"/>
                  <action key="GO_TO_B" view="B" popup="true"/>
                  <action key="GO_TO_C" view="C"/>
                  <action key="GO_TO_DIALOG_PROMPT" view="P" popup="true" overlay="false"/>
                  <view key="A" name="A"/><view key="B" name="B"/><view key="C" name="C"/>
                  <view key="P" name="DialogPrompt" defaultAction="CLOSE"/>)");
    }

    // The cast is to a reference, so it throws std::bad_cast if another kind of view is on top.
    // When the new dialog has to wait, the view returned is the one that already shows an earlier
    // dialog.
    DialogPromptView& Show(DialogBuilder& dialog) {
        dialog.ShowDialog();
        Play(10);
        return dynamic_cast<DialogPromptView&>(*FlowManager::GetInstance().GetCurrentView());
    }
    // Inactive objects are searched too, because tests ask about buttons that are hidden. Objects
    // outside a scene are passed over, and the first match is taken if a name occurs twice.
    static Engine::SceneObject& Find(std::string_view name) {
        for (auto* rectangle : Engine::FindComponents<Engine::Rectangle>(Engine::Inactive::Included)) {
            if (rectangle->GetObject().GetScene() && rectangle->GetName() == name)
                return rectangle->GetObject();
        }
        throw Engine::Error("there is no " + std::string(name));
    }
    // Calls the button's submit handler directly, with no touch on the screen, and plays on so
    // that a closing dialog can finish.
    static void Press(std::string_view name) {
        Find(name).Get<UI::VUIButton>()->OnSubmit();
        Play(10);
    }
    static std::string TextOf(std::string_view name) {
        return Find(name).GetBelow<UI::VUIText>(Engine::Inactive::Included)->GetValue();
    }
};

TEST_F(DialogTest, ItsButtonsOnlyCallTheirHandlers) {
    std::string heard;
    DialogBuilder dialog;
    // In a raw string this is a backslash and an n, two characters. The dialog has to turn them
    // into a real line break, as the check of the message shows.
    dialog.MessageText = R"(One\nTwo)";
    dialog.ConfirmButtonText = "Yes";
    dialog.AddButton("More", [&] { heard += "more "; });
    // The same text a second time gives no second handler: the press below adds "more " once and
    // nothing from here.
    dialog.AddButton("More", [&] { heard += "never "; });
    dialog.Confirmed.Add([&] { heard += "confirmed "; });
    dialog.Closed.Add([&] { heard += "closed "; });
    Show(dialog);
    // The dialog is already on the screen, yet this handler is still called, after the one added
    // earlier.
    dialog.Confirmed.Add([&] { heard += "late "; });
    EXPECT_EQ(TextOf("Message"), "One\nTwo");
    EXPECT_EQ(TextOf("MoreButton"), "More");
    EXPECT_FALSE(Find("CancelButton").IsActive());
    EXPECT_FALSE(Find("TitleBox").IsActive());
    Press("MoreButton");
    Press("ConfirmButton");
    EXPECT_EQ(heard, "more confirmed late ");
    // Neither of the two presses closed the dialog. That takes the close button, and Closed is
    // heard then and not before.
    EXPECT_EQ(GetOpenViews(), "AP");
    Press("CloseButton");
    EXPECT_EQ(heard, "more confirmed late closed ");
    EXPECT_EQ(GetOpenViews(), "A");
}

TEST_F(DialogTest, ExtraParametersAreStronger) {
    DialogBuilder dialog;
    dialog.TitleText = "Weak";
    // A parameter set by hand under the same key wins over the builder's own field.
    dialog.FlowParameters->Set("TITLE", "Strong");
    Show(dialog);
    EXPECT_EQ(TextOf("Title"), "Strong");
    // No button text was given, so the whole row of buttons is hidden.
    EXPECT_FALSE(Find("Buttons").IsActive());
}

TEST_F(DialogTest, ItTellsWhenTheConnectionIsLost) {
    auto& network = Networking::VexlyInternetReachability::GetInstance();
    DialogBuilder dialog;
    dialog.IsInternetEnabled = true;
    dialog.MessageText = "Buy it?";
    dialog.ConfirmButtonText = "Buy";
    Show(dialog);
    // The event is raised by hand, so the test doesn't depend on the machine's real connection.
    network.ReachabilityChanged(false);
    EXPECT_NE(TextOf("Message"), "Buy it?");
    // The notice is put before the question with an empty line between them. The question itself
    // has to survive, since it must stand alone again once the connection is back.
    EXPECT_TRUE(TextOf("Message").ends_with("\n\nBuy it?"));
    EXPECT_FALSE(Find("ConfirmButton").Get<UI::VUIButton>()->GetInteractable());
    network.ReachabilityChanged(true);
    EXPECT_EQ(TextOf("Message"), "Buy it?");
    EXPECT_TRUE(Find("ConfirmButton").Get<UI::VUIButton>()->GetInteractable());
}

TEST_F(DialogTest, OnlyTheViewOnTopTakesFingersAndKeys) {
    DialogBuilder dialog;
    dialog.MessageText = "First";
    Show(dialog);
    // Fetched while the dialog is on top and kept, so that the same canvas can be asked again when
    // B covers it.
    auto& canvas = *Find("Canvas").Get<UI::VUICanvas>();
    EXPECT_TRUE(canvas.IsTouchable());
    EXPECT_TRUE(Engine::EventSystem::GetCurrent());
    FlowManager::GetInstance().TriggerAction("GO_TO_B");
    Play(10);
    EXPECT_FALSE(canvas.IsTouchable());
    EXPECT_FALSE(Engine::EventSystem::GetCurrent());
    // Uncovered after another view, the question is out of date.
    Go("CLOSE");
    Play(20);
    EXPECT_EQ(GetOpenViews(), "A");

    // The same builder and the same way through B and back, but now the dialog is still open at
    // the end.
    dialog.StaysWhenUncovered = true;
    Show(dialog);
    Go("GO_TO_B");
    Go("CLOSE");
    Play(20);
    EXPECT_EQ(GetOpenViews(), "AP");
}

TEST_F(DialogTest, WhereNoneCanOpenNobodyWaitsForIt) {
    int closings = 0;
    DialogBuilder dialog;
    dialog.FlowAction = "GO_NOWHERE";
    dialog.Closed.Add([&] { ++closings; });
    dialog.ShowDialog();
    // The graph has no such action, so Closed is called before ShowDialog returns. Code that goes
    // on when the dialog closes would otherwise wait forever.
    EXPECT_EQ(closings, 1);
}

TEST_F(DialogTest, OneWaitsForTheOther) {
    std::string heard;
    std::vector<std::unique_ptr<DialogBuilder>> dialogs;
    for (const char* name : {"first ", "second ", "third "}) {
        // The pointers keep each builder at its address while the vector grows, and alive until
        // the end of the test.
        DialogBuilder& dialog = *dialogs.emplace_back(std::make_unique<DialogBuilder>());
        dialog.MessageText = name;
        // The name is captured by value because the loop variable is gone by the time the dialog
        // closes.
        dialog.Closed.Add([&heard, name] { heard += name; });
        Show(dialog);
    }
    // Three dialogs were asked for, but the first is still shown and the others wait for their
    // turn in order.
    EXPECT_EQ(TextOf("Message"), "first ");
    for (const char* next : {"second ", "third "}) {
        Press("CloseButton");
        Play(10);
        EXPECT_EQ(TextOf("Message"), next);
    }
    Press("CloseButton");
    EXPECT_EQ(heard, "first second third ");
    EXPECT_EQ(GetOpenViews(), "A");
}

TEST_F(DialogTest, OneThatWaitsGoesWithItsScreen) {
    DialogBuilder dialog;
    Show(dialog);
    // The second request waits behind the first. Going to C has to drop both, or P would open
    // again over C.
    Show(dialog);
    Go("GO_TO_C");
    Play(20);
    EXPECT_EQ(GetOpenViews(), "C");
}

TEST_F(DialogTest, OneWaitsForTheOtherThatIsCovered) {
    for (bool stays : {false, true}) {
        DialogBuilder first;
        first.MessageText = "first";
        first.StaysWhenUncovered = stays;
        Show(first);
        FlowManager::GetInstance().TriggerAction("GO_TO_B");
        Play(10);
        DialogBuilder second;
        second.MessageText = "second";
        Show(second);
        // Asking for the second dialog brings a dialog back on top of B. If the first stays when
        // uncovered, it is shown again and must be closed before the second gets its turn;
        // otherwise the second follows without a press. Either way A alone is left, so B is gone
        // as well.
        if (stays) {
            EXPECT_EQ(TextOf("Message"), "first");
            Press("CloseButton");
        }
        Play(10);
        EXPECT_EQ(TextOf("Message"), "second");
        Press("CloseButton");
        EXPECT_EQ(GetOpenViews(), "A");
    }
}

TEST_F(DialogTest, ALongMessageShrinksAndThenScrolls) {
    for (int words : {60, 600}) {
        DialogBuilder dialog;
        dialog.ConfirmButtonText = "Yes";
        for (int i = 0; i < words; ++i) dialog.MessageText += "elephant ";
        Show(dialog);
        auto& canvas = *Find("Canvas").Get<Engine::Rectangle>();
        Engine::Bounds button = Find("ConfirmButton").Get<Engine::Rectangle>()->GetWorldBounds();
        // The button's lower edge has to stay above the bottom of the canvas, however long the
        // message is.
        EXPECT_GT(button.min.y, canvas.GetWorldBounds().min.y) << words;
        float window = Find("Window").Get<Engine::Rectangle>()->GetHeight();
        float message = Find("Message").Get<Engine::Rectangle>()->GetHeight();
        // Compares in both directions: 60 words must fit into the window after shrinking, and 600
        // must be higher than it, which leaves the rest to scrolling.
        EXPECT_EQ(message > window, words == 600) << message << " in " << window;
        Press("CloseButton");
    }
}

TEST_F(DialogTest, LeavingTheGameWaitsForTheDialogToClose) {
    int times = 0;
    // The handler refers to a local counter and the event outlives the test, so it is removed at
    // the end.
    auto id = Engine::Application::WentToBackground.Add([&] { ++times; });
    AppQuitConfirmationDialog().Show();
    Play(10);
    Press("CancelButton");
    Play(40);
    EXPECT_EQ(times, 0);
    AppQuitConfirmationDialog().Show();
    Play(10);
    Press("ConfirmButton");
    EXPECT_EQ(GetOpenViews(), "A");
    // The dialog has closed, but the game hasn't left yet. That follows while more time is played,
    // and exactly once.
    EXPECT_EQ(times, 0);
    Play(40);
    EXPECT_EQ(times, 1);
    Engine::Application::WentToBackground.Remove(id);
}

TEST_F(DialogTest, WhatNeedsTheInternetIsDoneOrExplained) {
    // The network state is shared by the whole process, so the test sets it at the start and puts
    // it back to Lan at the end.
    Engine::DeviceInfo::SetNetwork(Engine::NetworkState::Lan);
    std::string heard;
    auto evaluate = [&] {
        return NetworkReachabilityDialog::EvaluateConnectivity([&] { heard += "done "; },
                                                               [&] { heard += "explained "; });
    };
    EXPECT_TRUE(evaluate());
    Engine::DeviceInfo::SetNetwork(Engine::NetworkState::None);
    Play(2);
    EXPECT_FALSE(evaluate());
    Play(10);
    EXPECT_EQ(GetOpenViews(), "AP");
    // Without a connection the first handler isn't called, and the second waits until the
    // explanation is confirmed.
    EXPECT_EQ(heard, "done ");
    Press("ConfirmButton");
    EXPECT_EQ(GetOpenViews(), "A");
    EXPECT_EQ(heard, "done explained ");
    Engine::DeviceInfo::SetNetwork(Engine::NetworkState::Lan);
}

TEST_F(DialogTest, OlderDialogsShowOneTextInTheMiddle) {
    Write("Dialog.json", R"({"name": "Dialog",
        "components": [{"type": "DialogView", "Title": "#Title", "Message": "#Message", "SingleMessage": "#Single"}],
        "children": [{"name": "Title", "components": [{"type": "TextMesh"}]},
                     {"name": "Message", "components": [{"type": "TextMesh"}]},
                     {"name": "Single", "components": [{"type": "TextMesh"}]}]})");
    struct Row {
        const char* title;
        const char* message;
        std::string shown;
    };
    // The texts are joined as title, message and single, each followed by a bar. A lone title
    // gives "||Hello|" because it moves to the single text, while both together give
    // "Hello|World||" and leave the single one empty.
    for (auto [title, message, shown] :
         {Row{"Hello", "", "||Hello|"}, {"", "World", "||World|"}, {"Hello", "World", "Hello|World||"}}) {
        auto& view = Engine::Instantiate(*Engine::Resources::Load<DialogView>("Dialog"));
        // The last parameter is a number and this dialog has no buttons. It has to load all the
        // same.
        view.OnViewLoaded(Engine::MakeTable({{"TITLE", title}, {"MESSAGE", message}, {"YES_BUTTON", 7}}));
        std::string texts;
        for (const char* name : {"Title", "Message", "Single"})
            texts += view.GetObject().FindChild(name)->Get<Engine::TextMesh>()->GetText() + "|";
        EXPECT_EQ(texts, shown) << title << message;
    }
}

}  // namespace Vexly::Flow::Prompts
