/*
 * Synthesizes an animal's call sample by sample. Path glides between the throat's moments, and
 * Flutter bends the pitch and volume that result. Cords makes the buzz, noise is mixed in as
 * breath, and the resonances shape the sum. All of them carry state from one sample to the next,
 * so a Singer must be asked for its samples in order, from 0.
 */
#include "Throat.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <random>

#include "Sound.h"

namespace {

constexpr double Turn = 2 * std::numbers::pi;

/// Noise from -1 to 1.
class Chance {
public:
    explicit Chance(unsigned seed = 1) : _random(seed) {}

    double Next() { return 2.0 * _random() / std::minstd_rand::max() - 1; }

private:
    std::minstd_rand _random;
};

/// Goes from moment to moment of a call.
class Path {
public:
    explicit Path(const std::vector<ThroatMoment>& moments) : _moments(moments) {}

    // Needs at least two moments and times that don't go back, since _next only moves forward.
    // Beyond either end the nearest moment holds. Pitches must be above 0, as they glide by ratio:
    // halfway from 200 to 800 hertz is 400, not 500.
    ThroatMoment At(double time) {
        while (_next + 1 < _moments.size() && _moments[_next].Time <= time) ++_next;
        const ThroatMoment& from = _moments[_next - 1];
        const ThroatMoment& to = _moments[_next];
        double share = std::clamp((time - from.Time) / (to.Time - from.Time), 0.0, 1.0);
        auto glide = [&](double ThroatMoment::*value) { return std::lerp(from.*value, to.*value, share); };
        // Pitches glide as ears hear them.
        return {time,
                from.Pitch * std::pow(to.Pitch / from.Pitch, share),
                glide(&ThroatMoment::Volume),
                glide(&ThroatMoment::Edge),
                glide(&ThroatMoment::Breath),
                glide(&ThroatMoment::Rough),
                glide(&ThroatMoment::Mouth)};
    }

private:
    // A reference, so the throat must outlive the path.
    const std::vector<ThroatMoment>& _moments;
    std::size_t _next = 1;
};

/// A growl's beats, none quite like the last.
class Flutter {
public:
    explicit Flutter(double rate) : _rate(rate) {}

    /// From -1 to 1.
    double Next() {
        // The pace changes only where a beat ends, which keeps the sine free of jumps. At a rate
        // of 25, beats come at 18.75 to 31.25 a second.
        _phase += _pace * _rate / Rate;
        if (_phase >= 1) {
            _phase -= 1;
            _pace = 1 + 0.25 * _chance.Next();
        }
        return std::sin(Turn * _phase);
    }

private:
    double _rate;
    double _phase = 0;
    double _pace = 1;
    Chance _chance;
};

/// The vocal cords: overtones that each have `edge` times the strength of the one below.
class Cords {
public:
    explicit Cords(unsigned seed) : _swings(seed) {}

    double Next(double pitch, double edge, double jitter) {
        // No cords swing quite evenly.
        _drift += 0.0005 * (_chance.Next() - _drift);
        _phase += _pace * pitch * (1 + 0.8 * _drift) / Rate;
        if (_phase >= 1) BeginSwing(jitter);
        double angle = Turn * _phase;
        // At an edge of 1 the divisor below would reach 0 when the angle does.
        edge = std::clamp(edge, 0.0, 0.999);
        // This is the closed sum of sin(angle) + edge * sin(2 * angle) + edge² * sin(3 * angle)
        // and so on; an edge of 0 leaves a pure sine.
        double buzz = std::sin(angle) / (1 - 2 * edge * std::cos(angle) + edge * edge);
        // The root evens out the power, which would otherwise grow with the edge.
        return _strength * buzz * std::sqrt(1 - edge * edge);
    }

private:
    // Pitch and strength get new values only between swings, where the wave passes near zero. A
    // jitter of 1 lets both range from half to double; 0 leaves them alone.
    void BeginSwing(double jitter) {
        _phase -= 1;
        _pace = std::exp2(jitter * _swings.Next());
        _strength = std::exp2(jitter * _swings.Next());
    }

    double _phase = 0;
    double _pace = 1;
    double _strength = 1;
    double _drift = 0;
    Chance _chance;
    // The call's seed goes here alone. The drift above uses the default seed and so runs alike in
    // all calls.
    Chance _swings;
};

/// Lets the frequencies around one pass.
class Resonance {
public:
    explicit Resonance(const Formant& formant) : _formant(formant) {}

    // Sets a two-pole filter and leaves its past samples alone, so it can be tuned in the middle
    // of a sound. Before the first tuning the gain is 0 and nothing passes. The cap of 21600 hertz
    // stays below half the sample rate, a greater width rings for less time, and the gain makes
    // the response at the peak about equal to Level.
    void Tune(double mouth) {
        double angle = Turn * std::min(_formant.Frequency * mouth, 0.45 * Rate) / Rate;
        double fall = std::exp(-std::numbers::pi * _formant.Width / Rate);
        _last = 2 * fall * std::cos(angle);
        _beforeLast = -fall * fall;
        _gain = _formant.Level * (1 - fall * fall) / 2;
    }
    double Next(double in) {
        double out = _gain * (in - _inputs[1]) + _last * _outputs[0] + _beforeLast * _outputs[1];
        _inputs = {in, _inputs[0]};
        _outputs = {out, _outputs[0]};
        return out;
    }

private:
    Formant _formant;
    double _last = 0, _beforeLast = 0, _gain = 0;
    std::array<double, 2> _inputs{}, _outputs{};
};

class Singer {
public:
    // The seed starts at 1 because std::minstd_rand treats 0 and 1 alike, which would make the
    // first two calls stray in the same way.
    Singer(const Throat& throat, double pitch, unsigned number)
        : _throat(throat),
          _pitch(pitch),
          _path(throat.Moments),
          _flutter(throat.FlutterRate),
          _cords(number + 1),
          _resonances(throat.Formants.begin(), throat.Formants.end()) {}

    double Next(std::size_t sample) {
        ThroatMoment now = _path.At(static_cast<double>(sample) / Rate);
        constexpr std::size_t tuning = 32;  // samples between two changes of the mouth
        // Sample 0 is tuned too, before the resonances are first used. After that the mouth moves
        // 1500 times a second, which saves computing exp and cos for each sample.
        if (sample % tuning == 0) {
            for (Resonance& resonance : _resonances) resonance.Tune(now.Mouth);
        }
        double flutter = now.Rough * _flutter.Next();
        double pitch = _pitch * now.Pitch * std::exp2(flutter * _throat.FlutterPitch / 12);
        // Flutter lies between -Rough and Rough, so the volume is only ever lowered: with a
        // FlutterVolume of 0.4 and full roughness the factor swings between 1 and 0.6.
        double volume = now.Volume * (1 - _throat.FlutterVolume * (now.Rough - flutter) / 2);
        double cords = (1 - now.Breath) * _cords.Next(pitch, now.Edge, now.Rough * _throat.Jitter);
        return volume * Shape(cords + now.Breath * _chance.Next());
    }

private:
    double Shape(double source) {
        if (_resonances.empty()) return source;
        double sound = 0;
        // The formants work side by side on the same source, so their order doesn't matter.
        for (Resonance& resonance : _resonances) sound += resonance.Next(source);
        return sound;
    }

    const Throat& _throat;
    double _pitch;
    Path _path;
    Flutter _flutter;
    Cords _cords;
    Chance _chance;
    std::vector<Resonance> _resonances;
};

}  // namespace

std::vector<double> Sing(const Throat& throat, double pitch, unsigned number) {
    Singer singer(throat, pitch, number);
    // The last moment's time sets the length of the call.
    std::vector<double> sound(ToSamples(throat.Moments.back().Time));
    for (std::size_t i = 0; i < sound.size(); ++i) sound[i] = singer.Next(i);
    return sound;
}
