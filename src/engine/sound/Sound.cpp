#include "engine/sound/Sound.h"

#include <future>
#include <unordered_set>
#include <utility>

#include "engine/base/Workers.h"
#include "engine/content/Resources.h"
#include "engine/content/SceneLoader.h"
#include "engine/objects/Fields.h"
#include "engine/objects/Scene.h"
#include "engine/sound/AudioSource.h"
#include "engine/sound/SoundFiles.h"

namespace Engine {

namespace {

/// Nobody should wait for the end of a sound that has yet to begin.
std::shared_ptr<AudioClip> LoadClip(const Path& file) {
    std::function<void()> rest;
    auto clip = ReadSoundBeginning(file, rest);
    std::shared_future<void> reading;
    if (rest) {
        reading = std::async(std::launch::async, [rest = std::move(rest)]() mutable {
            rest();
            // It holds the samples.
            rest = {};
        });
    }
    if (reading.valid() && Workers::IsRepeatable()) reading.wait();
    // It ends before the clip does.
    clip->SetReader([file, reading] { return ReadSoundFile(file); });
    return clip;
}

/// Finds what components may play.
class ClipFinder : public FieldVisitor {
public:
    std::unordered_set<const AudioClip*> Found;

private:
    void Visit(std::string_view, void* field, const FieldKind& kind) override {
        using Field = std::shared_ptr<AudioClip>;
        if (&kind == &FieldKindOf<Field>()) Found.insert(static_cast<const Field*>(field)->get());
    }
};

/// Templates stay as long as the program, and would keep all their sounds in memory.
void PutUnheardSoundsAside() {
    ClipFinder finder;
    auto components = FindComponents<Component>(Inactive::Included);
    for (const SceneObject* root : SceneLoader::GetUnopened())
        root->CollectBelow(components, Inactive::Included);
    for (Component* component : components) component->Fields(finder);
    for (const auto& loaded : Resources::GetLoaded(typeid(AudioClip))) {
        auto& clip = *static_cast<AudioClip*>(loaded.get());
        if (!finder.Found.contains(&clip)) clip.PutAside();
    }
}

}  // namespace

void RegisterSoundTypes() {
    static bool isRegistered = false;
    if (std::exchange(isRegistered, true)) return;
    Types::Register<AudioSource>();
    Resources::AddLoader(typeid(AudioClip), {".wav", ".ogg", ".mp3"}, LoadClip);
    Resources::UnusedReleased.Add(PutUnheardSoundsAside);
}

}  // namespace Engine
