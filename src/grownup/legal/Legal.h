#pragma once

namespace Vexly::Legal {

void RegisterLegalTypes();

}  // namespace Vexly::Legal
