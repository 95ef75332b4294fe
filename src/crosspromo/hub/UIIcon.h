#pragma once

#include "crosspromo/hub/CachedAd.h"
#include "flow_ui/widgets/VUIButton.h"
#include "flow_ui/widgets/VUIImage.h"

namespace Vexly::VexlyNetwork::Hub {

/// Shows an app by a picture: its icon, logo or banner. Whoever taps it wants to know more.
class UIIcon : public Engine::Component {
public:
    Engine::Event<const IconMetadata&> ButtonTapped;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;

    /// Without a picture of its own it shows the app's icon, and changes nothing without any.
    void SetupIcon(IconMetadata metadata, AppPictures::Picture picture = {});
    /// Shows or hides the icon's frame with everything in it.
    void SetFrameActive(bool isActive);
    void ToggleTouch(bool isEnabled);

    /// Apps that exist only as an idea ask what the player thinks of it; all others are reported.
    void OnIconClicked();

protected:
    /// A picture that leads nowhere takes no taps.
    virtual bool LeadsSomewhere() const;
    /// In the question what the player thinks of the app.
    virtual AppPictures::Picture GetPromptPicture() const { return _metadata->IconTexture; }

private:
    void ShowName();

    Engine::Ref<UI::VUIImage> _iconImage;
    Engine::Ref<UI::VUIButton> _button;
    Engine::Ref<UI::VUIText> _appNameLine1;
    Engine::Ref<UI::VUIText> _appNameLine2;
    Engine::Ref<UI::VUIText> _singleLineAppName;
    bool _userInterestSupported = true;
    bool _splitTitle = true;
    TappableHubAsset::eType _assetType = TappableHubAsset::eType::Ico;
    std::optional<IconMetadata> _metadata;
};

/// An icon beside a wide picture of its app.
class UIBanner : public UIIcon {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void SetupBanner(IconMetadata metadata, AppPictures::Picture banner);

protected:
    bool LeadsSomewhere() const override { return true; }
    AppPictures::Picture GetPromptPicture() const override { return _banner; }

private:
    Engine::Ref<UI::VUIImage> _bannerImage;
    AppPictures::Picture _banner;
};

}  // namespace Vexly::VexlyNetwork::Hub
