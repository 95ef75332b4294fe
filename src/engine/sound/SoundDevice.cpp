#include "engine/sound/SoundDevice.h"

#include <SDL.h>

#include "engine/base/Errors.h"

namespace Engine::SoundDevice {

namespace {

SDL_AudioDeviceID Device = 0;
std::function<void(std::span<float>)> Render;

void OnSamplesWanted(void*, Uint8* buffer, int size) {
    Render({reinterpret_cast<float*>(buffer), static_cast<std::size_t>(size) / sizeof(float)});
}

}  // namespace

void Open(int rate, std::function<void(std::span<float>)> render) {
    Close();
    Render = std::move(render);
    SDL_AudioSpec wanted{};
    wanted.freq = rate;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = 512;
    wanted.callback = OnSamplesWanted;
    // SDL converts for cards that want something else.
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0) Device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (Device == 0) throw Error(SDL_GetError());
    SetPaused(false);
}

void Close() {
    if (Device != 0) SDL_CloseAudioDevice(Device);
    Device = 0;
}

void SetPaused(bool isPaused) {
    SDL_PauseAudioDevice(Device, isPaused);
}

}  // namespace Engine::SoundDevice
