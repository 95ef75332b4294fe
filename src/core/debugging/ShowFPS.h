#pragma once

#include <string>

#include "engine/objects/Component.h"

namespace Vexly::Debugging {

/// Measures the frame rate: over the last half second, and over the whole run.
class ShowFPS : public Engine::Component {
public:
    static constexpr float UpdateInterval = 0.5f;

    void Fields(Engine::FieldVisitor& f) override;
    void OnFrame() override;
    void OnDrawGui() override;

    /// "59.87 fps 60.02 avg fps"; empty until the first half second is over.
    const std::string& GetOutputText() const { return _outputText; }

private:
    /// A mean of frame rates.
    struct Rate {
        double sum = 0;
        int frames = 0;

        void Add(float rate) {
            sum += rate;
            ++frames;
        }
        std::string GetText() const;
    };

    bool _showFPS = false;
    float _timeLeft = UpdateInterval;
    Rate _recent;
    Rate _total;
    std::string _outputText;
};

}  // namespace Vexly::Debugging
