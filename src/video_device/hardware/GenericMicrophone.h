#pragma once

#include "core/services/IHardwareService.h"

namespace Vexly::Hardware {

/// One of the device's microphones, by its name.
class GenericMicrophone : public IMicrophone {
public:
    explicit GenericMicrophone(std::string id) : _id(std::move(id)) {}

    std::shared_ptr<Engine::AudioClip> GetAudio() const override { return _audioClip; }
    bool IsRecording() const override;
    int GetRecordingPosition() const override;
    void GetFrequencyRange(int& min, int& max) const override;
    void StartRecording(bool isLooping, int length, int sampleRate) override;
    void StopRecording(bool discardAudio) override;

private:
    std::string _id;
    std::shared_ptr<Engine::AudioClip> _audioClip;
};

}  // namespace Vexly::Hardware
