#pragma once

/// Scenes that show what the framework can do, each started with `./run --scene NAME`.
namespace Samples {

void Register();

}  // namespace Samples
