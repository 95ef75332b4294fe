#pragma once

namespace Vexly::UI::Styles {

/// Makes "UI/Grayscale" known: pictures in shades of grey take three colours of a style.
void AddGrayscaleShader();

}  // namespace Vexly::UI::Styles
