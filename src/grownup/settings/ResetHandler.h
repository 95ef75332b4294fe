#pragma once

#include "engine/base/Event.h"

namespace Vexly::Settings::Configurations {

/// What is forgotten when a grown-up asks for it:
///     SettingsConfiguration::ResetHandler = std::make_shared<ResetHandler>(ForgetAnimals);
class ResetHandler {
public:
    explicit ResetHandler(Engine::Event<>::Function action) : Actions(std::move(action)) {}

    Engine::Event<> Actions;
    void InvokeActions() const { Actions(); }

    /// The actions run once the player agrees.
    void ShowConfirmationPrompt() const;
};

}  // namespace Vexly::Settings::Configurations
