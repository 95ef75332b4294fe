/*
 * Has textures read when something shows them and puts them aside when nothing does. AddTasks
 * gives a shown texture that has a reader a task in two steps: work fills a Pixels, and done hands
 * it to the texture. The list of readings holds the pixels weakly, so an entry ends when its task
 * lets go of them, and until then IsAwaited is true for the renderers that show the texture.
 */
#include "engine/drawing/PictureReading.h"

#include <algorithm>

#include "engine/base/Workers.h"
#include "engine/content/Resources.h"
#include "engine/drawing/Renderer.h"
#include "engine/objects/Scene.h"

namespace Engine::PictureReading {

namespace {

struct Pixels {
    Image picture;
    std::vector<Image> smaller;
};

/// Its task holds the pixels as long as it goes on, however it ends.
struct Reading {
    const Texture* texture;
    std::weak_ptr<Pixels> pixels;
};

std::vector<Reading>& GetReadings() {
    static std::vector<Reading> readings;
    // Ended ones are dropped at each call, so callers see only readings that go on.
    std::erase_if(readings, [](const Reading& reading) { return reading.pixels.expired(); });
    return readings;
}

// The renderer's own texture counts as well as those set in its material.
bool IsShownBy(const Renderer& renderer, const Texture& texture) {
    const Material* material = renderer.GetSharedMaterial().get();
    return renderer.GetTexture() == &texture || (material && material->Shows(texture));
}

bool IsShown(const Texture& texture, const std::vector<Renderer*>& renderers) {
    return std::ranges::any_of(renderers,
                               [&](const Renderer* renderer) { return IsShownBy(*renderer, texture); });
}

}  // namespace

void AddTasks(const std::vector<SceneObject*>& roots, std::vector<SceneTask>& tasks) {
    std::vector<Renderer*> renderers;
    for (const SceneObject* root : roots) root->CollectBelow(renderers, Inactive::Excluded);
    auto& readings = GetReadings();
    for (const auto& loaded : Resources::GetLoaded(typeid(Texture))) {
        auto texture = std::static_pointer_cast<Texture>(loaded);
        auto read = texture->GetReader();
        if (!read || !IsShown(*texture, renderers)) continue;
        // A texture still being read from an earlier call isn't read twice.
        if (std::ranges::count(readings, texture.get(), &Reading::texture) > 0) continue;
        auto pixels = std::make_shared<Pixels>();
        readings.push_back({texture.get(), pixels});
        auto work = [=] {
            pixels->picture = read();
            pixels->smaller = MakeSmaller(pixels->picture);
        };
        // The empty job holds the pixels a little longer, so IsAwaited stays true until it lets
        // go.
        auto done = [=] {
            texture->TakeRead(std::move(pixels->picture), std::move(pixels->smaller));
            // That took long enough: drawing it is for the next frame.
            Workers::InTurn([pixels] {});
        };
        tasks.push_back({work, done});
    }
}

bool IsAwaited(const Renderer& renderer) {
    return std::ranges::any_of(GetReadings(),
                               [&](const Reading& reading) { return IsShownBy(renderer, *reading.texture); });
}

void PutUnshownAside() {
    // Inactive objects and scenes not opened yet count too, so the textures they show aren't put
    // aside.
    auto renderers = FindComponents<Renderer>(Inactive::Included);
    for (const SceneObject* root : SceneLoader::GetUnopened())
        root->CollectBelow(renderers, Inactive::Included);
    for (const auto& loaded : Resources::GetLoaded(typeid(Texture))) {
        auto& texture = *static_cast<Texture*>(loaded.get());
        if (!IsShown(texture, renderers)) texture.PutAside();
    }
}

}  // namespace Engine::PictureReading
