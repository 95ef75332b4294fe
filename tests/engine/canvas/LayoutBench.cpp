/*
 * Times the layout of one large canvas in three situations: nothing has changed, the spacing
 * changes on every round, and a bare walk down the tree serves for comparison. The three
 * benchmarks build the same 400 widgets afresh, so their times can be set side by side. The
 * widgets' destructor empties the world again, so the next benchmark starts without leftovers.
 */
#include <benchmark/benchmark.h>

#include "engine/canvas/CanvasUpdates.h"
#include "engine/canvas/LayoutElement.h"
#include "engine/canvas/LayoutGroup.h"
#include "engine/canvas/UICanvas.h"
#include "engine/objects/Lifecycle.h"

namespace {

using namespace Engine;

/// A settings screen: 40 rows of ten widgets each, in one long list.
struct ManyWidgets {
    ManyWidgets() {
        auto& root = SceneObject::Create("Canvas");
        Canvas = &root.Add<UICanvas>();
        List = &SceneObject::Create("List", &root).Add<VerticalLayoutGroup>();
        for (int row = 0; row < 40; ++row) {
            auto& line = SceneObject::Create("Row", &List->GetObject());
            line.Add<HorizontalLayoutGroup>().SetSpacing(4);
            for (int i = 0; i < 10; ++i)
                SceneObject::Create("Widget", &line).Add<LayoutElement>().SetPreferredWidth(40);
        }
        // The first layout happens here, outside the timed loops, so that CalmCanvas measures only
        // rounds without changes.
        CanvasUpdates::Run();
    }
    ~ManyWidgets() { Lifecycle::DestroyEverything(); }

    UICanvas* Canvas;
    VerticalLayoutGroup* List;
};

void CalmCanvas(benchmark::State& state) {
    ManyWidgets widgets;
    for (auto _ : state) CanvasUpdates::Run();
}
BENCHMARK(CalmCanvas);

void WholeNewLayout(benchmark::State& state) {
    ManyWidgets widgets;
    float spacing = 0;
    for (auto _ : state) {
        // The value differs from the last round's, so there is a real change to lay out.
        widgets.List->SetSpacing(spacing += 1);
        CanvasUpdates::Run();
    }
}
BENCHMARK(WholeNewLayout);

/// The least that any layout needs: every rectangle from its parent's.
void FollowAll(SceneObject& object, const Rectangle* parent) {
    auto* rectangle = object.Get<Rectangle>();
    if (rectangle) rectangle->Follow(parent);
    // Parents come before children, as a child is placed from its parent's finished rectangle.
    for (SceneObject* child : object.GetChildren()) FollowAll(*child, rectangle);
}

void PlainRecursivePass(benchmark::State& state) {
    ManyWidgets widgets;
    float offset = 0;
    for (auto _ : state) {
        widgets.List->GetTransform().SetLocalPosition({0, offset += 1});
        FollowAll(widgets.Canvas->GetObject(), nullptr);
    }
}
BENCHMARK(PlainRecursivePass);

}  // namespace
