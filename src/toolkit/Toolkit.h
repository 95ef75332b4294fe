#pragma once

namespace Vexly::Toolkit {

/// Makes the presentation toolkit's components and settings assets known to content.
void RegisterToolkitTypes();

}  // namespace Vexly::Toolkit
