#pragma once

namespace Vexly::Settings {

/// What the settings ask of advertisements. Their module registers one in CoreServices; without it there are
/// neither advertisements nor a switch for them.
class IAdvertisementSwitch {
public:
    virtual ~IAdvertisementSwitch() = default;

    /// What the player wants.
    virtual void SetAdvertisementsEnabled(bool areEnabled) = 0;
    /// Whether one is being shown now.
    virtual bool IsAttemptingToShowAd() const = 0;
    /// Whether the player may choose.
    virtual bool CanToggleAdvertisement() const = 0;
};

}  // namespace Vexly::Settings
