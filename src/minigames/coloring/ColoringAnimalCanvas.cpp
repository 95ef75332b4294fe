/*
 * Takes the strokes on one part of an animal and keeps paint, evaluation and crayon sound in step.
 * Touches arrive as messages of a ColoringCanvasGroup; OnNotify hands them to the three touch
 * handlers, which use the alpha of the mask to tell the part from its surroundings.
 * m_LastWorldPosition links one event to the next: the evaluation tests the way from there, and
 * the length of that way decides on the sound. Initialize has to come after OnCreated, once
 * Renderer carries its mask.
 */
#include "minigames/coloring/ColoringAnimalCanvas.h"

#include "localisation_audio/audio/AudioManager.h"
#include "minigames/coloring/ColoringCanvasGroup.h"
#include "toolkit/cameras/CameraManager.h"
#include "toolkit/painting/DrawingHelper.h"

namespace Vexly::Gameplay {

using namespace Engine;
using Audio::AudioManager;
using TouchInput::TouchEvent;
using TouchInput::Components::TouchableComponentState;

void ColoringAnimalCanvas::OnCreated() {
    // The anchor can't wait for Initialize, because ColoringCanvasConstructor places it before
    // that call.
    SceneObject& anchor = SceneObject::Create(HINT_ANCHOR_NAME);
    anchor.SetParent(&GetObject(), KeepPlace::Local);
    m_HintAnchor = anchor.GetTransform();
    m_SFXTimer.SetHandlingPauseManager(true);
    m_SFXTimer.OnDone.AddOnce(this, &ColoringAnimalCanvas::StopLoopingSFX);
}

void ColoringAnimalCanvas::Initialize(CrayonSounds sounds) {
    SetCanvasColor({0, 0, 0, 0});
    // Left out of OnCreated and called here, when the renderer, size and brush have been set.
    TouchableCanvas::OnCreated();
    m_Sounds = std::move(sounds);
    m_MaskTexture = Renderer->GetMaterial()->GetTexture(MASK_TEXTURE_PROPERTY_NAME);
    if (!Camera) Camera = Cameras::CameraManager::GetInstance().GetMainCamera();
}

void ColoringAnimalCanvas::OnDestroyed() {
    TouchableCanvas::OnDestroyed();
    // The timer gets no more frames from this canvas, so it could no longer end the loop.
    StopLoopingSFX();
}

std::string ColoringAnimalCanvas::GetId() const {
    std::string id = GetObject().GetName();
    // Removes the suffix wherever it occurs: "EarCanvas" gives "Ear", but "CanvasBagCanvas" gives
    // "Bag". The name of a part must therefore not contain the suffix if its group is to find it.
    for (std::size_t at; (at = id.find(CANVAS_SUFFIX)) != std::string::npos;)
        id.erase(at, std::string_view(CANVAS_SUFFIX).size());
    return id;
}

void ColoringAnimalCanvas::SetEvaluation(ColoringCanvasEvaluation* evaluation) {
    if (m_Evaluation) m_Evaluation->UnregisterObserver(*this);
    m_Evaluation = evaluation;
    if (m_Evaluation) m_Evaluation->RegisterObserver(*this);
}

/// The paint fades with the part.
void ColoringAnimalCanvas::OnAfterFrame() {
    if (!CanvasSprite) return;
    for (const auto& renderer : {Renderer, AutofillRenderer}) {
        Color color = renderer->GetMaterial()->GetColor();
        if (color.a == CanvasSprite->GetColor().a) continue;
        color.a = CanvasSprite->GetColor().a;
        renderer->GetMaterial()->SetColor(color);
    }
}

void ColoringAnimalCanvas::OnNotify(Patterns::Observer::ISubject& subject, const Value& args) {
    TouchableCanvas::OnNotify(subject, args);
    // News from the evaluation goes on to the observers of this canvas, with the evaluation as the
    // argument, and is not looked at as a touch.
    if (&subject == m_Evaluation.Get()) return NotifyObservers(Value::Object(m_Evaluation));
    auto* group = dynamic_cast<ColoringCanvasGroup*>(&subject);
    auto state = args.As<TouchableComponentState>();
    if (!group || !state) return;
    if (*state == TouchableComponentState::TouchBegan) OnTouchBegan(group->GetTouchEvent());
    if (*state == TouchableComponentState::TouchMoved) OnTouchMoved(group->GetTouchEvent());
    if (*state == TouchableComponentState::TouchEnded) OnTouchEnded(group->GetTouchEvent());
}

Vector3 ColoringAnimalCanvas::ScreenToWorldPosition(Vector2 screenPosition) const {
    Vector3 place = Camera ? Camera->ScreenToWorld(screenPosition) : Vector3();
    place.z = Renderer->GetTransform().GetPosition().z;
    return place;
}

bool ColoringAnimalCanvas::IsScreenPointInTexture(Vector2 screenPoint) const {
    return IsInMask(ScreenToWorldPosition(screenPoint));
}

bool ColoringAnimalCanvas::IsInMask(Vector3 worldPosition) const {
    if (!m_MaskTexture || !Renderer) return false;
    const Vector2 size{static_cast<float>(m_MaskTexture->GetWidth()),
                       static_cast<float>(m_MaskTexture->GetHeight())};
    bool isInside = false;
    const Vector2 pixel = Drawing::DrawingHelper::WorldPositionToTexturePosition(
        worldPosition, isInside, size,
        Renderer->GetSharedMaterial()->GetTextureScale(MASK_TEXTURE_PROPERTY_NAME), *Renderer);
    // Only fully opaque pixels belong to the part, so a soft edge with an alpha of 254 is outside.
    // Testing isInside first means that no pixel is read for a place off the texture.
    return isInside && m_MaskTexture->GetPixel(static_cast<int>(pixel.x), static_cast<int>(pixel.y)).a == 255;
}

void ColoringAnimalCanvas::UpdateCanvasEvaluation(Vector3 worldPosition) {
    if (!m_Evaluation) return;
    m_Evaluation->TestHits(worldPosition, m_LastWorldPosition, PointID);
    m_Evaluation->UpdateCompletionState();
}

bool ColoringAnimalCanvas::OnTouchBegan(const TouchEvent& evt) {
    if (!IsTouchEnabled()) return false;
    m_LastWorldPosition = ScreenToWorldPosition(evt.Position);
    if (!IsInMask(m_LastWorldPosition)) {
        // The stroke may reach the part from outside.
        if (Finger* finger = FindFinger(evt.FingerId)) {
            *finger = {};
            finger->CanvasPosition = ToTexturePosition(evt.Position, Camera.Get(), finger->WasInsideTexture);
        }
        return false;
    }
    if (Group) Group->MarkTouchedLastLoop();
    // Both ends of this first stroke are the same place, so the evaluation also hears of a mere
    // tap.
    UpdateCanvasEvaluation(m_LastWorldPosition);
    return TouchableCanvas::OnTouchBegan(evt);
}

void ColoringAnimalCanvas::OnTouchMoved(const TouchEvent& evt) {
    if (!IsTouchEnabled()) return;
    TouchableCanvas::OnTouchMoved(evt);
    const Vector3 place = ScreenToWorldPosition(evt.Position);
    UpdateCanvasEvaluation(place);
    if (Group && !Group->IsTouchedLastLoop() && IsInMask(place)) Group->MarkTouchedLastLoop();
    // The length is compared squared: a move by (2, 1) gives 5 and starts nothing, one by (2, 2)
    // gives 8 and sounds. As the last place advances with each move, small steps don't add up.
    if ((place - m_LastWorldPosition).SquaredLength() > SFX_START_THRESHOLD) Sound();
    m_LastWorldPosition = place;
}

void ColoringAnimalCanvas::OnTouchEnded(const TouchEvent& evt) {
    if (!IsTouchEnabled()) return;
    m_SFXTimer.Stop();
    StopLoopingSFX();
    if (Finger* finger = FindFinger(evt.FingerId)) finger->CanvasPosition = {};
    m_LastWorldPosition = {};
    TouchableCanvas::OnTouchEnded(evt);
}

void ColoringAnimalCanvas::Sound() {
    AudioManager* audio = AudioManager::GetInstance();
    // SFX_TAG is the same for all parts, so a loop that another part has started is not started
    // again.
    if (!m_SFXTimer.IsStarted() && audio && !audio->IsLoopingSFXPlaying(SFX_TAG))
        audio->PlayLoopingSFX(SFX_TAG, m_Sounds.Start, m_Sounds.Loop, m_Sounds.End, 1, false);
    // Each move that is long enough puts off the end, so the loop stops 0.2 s after the last of
    // them.
    m_SFXTimer.Restart();
}

void ColoringAnimalCanvas::StopLoopingSFX() {
    AudioManager* audio = AudioManager::GetInstance();
    if (audio && audio->IsLoopingSFXPlaying(SFX_TAG)) audio->StopLoopingSFX(SFX_TAG, false);
}

}  // namespace Vexly::Gameplay
