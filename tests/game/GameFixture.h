/*
 * Prepares a game for tests: registers the types of its modules, ties sound to the frames and
 * offers helpers that write voice lines and an animated narrator as files. Tests first write the
 * files they need, then play a number of seconds and question the narrator.
 */
#pragma once

#include <gmock/gmock.h>

#include "core/saving/SaveManager.h"
#include "engine/sound/Mixer.h"
#include "engine/sound/SoundFiles.h"
#include "flow_ui/flow/FlowFixture.h"
#include "game/Game.h"
#include "game/narrator/CustomVOController.h"
#include "game/sequence/GameplayManager.h"
#include "localisation_audio/LocalisationAudio.h"
#include "toolkit/Toolkit.h"
#include "touch_ui/TouchUi.h"

namespace Vexly::Gameplay {

/// A game with screens, sounds and player's files of its own.
class GameTest : public Flow::FlowTest {
protected:
    GameTest() {
        Toolkit::RegisterToolkitTypes();
        LocalisationAudio::RegisterLocalisationAudioTypes();
        TouchUi::RegisterTouchUiTypes();
        RegisterGameTypes();
        Engine::Mixer::FollowFrames();
        // The manager may be left over from an earlier test and would bring its state along.
        // Without an instance there is nothing to clear.
        if (!GameplayManager::IsInstanceNull()) GameplayManager::GetInstance().Clear();
    }
    ~GameTest() override { Engine::Mixer::Close(); }

    /// A line that the narrator can say, of so many seconds.
    static void Ship(const std::string& line, float seconds) {
        Engine::Path file = Engine::Resources::GetRoot() / ("Audio/VO/" + line + ".wav");
        std::filesystem::create_directories(file.parent_path());
        // Mono samples, with a fraction cut off. A line of 0.5 seconds gets half of Rate.
        int samples = static_cast<int>(seconds * Engine::Mixer::Rate);
        Engine::WriteWavFile(file, Engine::AudioClip(line, samples, 1, Engine::Mixer::Rate));
    }
    /// One who can be touched. The clips take so long as their names say.
    void GiveNarratorAFigure() {
        std::string clips;
        // The seconds are strings because they are pasted into the JSON as they are. The names are
        // collected at the same time for the clip list of the figure.
        for (const auto& [name, seconds] : {std::pair{"Idle", "1"},
                                            {"Start_talking", "0.2"},
                                            {"Talking_Cycle", "1"},
                                            {"Talking_end", "0.2"}}) {
            Write(std::string("Clips/") + name + ".json",
                  std::string(R"({"type": "AnimationClip", "length": )") + seconds + "}");
            clips += std::string(clips.empty() ? "" : ", ") + "\"Clips/" + name + "\"";
        }
        Write("Figure.json",
              R"({"name": "Figure", "components": [{"type": "NarratorButton",
                  "m_IdleAnimation": "Clips/Idle", "m_OnTapAnimation": "Clips/Start_talking"},
                  {"type": "ClipPlayer", "clips": [)" +
                  clips + "]}]}");
        Write("Prefabs/VOController/VOAnimation.json", R"({"name": "VOAnimation", "components": [
            {"type": "CustomVOAnimation", "m_AssetAnimationObjectTemplate": "Figure",
             "m_DisplayedAnchor": "#VOAnimation/Shown", "m_HiddenAnchor": "#VOAnimation/Hidden"}],
            "children": [{"name": "Shown"}, {"name": "Hidden", "transform": {"position": [0, -500, 0]}}]})");
        // Comes last, when the clips, the figure and the prefab that refers to it have all been
        // written.
        VOController::Initialize<CustomVOController>();
    }
    // Sixty frames make a second. The half rounds to the nearest frame, so 0.33 seconds, 19.8
    // frames, play 20 and not 19.
    static void PlaySeconds(float seconds) { Play(static_cast<int>(seconds * 60 + 0.5f)); }
    static VOController& Narrator() { return VOController::GetInstance(); }
};

}  // namespace Vexly::Gameplay
