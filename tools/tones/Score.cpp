#include "Score.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <sstream>

#include "Sound.h"

namespace {

double ToNumber(const std::string& text) {
    std::size_t end = 0;
    double number = 0;
    try {
        number = std::stod(text, &end);
    } catch (const std::logic_error&) {
    }
    if (end == 0 || end != text.size()) throw SoundError("\"" + text + "\" is no number");
    return number;
}

double ToPositive(const std::string& text) {
    double number = ToNumber(text);
    if (!(number > 0 && number < 1e4)) throw SoundError(text + " is not between 0 and 10000");
    return number;
}

/// "F#4" in hertz.
double ToFrequency(const std::string& name) {
    constexpr int steps[] = {9, 11, 0, 2, 4, 5, 7};  // A to G above C
    if (name.size() < 2 || name[0] < 'A' || name[0] > 'G') throw SoundError("\"" + name + "\" is no note");
    std::size_t octaveAt = 1;
    int step = steps[name[0] - 'A'];
    if (name[1] == '#') ++step, ++octaveAt;
    if (name[1] == 'b') --step, ++octaveAt;
    double octave = ToNumber(name.substr(octaveAt));
    return 440 * std::exp2(octave - 4 + (step - 9) / 12.0);
}

class ScoreReader {
public:
    Score Read(std::string_view text) {
        std::istringstream lines{std::string(text)};
        std::string line;
        for (int number = 1; std::getline(lines, line); ++number) {
            try {
                ReadLine(line);
            } catch (const SoundError& error) {
                throw SoundError("line " + std::to_string(number) + ": " + error.what());
            }
        }
        if (_score.Notes.empty() && _score.Calls.empty()) throw SoundError("nothing is played");
        return std::move(_score);
    }

private:
    void ReadLine(const std::string& line) {
        std::istringstream stream(line);
        _words.clear();
        for (std::string word; stream >> word && word != "#";) _words.push_back(word);
        if (_words.empty()) return;
        auto keyword = _keywords.find(_words[0]);
        if (keyword != _keywords.end())
            keyword->second();
        else if (std::isdigit(static_cast<unsigned char>(_words[0][0])))
            ReadMoment();
        else
            ReadNotes();
    }

    Instrument& GetInstrument() const {
        if (!_instrument) throw SoundError("\"" + _words[0] + "\" belongs to no instrument");
        return *_instrument;
    }
    Throat& GetThroat() const {
        if (!_throat) throw SoundError("\"" + _words[0] + "\" belongs to no throat");
        return *_throat;
    }

    void ReadMoment() {
        ThroatMoment moment{Number(0), Positive(1), Number(2), Number(3), Number(4), Number(5), Positive(6)};
        auto& moments = GetThroat().Moments;
        if (!moments.empty() && moments.back().Time >= moment.Time) throw SoundError("time runs backwards");
        moments.push_back(moment);
    }

    void ReadCall() {
        auto throat = _score.Throats.find(Word(1));
        if (throat == _score.Throats.end() || throat->second.Moments.size() < 2)
            throw SoundError("there is no throat " + Word(1) + " with two moments");
        _score.Calls.push_back({&throat->second, Number(2), Number(3, 1), Number(4, 0), Number(5, 1)});
    }

    void BeginPart() {
        auto instrument = _score.Instruments.find(Word(1));
        if (instrument == _score.Instruments.end()) throw SoundError("there is no instrument " + Word(1));
        _part = {&instrument->second, 0, 0, 60 / _score.Tempo, Number(2), Number(3)};
    }

    void ReadNotes() {
        if (!_part.Sound) throw SoundError("\"" + _words[0] + "\" belongs to no part");
        int times = 1;
        if (_words.back()[0] == 'x') {
            times = static_cast<int>(ToNumber(_words.back().substr(1)));
            _words.pop_back();
        }
        for (int i = 0; i < times; ++i) {
            for (const std::string& word : _words) ReadChord(word);
        }
    }

    void ReadChord(const std::string& word) {
        std::size_t colon = word.find(':');
        if (colon != std::string::npos) _part.Length = ToPositive(word.substr(colon + 1)) * 60 / _score.Tempo;
        std::istringstream names(word.substr(0, colon));
        for (std::string name; std::getline(names, name, '+');) {
            if (name == "-") continue;
            Note note = _part;
            note.Frequency = ToFrequency(name);
            _score.Notes.push_back(note);
        }
        _part.Start += _part.Length;
        _score.Length = std::max(_score.Length, _part.Start);
    }

    const std::string& Word(std::size_t index) const {
        if (index >= _words.size()) throw SoundError("\"" + _words[0] + "\" needs more values");
        return _words[index];
    }
    double Number(std::size_t index) const { return ToNumber(Word(index)); }
    double Number(std::size_t index, double usual) const {
        return index < _words.size() ? Number(index) : usual;
    }
    double Positive(std::size_t index) const { return ToPositive(Word(index)); }

    const std::map<std::string, std::function<void()>> _keywords{
        {"tempo", [this] { _score.Tempo = Positive(1); }},
        {"reverb", [this] { _score.ReverbShare = Number(1), _score.ReverbTime = Positive(2); }},
        {"peak", [this] { _score.Peak = Number(1); }},
        {"loop", [this] { _score.IsLoop = true, _score.Length = Number(1, 0); }},
        {"part", [this] { BeginPart(); }},
        {"instrument", [this] { _instrument = &_score.Instruments[Word(1)]; }},
        {"program", [this] { GetInstrument().Program = static_cast<int>(Number(1)); }},
        {"attack", [this] { GetInstrument().Attack = Positive(1); }},
        {"release", [this] { GetInstrument().Release = Positive(1); }},
        {"bend", [this] { GetInstrument().Bend = Number(1), GetInstrument().BendTime = Positive(2); }},
        {"knock", [this] { GetInstrument().Knock = Number(1), GetInstrument().KnockDecay = Positive(2); }},
        {"throat", [this] { _throat = &_score.Throats[Word(1)]; }},
        {"formant",
         [this] {
             GetThroat().Formants.push_back({Positive(1), Positive(2), Number(3)});
         }},
        {"flutter",
         [this] {
             GetThroat().FlutterRate = Positive(1);
             GetThroat().FlutterPitch = Number(2);
             GetThroat().FlutterVolume = Number(3);
         }},
        {"jitter", [this] { GetThroat().Jitter = Number(1); }},
        {"call", [this] { ReadCall(); }},
        {"partial",
         [this] {
             GetInstrument().Partials.push_back({Number(1), Number(2), Number(3)});
         }},
    };

    Score _score;
    std::vector<std::string> _words;
    Instrument* _instrument = nullptr;
    Throat* _throat = nullptr;
    Note _part{};  // the next note of the current part
};

}  // namespace

Score Score::Read(std::string_view text) {
    return ScoreReader().Read(text);
}
