/*
 * Lets a button load the shape it is named after and remove it on the next tap. The map of
 * instances decides which of the two happens: an entry with a living object is destroyed, anything
 * else starts a load that fills the entry when its pack has arrived.
 */
#include "samples/PacksSample.h"

#include "core/debugging/Devevid.h"
#include "engine/content/Resources.h"
#include "engine/culture/Unicode.h"
#include "engine/device/AssetPacks.h"
#include "touch_ui/buttons/UIButton.h"

namespace PacksSample {

using Vexly::Debugging::Devevid;

void PackedShapes::OnFirstFrame() {
    for (auto* button : GetObject().GetAllBelow<Vexly::UI::Components::UIButton>())
        button->ButtonFiredResponse.Add([this, shape = button->GetName()] { Toggle(shape); }, this);
}

void PackedShapes::Toggle(const std::string& shape) {
    // The entry leaves the map in either case, so no reference to a destroyed shape stays behind.
    auto instance = _loadedInstances.extract(shape);
    if (instance && instance.mapped())
        Engine::Destroy(*instance.mapped());
    else
        Start(Load(shape));
}

// Takes the name by value, since the routine goes on after its caller has returned. "Star" is
// looked up as "Star" in "star_bundle" of the pack "star".
Engine::Routine PackedShapes::Load(std::string shape) {
    std::string pack = Engine::Unicode::ToLower(shape);
    Devevid::Log("Loading Bundle " + pack + "_bundle | " + shape);
    auto request = Engine::AssetPacks::Retrieve(pack);
    co_await request;
    Engine::Ref original =
        Engine::Resources::LoadTemplate(request->GetBundle(pack + "_bundle").GetContentPath(shape));
    _loadedInstances[shape] = Engine::Instantiate(*original, {}, {});
    Devevid::Log("Load Bundle Complete");
}

void Register() {
    Engine::Types::Register<PackedShapes>();
}

}  // namespace PacksSample
