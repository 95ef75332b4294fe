/*
 * Plays music by name on top of MusicPlayer: a single piece, a first piece followed by another, or
 * a piece once, and lowers it for a while to make room for other sounds. Two routines run over
 * time. _backgroundMusic waits for the first of two pieces to end, and _ducking moves the volume
 * down, holds it and brings it back. Each is stopped before a new one of its kind starts, as two
 * at once would work against each other.
 */
#include "localisation_audio/audio/BackgroundMusicPlayer.h"

#include "engine/base/Errors.h"
#include "engine/base/Time.h"
#include "engine/base/Vector.h"
#include "engine/culture/Numbers.h"

namespace Vexly::Audio {

using Engine::AudioSource;

namespace {

float ParseFloat(std::string_view text) {
    auto number = Engine::Numbers::Parse<float>(text, Engine::NumberStyle::Any);
    if (!number) throw Engine::FormatError("\"" + std::string(text) + "\" is no volume");
    return *number;
}

}  // namespace

void BackgroundMusicPlayer::PlayBackgroundMusic(std::string_view name, std::string_view volumeShare) {
    PlayBackgroundMusic(name, BackgroundMusicVolume, ParseFloat(volumeShare));
}

// Does nothing if either music source holds the piece already, whether or not it sounds. A share
// scales the volume: 1 with a share of 0.25 gives 0.25, while shares of 0 or 1.5 leave it at 1.
void BackgroundMusicPlayer::PlayBackgroundMusic(std::string_view name, float volume, float volumeShare) {
    for (const Source& source : GetMusicSources()) {
        if (source->GetClip() && source->GetClip()->GetName() == name) return;
    }
    bool hasShare = volumeShare > 0 && volumeShare <= 1;
    PlayMusic(name, hasShare ? volume * volumeShare : volume);
}

// Acts only if a source holds some other piece; when both are empty nothing starts.
void BackgroundMusicPlayer::ResetBackgroundMusic(std::string_view name) {
    for (const Source& source : GetMusicSources()) {
        if (source->GetClip() && source->GetClip()->GetName() != name)
            return PlayMusic(name, BackgroundMusicVolume);
    }
}

void BackgroundMusicPlayer::PlayTwoBackgroundMusic(const std::string& once, const std::string& loop) {
    StartTwoPartMusic(once, loop, BackgroundMusicVolume, BackgroundMusicVolume);
}

void BackgroundMusicPlayer::PlayTwoBackgroundMusic(const std::string& once, const std::string& loop,
                                                   std::string_view onceVolume, std::string_view loopVolume) {
    StartTwoPartMusic(once, loop, ParseFloat(onceVolume), ParseFloat(loopVolume));
}

void BackgroundMusicPlayer::PlayTwoBackgroundMusicPercentAdjust(const std::string& once,
                                                                const std::string& loop,
                                                                std::string_view onceShare,
                                                                std::string_view loopShare) {
    auto toVolume = [](std::string_view share) {
        return share.empty() ? BackgroundMusicVolume : BackgroundMusicVolume * ParseFloat(share);
    };
    StartTwoPartMusic(once, loop, toVolume(onceShare), toVolume(loopShare));
}

void BackgroundMusicPlayer::StartTwoPartMusic(const std::string& once, const std::string& loop,
                                              float onceVolume, float loopVolume) {
    // A sequence still waiting would otherwise put its own second piece in place of the new music
    // later on.
    _backgroundMusic.Stop();
    _backgroundMusic = _owner.Start(PlayTwoPartMusic(once, loop, onceVolume, loopVolume));
}

// The names are taken by value, since the routine goes on after its caller has returned. Without
// the first piece the second isn't played either.
Engine::Routine BackgroundMusicPlayer::PlayTwoPartMusic(std::string once, std::string loop, float onceVolume,
                                                        float loopVolume) {
    Clip first = FindMusic(once);
    if (!first) co_return;
    PlayMusic(first, true, onceVolume, true);
    co_await Engine::Seconds{first->GetLength()};
    auto [source1, source2] = GetMusicSources();
    // Cross-fading may have put the piece on either source, so the one that holds a clip is looked
    // up after the wait. If there is none, or it holds the second piece already, nothing is left
    // to do.
    AudioSource& source = source1->GetClip() ? *source1 : *source2;
    if (!source.GetClip() || source.GetClip()->GetName() == loop) co_return;
    source.Stop();
    PlayMusic(loop, loopVolume);
}

void BackgroundMusicPlayer::PlayBackgroundMusicOnce(std::string_view name) {
    // Ends a waiting two-part sequence, which would replace this piece when its time came.
    _backgroundMusic.Stop();
    PlayMusic(FindMusic(name), true, BackgroundMusicVolume, true);
}

void BackgroundMusicPlayer::DuckMusic(float duckedVolume, float duckingInterval,
                                      float volumeChangePerSecond) {
    // Comes first, as it restores the volume for the piece that was ducked before. Otherwise the
    // lowered volume would be taken for the normal one below.
    CancelMusicDuckingStepper();
    _duckedPiece = GetPlayingMusicClip();
    _unduckedVolume = SettleMusicVolume();
    // The ways down and up are taken out of the interval. From 1 to 0.5 at 0.5 per second takes 1
    // second, so an interval of 5 holds the low volume for 3. With an interval of 1.5 the rest is
    // -0.5, and the holding loop is skipped.
    float transitionTime = (_unduckedVolume - duckedVolume) / volumeChangePerSecond;
    _ducking = _owner.Start(Duck(duckedVolume, transitionTime, duckingInterval - 2 * transitionTime));
}

void BackgroundMusicPlayer::CancelMusicDuckingStepper() {
    if (!_ducking.IsRunning()) return;
    _ducking.Stop();
    SetDuckedVolume(_unduckedVolume);
}

Engine::Routine BackgroundMusicPlayer::Duck(float duckedVolume, float transitionTime, float duckedTime) {
    // Read from the source rather than from _unduckedVolume: a fade-in that was cut short leaves
    // the source quieter, and the way down has to begin at what is heard.
    float presentVolume = GetPlayingMusicSource().GetVolume();
    for (float time = Engine::Time::Delta(); time < transitionTime; time += Engine::Time::Delta()) {
        SetDuckedVolume(Engine::Mix(presentVolume, duckedVolume, time / transitionTime));
        co_await Engine::NextFrame{};
    }
    // Music that is unmuted meanwhile has to be lowered again.
    for (float time = 0; time < duckedTime; time += Engine::Time::Delta()) {
        SetDuckedVolume(duckedVolume);
        co_await Engine::NextFrame{};
    }
    for (float time = Engine::Time::Delta(); time < transitionTime; time += Engine::Time::Delta()) {
        SetDuckedVolume(Engine::Mix(duckedVolume, _unduckedVolume, time / transitionTime));
        co_await Engine::NextFrame{};
    }
    // The loop ends before its share reaches 1, so the exact volume is set here.
    SetDuckedVolume(_unduckedVolume);
}

void BackgroundMusicPlayer::SetDuckedVolume(float volume) {
    // Another piece that has begun meanwhile has a volume of its own.
    if (GetPlayingMusicClip() == _duckedPiece) SetMusicVolume(volume);
}

}  // namespace Vexly::Audio
