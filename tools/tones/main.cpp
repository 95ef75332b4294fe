#include <iostream>

#include "Synthesis.h"
#include "engine/base/Errors.h"
#include "engine/sound/SoundFiles.h"

/// Plays the notes of a text file into a WAV file.
int main(int count, char** arguments) {
    if (count != 3) {
        std::cerr << "tones INPUT OUTPUT.wav\n";
        return 2;
    }
    try {
        Engine::WriteWavFile(arguments[2], Synthesize(Score::Read(Engine::Files::ReadText(arguments[1]))));
    } catch (const Engine::Error& error) {
        std::cerr << arguments[1] << ": " << error.what() << '\n';
        return 1;
    }
}
