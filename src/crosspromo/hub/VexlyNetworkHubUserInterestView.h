/*
 * Declares the view that puts the question and the image component that fills itself from it. The
 * two meet at PopupImageReceived: an image holds a reference to the view and subscribes while
 * enabled, and the view raises the event without knowing who listens.
 */
#pragma once

#include "crosspromo/hub/VexlyNetworkHubUserInterestService.h"
#include "flow_ui/dialogs/VUIView.h"
#include "flow_ui/widgets/VUIButton.h"
#include "flow_ui/widgets/VUIImage.h"

namespace Vexly::VexlyNetwork::Hub {

/// Shows an app that could be made. The player likes it or doesn't, is thanked, and the question goes.
class VexlyNetworkHubUserInterestView : public Flow::VUIView {
public:
    // Seconds from the thanks to the closing of the view.
    static constexpr float WAIT_TIME_TO_CLOSE = 2.5f;

    struct PopUpAsset {
        AppPictures::Picture Image;
        // May be empty, in which case SetImage leaves the material alone.
        AppPictures::Picture Mask;
        TappableHubAsset::eType Type = TappableHubAsset::eType::None;
    };
    Engine::Event<const PopUpAsset&> PopupImageReceived;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnViewLoaded(const Engine::TablePtr& parameters) override;
    void OnViewClosed() override;

private:
    void StandAboveHub();
    void Answer(bool isLiked);
    Engine::Routine ThankAndClose(bool isLiked);
    void LogResponse(const std::string& response) const;
    void Close();

    Engine::Ref<UI::VUIButton> _yesButton;
    Engine::Ref<UI::VUIButton> _noButton;
    Engine::Ref<Engine::SceneObject> _particles;
    Engine::Ref<Engine::SceneObject> _payoff;
    Engine::Ref<UI::VUIText> _payoffText;
    // Set from the parameters on each load; decides which telemetry LogResponse writes to.
    UserInterestLocation _location = UserInterestLocation::Hub;
};

/// Shows the picture when it is of this image's kind.
class UIUserInterestAsset : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void SetImage(const VexlyNetworkHubUserInterestView::PopUpAsset& asset);

    Engine::Ref<VexlyNetworkHubUserInterestView> _view;
    Engine::Ref<UI::VUIImage> _targetImage;
    // Only an asset of exactly this type changes the target.
    TappableHubAsset::eType _assetType = TappableHubAsset::eType::Ico;
};

}  // namespace Vexly::VexlyNetwork::Hub
