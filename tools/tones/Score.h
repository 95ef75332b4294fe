#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Throat.h"

/// One sine of an instrument's sound.
struct Partial {
    double Ratio;  // to the note's frequency
    double Level;
    double Decay;  // seconds to a third; 0 sounds as long as the note
};

struct Instrument {
    /// A real instrument's number in General MIDI, from 0; the other values then don't count.
    std::optional<int> Program;
    double Attack = 0.002;  // seconds
    double Release = 0.1;   // seconds to a third after the end of a note whose partials last
    double Bend = 0;        // semitones off the note at its start…
    double BendTime = 0.1;  // …and the seconds in which most of that is gone
    double Knock = 0;       // level of the noise that a mallet or finger makes…
    double KnockDecay = 0.01;
    std::vector<Partial> Partials;
};

struct Note {
    const Instrument* Sound;
    double Frequency;
    double Start;   // seconds
    double Length;  // seconds
    double Volume;
    double Pan;  // -1 left, 1 right
};

struct Call {
    const Throat* Animal;
    double Start;  // seconds
    double Volume;
    double Pan;
    double Pitch;  // times the throat's own
};

/// What a tones file says:
///     tempo 90                      beats a minute
///     reverb 0.2 1.5                its share, and the seconds until it is gone
///     peak 0.5                      the loudest sample, for parts that must fit together; else all sounds
///     are
///                                   made equally loud
///     loop 12                       the end flows into the start, after 12 seconds or else after the last
///     note instrument bell               then its properties, one a line: attack, release, bend, knock,
///     partial;
///                                   or "program 73" for a real instrument, by its number in General MIDI
///     part bell 0.8 -0.3            all parts begin together; volume and place from left to right
///         C5:1 E5 G5:2 - C4+E4 x2   notes, rests and chords with their beats; x2 plays the line twice
///     throat wolf                   then its formants (hertz, width, level), its flutter (beats a second,
///                                   semitones, share of the volume) and its jitter (octaves), if it has any
///         0.3 420 1 0.5 0.1 0 1     a moment: second, hertz, volume, edge, breath, roughness, mouth
///     call wolf 1.5 0.8 -0.3 1.1    second, volume, place and pitch; all but the second may be left out
/// A length holds until the next one. A "#" that stands alone begins a remark.
struct Score {
    static Score Read(std::string_view text);

    double Tempo = 100;
    double ReverbShare = 0;
    double ReverbTime = 1;
    std::optional<double> Peak;
    bool IsLoop = false;
    std::map<std::string, Instrument> Instruments;
    std::map<std::string, Throat> Throats;
    std::vector<Note> Notes;
    std::vector<Call> Calls;
    double Length = 0;  // seconds
};
