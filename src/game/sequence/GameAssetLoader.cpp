#include "game/sequence/GameAssetLoader.h"

#include "engine/base/Log.h"

namespace Vexly::Gameplay::MiniGameSequence {

void GameAssetLoader::LogMissing(const std::string& assetName) {
    Engine::Log::Error("The asset " + assetName +
                       " is missing, or is neither a template of an object nor of a component");
}

}  // namespace Vexly::Gameplay::MiniGameSequence
