/*
 * Builds the papers on which an animal is coloured. Initialize checks the lists of parts, lets
 * ConstructCanvas build a canvas with paper, autofill and evaluation for the parts that are
 * targets, then removes hidden checkpoints and sorts the canvases into groups. The last two steps
 * need m_Canvases complete, as they compare canvases with one another or look them up by name. The
 * configuration can replace the groups and sets the ratio at which a part is done.
 */
#include "minigames/coloring/ColoringCanvasConstructor.h"

#include <algorithm>
#include <limits>
#include <set>

#include "core/configurations/ConfigurationManager.h"
#include "core/debugging/Devevid.h"
#include "core/utilities/RendererRatioToUV.h"
#include "engine/content/Resources.h"
#include "game/sequence/GameAssetLoader.h"

namespace Vexly::Gameplay {

using namespace Engine;
using Configurations::ConfigurationManager;
using Sprites::VexlySprite;

namespace {

// The mask goes by the name of the sprite that is shown, whereas targets and groups go by the name
// of the object.
std::string MaskPathOf(const ColoringAnimal& animal, const VexlySprite& sprite) {
    return "Textures/Minigames/Coloring/Animals/" + animal.GetAnimalName() + "/Masks/" +
           sprite.GetCurrentSprite();
}

VexlySprite* FindOutline(const ColoringAnimal& animal, const VexlySprite& sprite) {
    const std::string name = sprite.GetCurrentSprite() + ColoringCanvasConstructor::OUTLINE_NAME_SUFFIX;
    for (VexlySprite* each : animal.GetObject().GetAllBelow<VexlySprite>()) {
        if (each->GetCurrentSprite() == name) return each;
    }
    return nullptr;
}

// Entries that are empty or no text are skipped. A value that is no list gives an empty group, so
// there are as many groups as configured entries.
ColoringCanvasGroupDefinition ReadGroup(const Value& ids) {
    ColoringCanvasGroupDefinition group;
    if (auto list = ids.As<ListPtr>()) {
        for (const Value& id : **list) {
            const auto* text = id.As<std::string>();
            if (text && !text->empty()) group.m_CanvasIds.push_back(*text);
        }
    }
    return group;
}

/// Nobody could colour a part that is misspelt, or left out of one of the two lists.
void NameLostParts(const ColoringAnimal& animal) {
    auto complain = [&](const std::string& part, const char* mistake) {
        Debugging::Devevid::LogError(
            "ColoringCanvasConstructor",
            "Prefabs/Minigames/Animals/" + animal.GetAnimalName() + ": \"" + part + "\" " + mistake);
    };
    // As sets, the lists report a name once however often it occurs. If "Tail" is spelt "Tial" in
    // m_CanvasTargets only, two errors follow: "Tial" is no part, and "Tail" is missing in
    // m_CanvasTargets.
    const std::set<std::string> targets(animal.GetCanvasTargets().begin(), animal.GetCanvasTargets().end());
    std::set<std::string> parts, grouped;
    // Inactive parts are included, so that one hidden for now isn't reported as misspelt.
    for (const VexlySprite* sprite : animal.GetObject().GetAllBelow<VexlySprite>(Inactive::Included))
        parts.insert(sprite->GetObject().GetName());
    for (const auto& group : animal.GetCanvasGroups())
        grouped.insert(group.m_CanvasIds.begin(), group.m_CanvasIds.end());
    for (const std::string& target : targets) {
        if (!parts.contains(target))
            complain(target, "in m_CanvasTargets is no part of the animal");
        else if (!grouped.contains(target))
            complain(target, "is missing in m_CanvasGroups");
    }
    for (const std::string& part : grouped) {
        if (!targets.contains(part)) complain(part, "is missing in m_CanvasTargets");
    }
}

/// Configured groups take the place of the animal's own.
void LoadGroupDefinitions(ColoringAnimal& animal) {
    const std::string key =
        ColoringCanvasConstructor::CANVAS_GROUPS_CONFIGURATION_KEY + animal.GetAnimalName();
    const Value configured = ConfigurationManager::GetInstance().GetObjectValue(key, {});
    auto list = configured.As<ListPtr>();
    // Without a list the animal keeps its own groups; an empty list is still a list and leaves it
    // with none.
    if (!list) return;
    std::vector<ColoringCanvasGroupDefinition> groups;
    for (const Value& ids : **list) groups.push_back(ReadGroup(ids));
    animal.SetCanvasGroups(std::move(groups));
}

}  // namespace

void ColoringCanvasConstructor::Fields(FieldVisitor& f) {
    f("m_BrushTexture", m_BrushTexture);
    f("m_BrushScale", m_BrushScale);
    f("m_SwallowsTouches", m_SwallowsTouches);
    f("m_MaskTexturePropertyName", m_MaskTexturePropertyName);
    f("m_StartCrayonSFX", m_StartCrayonSFX);
    f("m_LoopCrayonSFX", m_LoopCrayonSFX);
    f("m_EndCrayonSFX", m_EndCrayonSFX);
}

void ColoringCanvasConstructor::Initialize(ColoringAnimal& animal) {
    NameLostParts(animal);
    for (VexlySprite* sprite : animal.GetObject().GetAllBelow<VexlySprite>()) {
        const auto& targets = animal.GetCanvasTargets();
        for (auto i = std::ranges::count(targets, sprite->GetObject().GetName()); i > 0; --i)
            ConstructCanvas(animal, *sprite);
    }
    CountOnlyWhatIsSeen();
    CreateGroups(animal);
}

void ColoringCanvasConstructor::ConstructCanvas(const ColoringAnimal& animal, VexlySprite& sprite) {
    SceneObject& object =
        SceneObject::Create(sprite.GetObject().GetName() + ColoringAnimalCanvas::CANVAS_SUFFIX);
    auto& canvas = object.Add<ColoringAnimalCanvas>();
    object.SetParent(&sprite.GetObject(), KeepPlace::Local);
    canvas.CanvasSprite = sprite;
    canvas.Renderer = PlacePaper(canvas, animal, sprite);
    // The unfinished canvas is never added to m_Canvases, so the later steps can rely on a
    // renderer and an evaluation.
    if (!canvas.Renderer) return Destroy(object);

    const Bounds part = sprite.GetMeshRenderer().GetBounds();
    // An animated part may be anywhere in its movement now, so the anchor goes by the paper and
    // not by the bounds that are seen.
    canvas.GetHintAnchor().SetPosition(animal.IsAnimated() ? canvas.Renderer->GetTransform().GetPosition()
                                                           : part.Center());
    ConfigureCanvas(canvas, object.GetTransform().VectorToLocal(part.Size()).XY());
    canvas.OutlineSprite = FindOutline(animal, sprite);
    if (canvas.OutlineSprite) canvas.OutlineSprite->SetColor(animal.GetOutlineColor());
    PlaceAutofill(canvas);
    canvas.Renderer->GetObject().Add<Utilities::RendererRatioToUV>();
    // A part that is fully transparent at this moment takes no strokes.
    canvas.SetTouchEnabled(sprite.GetColor().a > 0);
    AddEvaluation(canvas);
    // Has to follow the steps above: it reads the mask from the paper's material and sets up the
    // base with the size and brush chosen there.
    canvas.Initialize({m_StartCrayonSFX, m_LoopCrayonSFX, m_EndCrayonSFX});
    m_Canvases.emplace_back(canvas);
}

/// As large as the part's mask, and just before the part.
Renderer* ColoringCanvasConstructor::PlacePaper(ColoringAnimalCanvas& canvas, const ColoringAnimal& animal,
                                                const VexlySprite& sprite) const {
    auto* paper = GameAssetLoader::LoadAsset<MeshRenderer>("ColoringCanvasQuad", TEMPLATES_PATH);
    if (!paper) return nullptr;
    Transform& place = paper->GetTransform();
    paper->GetObject().SetParent(&canvas.GetObject(), KeepPlace::Local);
    const std::string path = MaskPathOf(animal, sprite);
    // The paper gets one unit for each pixel of the mask. If the mask can't be loaded, it keeps
    // the scale of its template and is still used.
    if (auto mask = Resources::Load<Texture>(path)) {
        paper->GetMaterial()->SetTexture(m_MaskTexturePropertyName, mask);
        place.SetLocalScale({static_cast<float>(mask->GetWidth()), static_cast<float>(mask->GetHeight()), 1});
    } else {
        Debugging::Devevid::LogError("ColoringCanvasConstructor", "Failed to load texture at " + path + ".");
    }
    const Vector3 size = place.GetLocalScale();
    // A mask of 200 by 100 gives (100, -50) for an animated animal: a quad centred on its origin
    // then has its top left corner at the origin of the part.
    place.SetLocalPosition(animal.IsAnimated() ? Vector3{size.x / 2, -size.y / 2, CANVAS_OFFSET_Z}
                                               : place.GetLocalPosition() + Vector3{0, 0, CANVAS_OFFSET_Z});
    return paper;
}

void ColoringCanvasConstructor::PlaceAutofill(ColoringAnimalCanvas& canvas) const {
    auto& fill = Instantiate(*canvas.Renderer);
    fill.GetObject().SetParent(&canvas.GetObject(), KeepPlace::Local);
    fill.GetTransform().SetPosition(canvas.Renderer->GetTransform().GetPosition() +
                                    Vector3{0, 0, AUTOFILL_OFFSET_Z});
    // Shown when the group is filled at the end; until then the child sees the paper.
    fill.SetEnabled(false);
    canvas.AutofillRenderer = fill;
}

void ColoringCanvasConstructor::ConfigureCanvas(ColoringAnimalCanvas& canvas, Vector2 partSize) const {
    canvas.CanvasSize = RENDER_TEXTURE_SIZE;
    canvas.SwallowsTouches = m_SwallowsTouches;
    // Dividing by the longer side makes strokes look equally wide on small and large parts: with a
    // texture size of 512, a side of 256 doubles m_BrushScale and one of 1024 halves it. The 1
    // prevents a division by zero.
    canvas.SetBrushScale(m_BrushScale * RENDER_TEXTURE_SIZE / std::max({partSize.x, partSize.y, 1.0f}));
    canvas.SetBrushTexture(m_BrushTexture);
}

void ColoringCanvasConstructor::AddEvaluation(ColoringAnimalCanvas& canvas) const {
    SceneObject& object =
        SceneObject::Create(canvas.GetObject().GetName() + EVALUATION_SUFFIX, &canvas.GetObject());
    auto& evaluation = object.Add<ColoringCanvasEvaluation>();
    const float ratio =
        ConfigurationManager::GetInstance().GetFloatValue(CANVAS_COMPLETION_RATIO_CONFIGURATION_KEY, 0);
    // A ratio of 0 would complete the part before the child has painted anything.
    evaluation.SetCompleteRatio(ratio == 0 ? std::numeric_limits<float>::denorm_min() : ratio);
    evaluation.SetCanvas(&canvas);
    evaluation.TextureRenderer = canvas.Renderer;
    evaluation.TextureName = m_MaskTexturePropertyName;
    // The checkpoints are made right below, once canvas, renderer and mask name are set. Making
    // them again at the start would bring back those that CountOnlyWhatIsSeen removes.
    evaluation.IsGeneratePointsAtStart = false;
    evaluation.GenerateReadableTextureCheckpoints();
    canvas.SetEvaluation(&evaluation);
}

/// Else a panda's white face would turn out black: the crayon also marks it below the patches.
void ColoringCanvasConstructor::CountOnlyWhatIsSeen() const {
    for (const auto& canvas : m_Canvases) {
        const float depth = canvas->GetTransform().GetPosition().z;
        canvas->GetEvaluation()->RemoveCheckpoints([&](Vector2 place) {
            // A smaller z is nearer. With a face at 5 and a patch at 3, a checkpoint of the face
            // inside the patch's mask is dropped, while the patch keeps its own there. The
            // comparison is strict, so a canvas doesn't hide itself.
            return std::ranges::any_of(m_Canvases, [&](const auto& other) {
                return other->GetTransform().GetPosition().z < depth && other->IsInMask(place);
            });
        });
    }
}

void ColoringCanvasConstructor::CreateGroups(ColoringAnimal& animal) {
    LoadGroupDefinitions(animal);
    for (const auto& definition : animal.GetCanvasGroups()) {
        auto& group = SceneObject::Create(CANVAS_GROUP_NAME, &GetObject()).Add<ColoringCanvasGroup>();
        for (const auto& canvas : m_Canvases) {
            // A canvas joins each group that lists it, in the order in which the canvases were
            // built and not in that of the definition.
            if (std::ranges::count(definition.m_CanvasIds, canvas->GetId()) > 0) group.AddCanvas(*canvas);
        }
        m_GroupedCanvas.emplace_back(group);
    }
}

}  // namespace Vexly::Gameplay
