/*
 * Plays and records sound through SDL, with one output and one microphone at a time, kept in
 * file-wide ids where 0 means that none is open. Output is pulled: SDL calls OnSamplesWanted on
 * its own thread, and that passes the buffer on to the stored render function. The microphone has
 * no callback, so SDL queues what it records until Hear fetches it. Opening either one first
 * closes its predecessor.
 */
#include "engine/sound/SoundDevice.h"

#include <SDL.h>

#include "engine/base/Errors.h"

namespace Engine::SoundDevice {

namespace {

SDL_AudioDeviceID Device = 0;
SDL_AudioDeviceID OpenedMicrophone = 0;
std::function<void(std::span<float>)> Render;

void OnSamplesWanted(void*, Uint8* buffer, int size) {
    // The size counts bytes: 512 moments of two 4-byte floats come as 4096 and make a span of
    // 1024.
    Render({reinterpret_cast<float*>(buffer), static_cast<std::size_t>(size) / sizeof(float)});
}

/// SDL converts for cards that want something else.
SDL_AudioDeviceID OpenDevice(const char* name, bool isMicrophone, int rate, SDL_AudioCallback callback) {
    SDL_AudioSpec wanted{};
    wanted.freq = rate;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = isMicrophone ? 1 : 2;
    wanted.samples = 512;
    wanted.callback = callback;
    SDL_AudioDeviceID device = 0;
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0)
        device = SDL_OpenAudioDevice(name, isMicrophone, &wanted, nullptr, 0);
    // Still 0 when either the start of SDL's audio or the opening failed, and SDL's message fits
    // both.
    if (device == 0) throw Error(SDL_GetError());
    return device;
}

}  // namespace

void Open(int rate, std::function<void(std::span<float>)> render) {
    // Closing waits for a callback that is still running, so Render isn't replaced while the sound
    // thread is inside it.
    Close();
    Render = std::move(render);
    Device = OpenDevice(nullptr, false, rate, OnSamplesWanted);
    // SDL opens a device paused, and it would never ask for samples without this.
    SetPaused(false);
}

void Close() {
    if (Device != 0) SDL_CloseAudioDevice(Device);
    Device = 0;
}

bool IsWorking() {
    return SDL_GetAudioDeviceStatus(Device) != SDL_AUDIO_STOPPED;
}

bool IsAnyThere() {
    // Systems that can't count them say -1.
    return SDL_GetNumAudioDevices(0) != 0;
}

void SetPaused(bool isPaused) {
    SDL_PauseAudioDevice(Device, isPaused);
    if (OpenedMicrophone != 0) SDL_PauseAudioDevice(OpenedMicrophone, isPaused);
}

std::vector<std::string> GetMicrophones() {
    std::vector<std::string> names;
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return names;
    for (int i = 0; i < SDL_GetNumAudioDevices(1); ++i) {
        const char* name = SDL_GetAudioDeviceName(i, 1);
        names.emplace_back(name ? name : "");
    }
    return names;
}

void OpenMicrophone(const std::string& name, int rate) {
    CloseMicrophone();
    // If this throws, the id stays 0 from the closing above, and Hear gives nothing.
    OpenedMicrophone = OpenDevice(name.c_str(), true, rate, nullptr);
    SDL_PauseAudioDevice(OpenedMicrophone, 0);
}

void CloseMicrophone() {
    if (OpenedMicrophone != 0) SDL_CloseAudioDevice(OpenedMicrophone);
    OpenedMicrophone = 0;
}

std::vector<float> Hear() {
    if (OpenedMicrophone == 0) return {};
    std::vector<float> heard(SDL_GetQueuedAudioSize(OpenedMicrophone) / sizeof(float));
    // Sound that arrives after the size was asked for stays queued for the next call.
    Uint32 size =
        SDL_DequeueAudio(OpenedMicrophone, heard.data(), static_cast<Uint32>(heard.size() * sizeof(float)));
    heard.resize(size / sizeof(float));
    return heard;
}

}  // namespace Engine::SoundDevice
