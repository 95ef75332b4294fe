#pragma once

#include <vector>

/// A resonance of throat and mouth.
struct Formant {
    double Frequency;
    double Width;
    double Level;
};

/// What a throat does at one moment of its call; in between it glides.
struct ThroatMoment {
    double Time;   // seconds
    double Pitch;  // hertz
    double Volume;
    double Edge;    // 0 whistles, 1 buzzes
    double Breath;  // share of the noise
    double Rough;   // share of the flutter and jitter
    double Mouth;   // times the formants' frequencies
};

/// How an animal makes its voice: a buzz or whistle and some breath, shaped by formants.
struct Throat {
    std::vector<Formant> Formants;  // without any, the source is heard as it is
    double FlutterRate = 25;        // beats a second
    double FlutterPitch = 0;        // semitones
    double FlutterVolume = 0;       // share
    double Jitter = 0;              // octaves by which each swing strays from pitch and strength: what roars
    std::vector<ThroatMoment> Moments;
};

/// One call, with every pitch multiplied. Calls with another number stray in other ways.
std::vector<double> Sing(const Throat& throat, double pitch, unsigned number);
