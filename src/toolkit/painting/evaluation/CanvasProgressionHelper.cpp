/*
 * Finishes a half-painted picture on a second canvas. Initialize hands the settings to the
 * evaluation beside it, gives the second canvas the properties of the evaluated one and remembers
 * the alpha of the colour that it is cleared with. InitiateCanvasAutofill then draws through
 * SimulateDrawing, which ends in FillCanvas, and starts FadeIn if that alpha was 0. The variant
 * for zones runs the same stroke once for each zone.
 */
#include "toolkit/painting/evaluation/CanvasProgressionHelper.h"

#include "engine/base/Time.h"
#include "toolkit/painting/evaluation/ZoneCanvasEvaluation.h"

namespace Vexly::Gameplay::Drawing::Evaluation {

using Engine::Vector2;

Engine::Ref<CanvasEvaluation> CanvasProgressionHelper::GetEvaluation() const {
    return GetObject().Get<CanvasEvaluation>();
}

void CanvasProgressionHelper::Initialize(Engine::Color defaultAutofillColor, float completionRatio,
                                         bool forceTestCheckpoints, bool generateCheckpoints) {
    auto evaluation = GetEvaluation();
    if (!evaluation) return;
    evaluation->SetCompleteRatio(completionRatio);
    evaluation->SetForceTestHits(forceTestCheckpoints);
    if (generateCheckpoints) evaluation->GenerateReadableTextureCheckpoints();
    _defaultAutofillCanvasTransparency = defaultAutofillColor.a;
    if (!_autofillCanvas || !evaluation->GetCanvas()) return;
    _autofillCanvas->ApplyCanvasProperties(*evaluation->GetCanvas());
    _autofillCanvas->Clear(defaultAutofillColor);
}

void CanvasProgressionHelper::Initialize(Engine::Color defaultAutofillColor, bool generateCheckpoints) {
    // Reads the ratio and the force setting back from the evaluation, so that the full overload
    // leaves them as they are.
    if (auto evaluation = GetEvaluation()) {
        Initialize(defaultAutofillColor, evaluation->GetCompleteRatio(), evaluation->IsForceTestHits(),
                   generateCheckpoints);
    }
}

void CanvasProgressionHelper::InitiateCanvasAutofill() {
    if (!_autofillCanvas || !_autofillCanvas->GetCanvasTexture()) return;
    SimulateDrawing();
    // Only an alpha of exactly 0 fades in. After a clear with alpha 0.5, the strokes show at once.
    if (_defaultAutofillCanvasTransparency == 0) Start(FadeIn());
}

void CanvasProgressionHelper::FillCanvas() {
    constexpr float autofillIncrementOverlap = 0.6f;
    // Relies on InitiateCanvasAutofill, which has checked both the canvas and its texture.
    const Engine::Texture& texture = *_autofillCanvas->GetCanvasTexture();
    // A brush 20 wide steps by 12, so neighbouring strokes overlap. The minimum of 1 keeps the
    // loop below moving when the brush has no width.
    float increment = std::max(_autofillCanvas->GetBrushWidth() * autofillIncrementOverlap, 1.0f);
    auto width = static_cast<float>(texture.GetWidth());
    auto height = static_cast<float>(texture.GetHeight());
    // To and fro between the bottom right and the top left, both of which end in the opposite corner.
    std::vector<Vector2> way;
    // On 100 by 50 with a step of 12, gone = 12 joins (12, 0) to (0, 12), and gone = 108 joins
    // (100, 8) to (58, 50). The extra increment in the limit carries the last pair to the far
    // corner or past it.
    for (float gone = 0; gone < width + height + increment; gone += increment) {
        way.push_back(gone < width ? Vector2{gone, 0} : Vector2{width, gone - width});
        way.push_back(gone < height ? Vector2{0, gone} : Vector2{gone - height, height});
    }
    _autofillCanvas->RenderLine(way);
}

Engine::Routine CanvasProgressionHelper::FadeIn() {
    constexpr float fadeTime = 0.12f;
    if (!_autofillCanvas->Renderer || !_autofillCanvas->Renderer->GetMaterial()) co_return;
    std::shared_ptr<Engine::Material> material = _autofillCanvas->Renderer->GetMaterial();
    for (float elapsed = 0; elapsed < fadeTime; elapsed += Engine::Time::Delta()) {
        Engine::Color color = material->GetColor();
        color.a = elapsed / fadeTime;
        material->SetColor(color);
        co_await Engine::NextFrame{};
    }
    // The last pass leaves the alpha below 1, since elapsed stays under fadeTime there.
    Engine::Color color = material->GetColor();
    color.a = 1;
    material->SetColor(color);
}

void ZoneCanvasProgressionHelper::SimulateDrawing() {
    auto* canvas = dynamic_cast<Drawing::ZoneCanvas*>(GetAutofillCanvas());
    auto* evaluation = dynamic_cast<ZoneCanvasEvaluation*>(GetEvaluation().Get());
    std::vector<float> zones = evaluation ? evaluation->GetAllZoneGreenValues() : std::vector<float>();
    // Without a zone canvas, or without checkpoints that know their zone, one plain fill has to
    // do.
    if (!canvas || zones.empty()) return FillCanvas();
    for (float zone : zones) {
        canvas->SetCurrentZoneGreenValue(zone);
        FillCanvas();
    }
}

}  // namespace Vexly::Gameplay::Drawing::Evaluation
