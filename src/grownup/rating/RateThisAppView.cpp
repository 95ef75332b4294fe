/*
 * Prepares the rating screen and silences the narrator while it is open. OnViewOpened() and
 * OnViewClosed() work as a pair through _voiceoversEnableOnPause, which records whether this view
 * did the pausing. The stars take their colour from a style, apart from that.
 */
#include "grownup/rating/RateThisAppView.h"

#include "localisation_audio/audio/AudioManager.h"
#include "localisation_audio/voiceovers/VoiceoverManager.h"

namespace Vexly::Ratings {

using Audio::AudioManager;

void RateThisAppPromptStars::Fields(Engine::FieldVisitor& f) {
    f("_images", _images);
}

void RateThisAppPromptStars::SetStyle(UI::Styles::VUIStyleResource* style) {
    // Without a style the images keep the colour they have.
    if (!style) return;
    for (const auto& image : _images) {
        if (image) image->CrossFadeColor(Engine::Color(style->PrimaryColor), 0);
    }
}

void RateThisAppView::Fields(Engine::FieldVisitor& f) {
    View::Fields(f);
    f("StarsContainer", StarsContainer);
    f("Message", Message);
    f("NewPosition", NewPosition);
    f("RemindLater", RemindLater);
}

void RateThisAppView::OnCreated() {
    View::OnCreated();
    // The message moves only together with the hiding of the stars; a screen without a container
    // keeps its layout.
    if (!StarsContainer) return;
    StarsContainer->SetActive(false);
    if (Message) Message->GetTransform().SetPosition(NewPosition);
}

void RateThisAppView::OnViewOpened() {
    View::OnViewOpened();
    auto* audio = AudioManager::GetInstance();
    // Stays false when voice-overs are off or there is no audio manager, and then closing resumes
    // nothing.
    _voiceoversEnableOnPause = audio && audio->IsVOEnabled();
    if (!_voiceoversEnableOnPause) return;
    audio->PauseVOSFX();
    Audio::Voiceovers::VoiceoverManager::GetInstance().Pause();
}

void RateThisAppView::OnViewClosed() {
    View::OnViewClosed();
    // Reading and clearing in one step makes a second close without an opening do nothing.
    if (!std::exchange(_voiceoversEnableOnPause, false)) return;
    if (auto* audio = AudioManager::GetInstance()) audio->ResumeVOSFX();
    Audio::Voiceovers::VoiceoverManager::GetInstance().Resume();
}

}  // namespace Vexly::Ratings
