#pragma once

namespace Vexly::VexlyNetwork::Hub {

/// "Vexly/App Icon" shows a downloaded icon in the shape of a mask, with a picture laid over it, and with the
/// light of the button's effects.
void AddAppIconShader();

}  // namespace Vexly::VexlyNetwork::Hub
