#include "game/sequence/GameAssetLoader.h"

#include "core/debugging/Devevid.h"

namespace Vexly::Gameplay::MiniGameSequence {

void GameAssetLoader::LogMissing(const std::string& assetName) {
    Debugging::Devevid::LogError(
        "GameAssetLoader",
        "The asset " + assetName + " is missing, or is neither a template of an object nor of a component");
}

}  // namespace Vexly::Gameplay::MiniGameSequence
