/*
 * Gives four preferences a row with a switch. The base class reads the state through LoadState
 * when the row is created, and from then on passes each change of the switch to SaveState. The
 * subclasses forward both calls to UserPreferences, whose setters save the value and apply it.
 */
#pragma once

#include "flow_ui/widgets/VUIToggleSwitch.h"
#include "grownup/settings/SettingsSection.h"
#include "grownup/settings/UserPreferences.h"

namespace Vexly::Settings::Views::Sections {

/// A row with a switch for one of the player's preferences.
class ToggleSwitchSection : public SettingsSection {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;

protected:
    virtual bool LoadState() const = 0;
    // Gets the switch's new value; a subclass must store it itself, as the base class keeps no
    // copy.
    virtual void SaveState(bool isOn) = 0;

private:
    Engine::Ref<UI::VUIToggleSwitch> _toggleSwitch;
};

class MusicSection : public ToggleSwitchSection {
protected:
    bool LoadState() const override { return Configurations::UserPreferences::IsMusicEnabled(); }
    // Leaves saveState at its default of true, so the choice is saved as well as heard.
    void SaveState(bool isOn) override { Configurations::UserPreferences::SetMusicEnabled(isOn); }
};

class SoundEffectsSection : public ToggleSwitchSection {
protected:
    bool LoadState() const override { return Configurations::UserPreferences::AreSoundEffectsEnabled(); }
    void SaveState(bool isOn) override { Configurations::UserPreferences::SetSoundEffectsEnabled(isOn); }
};

class VoiceoversSection : public ToggleSwitchSection {
protected:
    bool LoadState() const override { return Configurations::UserPreferences::AreVoiceoversEnabled(); }
    void SaveState(bool isOn) override { Configurations::UserPreferences::SetVoiceoversEnabled(isOn); }
};

/// Only there while the player may choose.
class AdvertisementsSection : public ToggleSwitchSection {
public:
    bool IsSectionEnabled() const override;

protected:
    bool LoadState() const override { return Configurations::UserPreferences::AreAdvertisementsEnabled(); }
    void SaveState(bool isOn) override { Configurations::UserPreferences::SetAdvertisementsEnabled(isOn); }
};

}  // namespace Vexly::Settings::Views::Sections
