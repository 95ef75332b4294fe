/*
 * Paints into the texture that lies on the globe, with circles and routes both ending as strokes
 * in Paint. A place in the world becomes a texel by a ray towards the globe's centre, and a zero
 * vector stands for a miss. Two timers, advanced in OnFrame, drive the growing circle and the
 * route; each ends by completing its shape, running the waiting callbacks and then saving.
 * Initialize has to come before the first timed circle, as it sets that timer's handlers, while a
 * route sets its own at every start.
 */
#include "game/globe/GlobeCanvas.h"

#include <cmath>

#include "core/saving/SaveManager.h"
#include "engine/physics/MeshCollider.h"
#include "engine/physics/Physics.h"
#include "game/animals/GameConstants.h"
#include "game/animals/PlayerPictures.h"
#include "game/globe/UpdateGlobeRenderer.h"
#include "localisation_audio/audio/AudioManager.h"

namespace Vexly::Gameplay {

using namespace Engine;
using Audio::AudioManager;
using Saving::SaveManager;

namespace {

constexpr float COLOR_BLEED_MAX_BRUSH_SCALE = 1;
constexpr float DRAW_BRUSH_SCALE = 0.2f;
/// Units a second.
constexpr float DRAW_PATH_SPEED = 3000;
constexpr int CANVAS_TEXTURE_SIZE = 1024;
constexpr const char* AUDIO_LOOP_TAG = "ColoringTag";
/// From where a place's ray falls onto the globe.
constexpr float HeightAboveGlobe = 100;

bool IsOnGlobe(Vector2 texturePosition) {
    return !(texturePosition == Vector2{});
}

/// An action may add further ones, which wait for the next call.
void RunAll(std::vector<GlobeCanvas::Action>& actions) {
    // The list is emptied before the first call, because an action that pushes into the same
    // vector would otherwise break the loop over it. Empty actions are skipped, as calling one
    // throws.
    for (const auto& action : std::exchange(actions, {})) {
        if (action) action();
    }
}

}  // namespace

void GlobeCanvas::Fields(FieldVisitor& f) {
    f("m_Canvas", m_Canvas);
    f("m_DrawingSFXStart", m_DrawingSFXStart);
    f("m_DrawingSFXLoop", m_DrawingSFXLoop);
    f("m_DrawingSFXEnd", m_DrawingSFXEnd);
    f("m_CircleBrushTexture", m_CircleBrushTexture);
    f("m_Globe", m_Globe);
}

bool GlobeCanvas::Initialize() {
    m_DrawCircleTimer.SetHandlingPauseManager(true);
    m_DrawCircleTimer.OnUpdate = [this] { DrawCircleUpdate(); };
    m_DrawCircleTimer.OnDone = [this] { DrawCircleDone(); };
    if (!m_Canvas) return true;
    auto saved = PlayerPictures::Load(GameConstants::GetGlobeDrawingTexturePath(),
                                      GameConstants::GLOBE_DRAWING_TEXTURE_NAME);
    // A picture of another size is refused like a missing one, since the wrapping of strokes, the
    // pole test and the stretch of circles all count in texels of a 1024 square.
    const bool isSaved =
        saved && saved->GetWidth() == CANVAS_TEXTURE_SIZE && saved->GetHeight() == CANVAS_TEXTURE_SIZE;
    if (isSaved)
        m_Canvas->ContinuePainting(saved);
    else
        m_Canvas->SetCanvasTexture(
            Drawing::Canvas::CreateCanvasTexture(CANVAS_TEXTURE_SIZE, CANVAS_TEXTURE_SIZE));
    if (Material* material = GetMaterial())
        material->SetTextureScale(Shader::MainTexture, DRAWING_TEXTURE_TILING);
    SaveManager& saves = SaveManager::GetInstance();
    saves.AddEncryptedKey(GameConstants::SAVE_MANAGER_WORLD_MAP_ALPHA_KEY);
    SetAlpha(saves.Load(GameConstants::SAVE_MANAGER_WORLD_MAP_ALPHA_KEY, 1.0f));
    return isSaved;
}

Material* GlobeCanvas::GetMaterial() const {
    return m_Canvas && m_Canvas->Renderer ? m_Canvas->Renderer->GetMaterial().get() : nullptr;
}

void GlobeCanvas::SetAlpha(float alpha) {
    if (Material* material = GetMaterial()) material->SetNumber(ALPHA_PROPERTY_NAME, alpha);
}

void GlobeCanvas::PaintWholeMap() {
    // No animal lives at the South Pole, and no path leads there.
    if (!m_Canvas || IsPainted(CANVAS_TEXTURE_SIZE / 2, 8)) return;
    m_Canvas->Clear(Color::White);
    SaveCanvas();
}

void GlobeCanvas::OnFrame() {
    m_DrawCircleTimer.Update();
    m_DrawPathTimer.Update();
}

void GlobeCanvas::OnDestroyed() {
    // A route cut short here never reaches DrawPathDone, which would have ended the loop.
    StopLoopingSFX();
}

// Takes the first hit with a main texture and a mesh collider. With a 1024 picture and a tiling of
// 0.577 in y, a hit at (0.5, 0.5) gives about (512, 295).
Vector2 GlobeCanvas::GetTexturePosition(Vector3 worldPosition) const {
    Vector3 center = m_Globe->GetTransform().GetPosition();
    for (const RayHit& hit : Physics::CastRay({worldPosition, (center - worldPosition).Normalized()})) {
        auto* renderer = hit.collider->GetObject().Get<Renderer>();
        const Material* material = renderer ? renderer->GetSharedMaterial().get() : nullptr;
        auto picture = material ? material->GetMainTexture() : nullptr;
        if (!picture || !dynamic_cast<MeshCollider*>(hit.collider)) continue;
        Vector2 tiling = material->GetTextureScale(Shader::MainTexture);
        return {hit.textureCoordinate.x * static_cast<float>(picture->GetWidth()) * tiling.x,
                hit.textureCoordinate.y * static_cast<float>(picture->GetHeight()) * tiling.y};
    }
    return {};
}

void GlobeCanvas::Paint(Vector2 start, Vector2 end, float brushScale) {
    if (!m_Canvas || !IsOnGlobe(start) || !IsOnGlobe(end)) return;
    m_Canvas->SetBrushScale(brushScale);
    m_Canvas->SetBrushTexture(m_CircleBrushTexture);
    // Where the map's left and right border meet, paint goes on on the other side.
    constexpr auto around = static_cast<float>(CANVAS_TEXTURE_SIZE);
    // Takes the short way round: from x 1000 to x 20 the difference of -980 rounds to -1 turn, so
    // the end becomes 1044 and the stroke is 44 texels long instead of 980.
    end.x -= std::round((end.x - start.x) / around) * around;
    // Copies one map width to each side fill the part beyond the border: 1000 to 1044 is also
    // drawn at -24 to 20, while the copy at 2024 lies outside and is skipped.
    for (float shift : {-around, 0.0f, around}) {
        float reach = m_Canvas->GetBrushWidth() / 2;
        if (std::max(start.x, end.x) + shift + reach < 0 || std::min(start.x, end.x) + shift - reach > around)
            continue;
        m_Canvas->RenderLine(start + Vector2{shift, 0}, end + Vector2{shift, 0});
    }
}

void GlobeCanvas::DrawCircleStart(Vector3 worldPosition, Action callback, bool immediately) {
    m_OnDrawCircleDone.push_back(std::move(callback));
    Vector3 outwards = (worldPosition - m_Globe->GetTransform().GetPosition()).Normalized();
    m_CircleCenterTexturePosition = GetTexturePosition(worldPosition + outwards * HeightAboveGlobe);
    if (!immediately) return m_DrawCircleTimer.Start();
    // Read before Stop ends the growing. A circle cut off halfway may cover both test points
    // already, so it is completed rather than taken as done.
    const bool isGrowing = m_DrawCircleTimer.IsStarted();
    m_DrawCircleTimer.Stop();
    // Whoever comes back finds it as it was, and there is nothing to save.
    if (!isGrowing && IsCirclePainted()) return RunAll(m_OnDrawCircleDone);
    DrawCircleDone();
}

/// Looks on both sides of the middle, since the route to the animal has painted one of them already.
bool GlobeCanvas::IsCirclePainted() const {
    if (!m_Canvas || !m_CircleBrushTexture || !IsOnGlobe(m_CircleCenterTexturePosition)) return false;
    // A full circle reaches half the brush's height from its middle, so a quarter lies well
    // inside: 32 texels up and down for a brush of 128.
    const int inside = m_CircleBrushTexture->GetHeight() / 4;
    const auto x = static_cast<int>(m_CircleCenterTexturePosition.x);
    const auto y = static_cast<int>(m_CircleCenterTexturePosition.y);
    return IsPainted(x, y + inside) && IsPainted(x, y - inside);
}

bool GlobeCanvas::IsPainted(int x, int y) const {
    return m_Canvas->GetCanvasTexture()->GetPixel(x, y).r > 200;
}

/// The map is stretched towards the poles, and a circle on the globe is wider there.
void GlobeCanvas::PaintCircle(float brushScale) {
    if (!m_Canvas || !m_CircleBrushTexture) return;
    float mapHeight = DRAWING_TEXTURE_TILING.y * CANVAS_TEXTURE_SIZE;
    // The row gives the angle from the pole. Halfway down the used height, about 295 of 591, the
    // sine is 1 and nothing is stretched; a sixth down it is 0.5 and the circle gets twice as
    // wide. The floor of 0.2 limits the stretch to 5 and keeps the division from zero at the
    // poles.
    float stretch = 1 / std::max(std::sin(m_CircleCenterTexturePosition.y / mapHeight * Pi), 0.2f);
    float radius = static_cast<float>(m_CircleBrushTexture->GetWidth()) * brushScale / 2;
    Vector2 side{radius * (stretch - 1), 0};
    // Asked before the sideways shift, which would turn the zero of a miss into two places that
    // Paint accepts.
    if (IsOnGlobe(m_CircleCenterTexturePosition))
        Paint(m_CircleCenterTexturePosition - side, m_CircleCenterTexturePosition + side, brushScale);
}

void GlobeCanvas::DrawCircleUpdate() {
    PaintCircle(m_DrawCircleTimer.GetTimeSpent() / m_DrawCircleTimer.GetStartTime());
}

void GlobeCanvas::DrawCircleDone() {
    PaintCircle(COLOR_BLEED_MAX_BRUSH_SCALE);
    // Callbacks come before the save, so paint that they add at once is in the texture by then.
    RunAll(m_OnDrawCircleDone);
    SaveCanvas();
}

void GlobeCanvas::BeginPath(GlobeBezierPath& path) {
    m_DrawingPath = path;
    path.PreCalculatePoints();
    m_LastDrawPoint = GetTexturePosition(path.GetPointOnPath(0, Curves::Space::World));
}

void GlobeCanvas::PaintPath(GlobeBezierPath& path) {
    constexpr int steps = 60;
    BeginPath(path);
    // Begins at 1, since BeginPath has stored the point for 0 as the one to go on from. Nothing is
    // saved here; the paint waits for the next SaveCanvas.
    for (int step = 1; step <= steps; ++step) PaintPathTo(static_cast<float>(step) / steps);
}

void GlobeCanvas::DrawPathStart(GlobeBezierPath* drawingPath, Action onComplete) {
    m_OnDrawPathDone.push_back(std::move(onComplete));
    if (!drawingPath || !m_Canvas) return RunAll(m_OnDrawPathDone);
    BeginPath(*drawingPath);
    m_DrawPathTimer.SetHandlingPauseManager(true);
    m_DrawPathTimer.OnUpdate = [this] { PaintPathTo(m_DrawPathTimer.GetRatio()); };
    m_DrawPathTimer.OnDone = [this] { DrawPathDone(); };
    m_DrawPathTimer.Start(drawingPath->GetLength() / DRAW_PATH_SPEED);
    StartLoopingSFX();
}

void GlobeCanvas::PaintPathTo(float ratio) {
    if (!m_DrawingPath) return;
    Vector3 place = m_DrawingPath->GetPointOnPath(ratio, Curves::Space::World);
    Vector2 point = GetTexturePosition(place);
    // A miss leaves the last point as it was, so the next hit bridges the gap with a straight
    // stroke. If the start itself missed, the first hit paints a single dot.
    if (!IsOnGlobe(point)) return;
    Paint(IsOnGlobe(m_LastDrawPoint) ? m_LastDrawPoint : point, point, DRAW_BRUSH_SCALE);
    m_LastDrawPoint = point;
}

void GlobeCanvas::DrawPathDone() {
    PaintPathTo(1);
    StopLoopingSFX();
    RunAll(m_OnDrawPathDone);
    SaveCanvas();
}

void GlobeCanvas::SaveCanvas() {
    UpdateGlobeRenderer::TakePicture();
    const Material* material = GetMaterial();
    if (material && !SaveManager::IsInstanceNull())
        SaveManager::GetInstance().Save(GameConstants::SAVE_MANAGER_WORLD_MAP_ALPHA_KEY,
                                        material->GetNumber(ALPHA_PROPERTY_NAME));
}

void GlobeCanvas::StartLoopingSFX() {
    if (auto* audio = AudioManager::GetInstance())
        audio->PlayLoopingSFX(AUDIO_LOOP_TAG, m_DrawingSFXStart, m_DrawingSFXLoop, m_DrawingSFXEnd, 1, false);
}

void GlobeCanvas::StopLoopingSFX() {
    if (AudioManager::IsInstanceNull()) return;
    auto* audio = AudioManager::GetInstance();
    if (audio->IsLoopingSFXPlaying(AUDIO_LOOP_TAG)) audio->StopLoopingSFX(AUDIO_LOOP_TAG, false);
}

}  // namespace Vexly::Gameplay
