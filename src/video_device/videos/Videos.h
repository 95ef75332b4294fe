#pragma once

namespace Vexly::Videos {

/// Makes what shows films known to content, and lets the device's movie player answer.
void RegisterVideos();

}  // namespace Vexly::Videos
