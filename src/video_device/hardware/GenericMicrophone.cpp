#include "video_device/hardware/GenericMicrophone.h"

#include "engine/sound/Microphone.h"

namespace Vexly::Hardware {

namespace Device = Engine::Microphone;

bool GenericMicrophone::IsRecording() const {
    return Device::IsRecording(_id);
}

int GenericMicrophone::GetRecordingPosition() const {
    return Device::GetPosition(_id);
}

void GenericMicrophone::GetFrequencyRange(int& min, int& max) const {
    const Device::Rates rates = Device::GetRates();
    min = rates.Min;
    max = rates.Max;
}

void GenericMicrophone::StartRecording(bool isLooping, int length, int sampleRate) {
    _audioClip = Device::Start(_id, isLooping, length, sampleRate);
}

void GenericMicrophone::StopRecording(bool discardAudio) {
    Device::End(_id);
    if (discardAudio) _audioClip = nullptr;
}

}  // namespace Vexly::Hardware
