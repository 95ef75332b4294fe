#pragma once

#include <string>
#include <vector>

namespace Vexly::VexlyNetwork::Hub::Button {

class VexlyNetworkHubButtonConfiguration;

/// Chooses how the button behaves at its next showing. The names are those of its templates.
class ButtonAnimations {
public:
    /// Of the family whose turn it is; empty when there is none.
    std::string ChooseNext(const std::vector<std::string>& families,
                           const VexlyNetworkHubButtonConfiguration& configuration);

private:
    std::string PickSimple(std::vector<std::string> animations);

    std::size_t m_AnimationIndex = 0;
    std::size_t m_ComplexAnimationIndex = 0;
    /// Since every simple one has been seen.
    std::vector<std::string> m_UsedAnimations;
};

}  // namespace Vexly::VexlyNetwork::Hub::Button
