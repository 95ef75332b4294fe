#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

/// One sine of an instrument's sound.
struct Partial {
    double Ratio;  // to the note's frequency
    double Level;
    double Decay;  // seconds to a third; 0 sounds as long as the note
};

struct Instrument {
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

/// What a tones file says:
///     tempo 90                      beats a minute
///     reverb 0.2 1.5                its share, and the seconds until it is gone
///     peak 0.5                      the loudest sample of the result
///     loop                          the end flows into the start
///     instrument bell               then its properties, one a line: attack, release, bend, knock, partial
///     part bell 0.8 -0.3            all parts begin together; volume and place from left to right
///         C5:1 E5 G5:2 - C4+E4 x2   notes, rests and chords with their beats; x2 plays the line twice
/// A length holds until the next one. A "#" that stands alone begins a remark.
struct Score {
    static Score Read(std::string_view text);

    double Tempo = 100;
    double ReverbShare = 0;
    double ReverbTime = 1;
    double Peak = 0.5;
    bool IsLoop = false;
    std::map<std::string, Instrument> Instruments;
    std::vector<Note> Notes;
    double Length = 0;  // seconds
};
