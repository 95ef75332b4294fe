#pragma once

#include <functional>
#include <string>

#include "engine/objects/SceneObject.h"
#include "engine/objects/Types.h"
#include "flow_ui/flow/FlowManager.h"

namespace Vexly::Flow::Prompts {

/// Asks before the back key leaves the game.
class AppQuitConfirmationDialog : public IConfirmationDialog {
public:
    void Show() override;
    /// Closes the dialog, and half a second later puts the game aside.
    static void SuspendProcessAfterDelay();
    static void SuspendProcess();
};

/// Does what needs the internet, or tells the player that there is none.
class NetworkReachabilityDialog {
public:
    using Action = std::function<void()>;

    /// Whether the internet is reachable. The second action runs when the dialog has closed.
    static bool EvaluateConnectivity(const Action& onNetworkReachable, const Action& onNetworkUnreachable);
    static bool IsNetworkReachable();
    static void ShowNetworkUnreachable(const Action& onClosed);
};

/// Lets native code show a dialog, by the name of this component's object.
class NativeListener : public Engine::Component {
public:
    /// On an object that bears the type's name.
    template <class T>
    static T& RegisterListener() {
        return Engine::SceneObject::Create(Engine::ShortTypeName(typeid(T))).Add<T>();
    }

    /// Both are keys of localised texts.
    void BuildDialogBox(const std::string& confirmationButtonText, const std::string& message);
};

}  // namespace Vexly::Flow::Prompts
