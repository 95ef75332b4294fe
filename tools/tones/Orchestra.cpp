#include "Orchestra.h"

#include <fluidsynth.h>

#include <algorithm>
#include <memory>
#include <random>

namespace {

constexpr const char* Instruments = "/usr/share/sounds/sf3/MuseScore_General_Lite.sf3";

/// What a player does at one moment.
struct Gesture {
    std::size_t Time;  // samples
    int Player;
    int Key;
    int Strength;  // 0 lifts the finger
};

/// Everybody who plays one instrument from one place.
struct Player {
    int Program;
    double Pan;
    bool operator==(const Player&) const = default;
};

class Sampler {
public:
    Sampler() {
        fluid_settings_setnum(_settings.get(), "synth.sample-rate", Rate);
        fluid_settings_setint(_settings.get(), "synth.reverb.active", 0);
        fluid_settings_setint(_settings.get(), "synth.chorus.active", 0);
        fluid_settings_setint(_settings.get(), "synth.midi-channels", 64);
        _synth.reset(new_fluid_synth(_settings.get()));
        if (fluid_synth_sfload(_synth.get(), Instruments, 1) == FLUID_FAILED)
            throw SoundError(std::string("there are no instruments in ") + Instruments);
    }

    void Seat(int channel, const Player& player) {
        // Each tenth channel would be drums.
        fluid_synth_set_channel_type(_synth.get(), channel, CHANNEL_TYPE_MELODIC);
        fluid_synth_program_change(_synth.get(), channel, player.Program);
        fluid_synth_cc(_synth.get(), channel, 10, static_cast<int>(std::lround(64 + 63 * player.Pan)));
    }
    void Do(const Gesture& gesture) {
        if (gesture.Strength > 0)
            fluid_synth_noteon(_synth.get(), gesture.Player, gesture.Key, gesture.Strength);
        else
            fluid_synth_noteoff(_synth.get(), gesture.Player, gesture.Key);
    }
    void Listen(Moments& moments, std::size_t from, std::size_t to) {
        std::vector<float> left(to - from), right(to - from);
        fluid_synth_write_float(_synth.get(), static_cast<int>(to - from), left.data(), 0, 1, right.data(), 0,
                                1);
        for (std::size_t i = from; i < to; ++i) {
            moments[i][0] += left[i - from];
            moments[i][1] += right[i - from];
        }
    }

private:
    struct Deleter {
        void operator()(fluid_settings_t* settings) const { delete_fluid_settings(settings); }
        void operator()(fluid_synth_t* synth) const { delete_fluid_synth(synth); }
    };
    std::unique_ptr<fluid_settings_t, Deleter> _settings{new_fluid_settings()};
    std::unique_ptr<fluid_synth_t, Deleter> _synth;
};

int ToKey(double frequency) {
    return static_cast<int>(std::lround(69 + 12 * std::log2(frequency / 440)));
}

struct Plan {
    std::vector<Player> Players;
    std::vector<Gesture> Gestures;
};

/// People are never quite together, nor equally loud.
Plan PlanPlaying(const std::vector<Note>& notes) {
    constexpr double hurry = 0.012;  // seconds
    Plan plan;
    std::minstd_rand chance;
    auto waver = [&] { return static_cast<double>(chance()) / std::minstd_rand::max(); };
    for (const Note& note : notes) {
        if (!note.Sound->Program) continue;
        Player player{*note.Sound->Program, note.Pan};
        auto seat = std::ranges::find(plan.Players, player);
        int number = static_cast<int>(seat - plan.Players.begin());
        if (seat == plan.Players.end()) plan.Players.push_back(player);
        double start = note.Start + hurry * waver();
        int strength = static_cast<int>(std::lround(127 * note.Volume * (0.9 + 0.1 * waver())));
        int key = ToKey(note.Frequency);
        plan.Gestures.push_back({ToSamples(start), number, key, std::clamp(strength, 1, 127)});
        plan.Gestures.push_back({ToSamples(start + 0.95 * note.Length - hurry), number, key, 0});
    }
    std::ranges::stable_sort(plan.Gestures, {}, &Gesture::Time);
    return plan;
}

}  // namespace

void AddOrchestra(Moments& moments, const Score& score) {
    constexpr double ringing = 4;  // seconds
    Plan plan = PlanPlaying(score.Notes);
    if (plan.Gestures.empty()) return;
    Sampler sampler;
    for (std::size_t i = 0; i < plan.Players.size(); ++i) sampler.Seat(static_cast<int>(i), plan.Players[i]);
    moments.resize(std::max(moments.size(), plan.Gestures.back().Time + ToSamples(ringing)));
    std::size_t time = 0;
    for (const Gesture& gesture : plan.Gestures) {
        if (gesture.Time > time) sampler.Listen(moments, time, gesture.Time);
        time = gesture.Time;
        sampler.Do(gesture);
    }
    sampler.Listen(moments, time, moments.size());
}
