#include "crosspromo/button/ButtonAnimations.h"

#include <algorithm>

#include "crosspromo/button/VexlyNetworkHubButtonConfiguration.h"
#include "engine/base/Random.h"

namespace Vexly::VexlyNetwork::Hub::Button {

std::string ButtonAnimations::ChooseNext(const std::vector<std::string>& families,
                                         const VexlyNetworkHubButtonConfiguration& configuration) {
    if (families.empty()) return "";
    const std::string& family = families[m_AnimationIndex++ % families.size()];
    if (family == "Simple") return PickSimple(configuration.SimpleAnimations);
    const auto& animations = configuration.ComplexAnimations;
    if (family != "Complex" || animations.empty()) return "";
    return animations[m_ComplexAnimationIndex++ % animations.size()];
}

/// Each comes once before any comes again.
std::string ButtonAnimations::PickSimple(std::vector<std::string> animations) {
    auto isUsed = [this](const std::string& name) { return std::ranges::count(m_UsedAnimations, name) > 0; };
    if (std::ranges::all_of(animations, isUsed)) m_UsedAnimations.clear();
    std::erase_if(animations, isUsed);
    if (animations.empty()) return "";
    return m_UsedAnimations.emplace_back(animations[Engine::Random::Index(animations.size())]);
}

}  // namespace Vexly::VexlyNetwork::Hub::Button
