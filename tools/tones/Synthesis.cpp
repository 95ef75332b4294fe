/*
 * Mixes a score into one stereo sound. Notes are built from decaying sines and a knock, calls come
 * from Sing, and Add places both in a shared buffer that grows as needed. Reverb follows once
 * everything is in the buffer, then the end is either folded into the start or trimmed. Scaling to
 * the wanted peak comes last, because each earlier step changes the levels.
 */
#include "Synthesis.h"

#include <algorithm>
#include <cmath>
#include <complex>
#include <numbers>
#include <random>

#include "Orchestra.h"
#include "Reverb.h"
#include "Sound.h"

namespace {

constexpr double Highest = 16000;  // hertz; nobody would miss more

/// Where a sound has fallen below what can be heard.
std::size_t GetRinging(double decay) {
    // After nine decays e^-9 is left, about 0.00012 of the level.
    return ToSamples(9 * decay);
}

/// What a sample keeps of the one before.
double GetFall(double decay) {
    // After `decay` seconds 1/e is left, about 0.37. A decay of 0.1 s spans 4800 samples, so each
    // keeps about 0.9998.
    return std::exp(-1 / (decay * Rate));
}

/// How far the phase turns in one sample, at this time of a note that may still glide to its pitch.
std::complex<double> GetTurn(const Note& note, double ratio, double time) {
    // The bend shrinks exponentially: 2 semitones with a BendTime of 0.1 are down to 0.74 after
    // 0.1 s.
    double bend = note.Sound->Bend * std::exp(-time / note.Sound->BendTime);
    return std::polar(1.0, 2 * std::numbers::pi * ratio * note.Frequency * std::exp2(bend / 12) / Rate);
}

void AddPartial(std::vector<double>& sound, const Note& note, const Partial& partial) {
    if (partial.Ratio * note.Frequency > Highest) return;
    // A struck partial dies away from its start, whatever the note's length. Any other holds its
    // level for that length and then fades by the instrument's Release.
    bool isStruck = partial.Decay > 0;
    // Strings and bars of high notes fall silent sooner.
    double decay = isStruck ? partial.Decay * std::sqrt(440 / note.Frequency) : note.Sound->Release;
    std::size_t held = isStruck ? 0 : ToSamples(note.Length);
    std::size_t end = held + GetRinging(decay);
    if (sound.size() < end) sound.resize(end);

    double fall = GetFall(decay);
    // The sine is the imaginary part of a number that turns once per sample, which spares a call
    // of sin. Starting on the real axis, it begins at zero and so without a click.
    std::complex<double> wave = partial.Level;
    std::complex<double> turn = GetTurn(note, partial.Ratio, 0);
    for (std::size_t i = 0; i < end; ++i) {
        // Only a bent note needs a new turn for each sample; this is the costly part.
        if (note.Sound->Bend != 0) turn = GetTurn(note, partial.Ratio, static_cast<double>(i) / Rate);
        sound[i] += wave.imag();
        wave *= i < held ? turn : turn * fall;
    }
}

void AddKnock(std::vector<double>& sound, const Instrument& instrument) {
    std::size_t end = GetRinging(instrument.KnockDecay);
    if (sound.size() < end) sound.resize(end);
    // The default seed gives each knock the same noise.
    std::minstd_rand chance;
    double dulled = 0;
    double level = instrument.Knock;
    double fall = GetFall(instrument.KnockDecay);
    for (std::size_t i = 0; i < end; ++i) {
        double noise = 2.0 * chance() / std::minstd_rand::max() - 1;
        // Going a fifth of the way to each new value takes the sharp highs out of the noise.
        dulled += 0.2 * (noise - dulled);
        sound[i] += level * dulled;
        level *= fall;
    }
}

struct Place {
    double Start;  // seconds
    double Volume;
    double Pan;
};

void Add(Moments& moments, const std::vector<double>& sound, Place place) {
    // The squares of the two sides add up to the same power at any place: -1 gives the left alone,
    // 0 gives both 0.71.
    double angle = (place.Pan + 1) * std::numbers::pi / 4;
    std::array sides{place.Volume * std::cos(angle), place.Volume * std::sin(angle)};
    std::size_t start = ToSamples(place.Start);
    if (moments.size() < start + sound.size()) moments.resize(start + sound.size());
    for (std::size_t i = 0; i < sound.size(); ++i) {
        for (std::size_t side = 0; side < 2; ++side) moments[start + i][side] += sides[side] * sound[i];
    }
}

std::vector<double> Play(const Note& note) {
    std::vector<double> sound;
    for (const Partial& partial : note.Sound->Partials) AddPartial(sound, note, partial);
    AddKnock(sound, *note.Sound);
    // The ramp covers partials and knock together, so it comes after both. The default 0.002 s
    // makes 96 samples.
    std::size_t attack = std::min(sound.size(), ToSamples(note.Sound->Attack));
    for (std::size_t i = 0; i < attack; ++i) sound[i] *= static_cast<double>(i) / static_cast<double>(attack);
    return sound;
}

void AddReverb(Moments& moments, const Score& score) {
    if (score.ReverbShare == 0) return;
    // Room for the tail has to be there before the loop, which steps the reverb on through the
    // added silence.
    moments.resize(moments.size() + ToSamples(score.ReverbTime));
    Reverb reverb(score.ReverbTime, Rate);
    for (auto& moment : moments) {
        auto answer = reverb.Step(moment);
        for (std::size_t side = 0; side < 2; ++side) moment[side] += score.ReverbShare * answer[side];
    }
}

/// What rings beyond the end is heard at the start, as it will be when the sound has come round.
void CloseLoop(Moments& moments, double length) {
    // With a length of 12 s, sample 576100 is added to sample 100. A tail longer than the loop
    // goes round several times, and a sound that is too short is filled up with silence.
    std::size_t count = ToSamples(length);
    for (std::size_t i = count; i < moments.size(); ++i) {
        for (std::size_t side = 0; side < 2; ++side) moments[i % count][side] += moments[i][side];
    }
    moments.resize(count);
}

double LevelOf(const std::array<double, 2>& moment) {
    return std::max(std::abs(moment[0]), std::abs(moment[1]));
}

double FindPeak(const Moments& moments) {
    double peak = 0;
    for (const auto& moment : moments) peak = std::max(peak, LevelOf(moment));
    return peak;
}

void CutSilentEnd(Moments& moments) {
    // The threshold lies 66 dB below the peak. In a wholly silent sound it is 0, which no level is
    // below, so the sound stays and Synthesize reports it.
    double silence = FindPeak(moments) / 2000;
    while (LevelOf(moments.back()) < silence) moments.pop_back();
    std::size_t fade = std::min(moments.size(), ToSamples(0.02));
    // Counts back from the last sample, which becomes exactly 0, over at most 960 samples.
    for (std::size_t i = 0; i < fade; ++i) {
        for (double& sample : moments[moments.size() - 1 - i]) sample *= static_cast<double>(i) / fade;
    }
}

}  // namespace

Sound Synthesize(const Score& score) {
    Moments moments;
    AddOrchestra(moments, score);
    for (const Note& note : score.Notes) {
        if (!note.Sound->Program) Add(moments, Play(note), {note.Start, note.Volume, note.Pan});
    }
    // Numbering the calls gives each its own seed, so that repeated calls of one throat can
    // differ.
    unsigned number = 0;
    for (const Call& call : score.Calls)
        Add(moments, Sing(*call.Animal, call.Pitch, number++), {call.Start, call.Volume, call.Pan});
    // This must precede CloseLoop, or the reverb's tail would be missing at the loop's start.
    AddReverb(moments, score);
    if (score.IsLoop)
        CloseLoop(moments, score.Length);
    else
        CutSilentEnd(moments);
    double peak = FindPeak(moments);
    if (peak == 0) throw SoundError("nothing is heard");
    Sound sound{{}, 2, Rate};
    // With a peak of 2.5 in the mix and a wanted 0.5, everything is multiplied by 0.2. Without a
    // wanted peak the loudest sample becomes 1.
    double volume = score.Peak.value_or(1) / peak;
    for (const auto& moment : moments) {
        for (double side : moment) sound.Samples.push_back(static_cast<float>(side * volume));
    }
    return sound;
}
