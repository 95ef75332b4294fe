/*
 * Logs the error when LoadAsset finds nothing of the wanted type at the path it put together.
 */
#include "game/sequence/GameAssetLoader.h"

#include "core/debugging/Devevid.h"

namespace Vexly::Gameplay::MiniGameSequence {

void GameAssetLoader::LogMissing(const std::string& path) {
    Debugging::Devevid::LogErrorFormat(
        "GameAssetLoader", "There is no \"{0}\", or it is neither a template of an object nor of a component",
        {path});
}

}  // namespace Vexly::Gameplay::MiniGameSequence
