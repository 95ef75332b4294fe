#pragma once

#include <string>

namespace Vexly::VexlyNetwork::Extensions {

/// Where the network keeps the file with this path; empty while nobody has said where its files are.
std::string BuildAssetURI(const std::string& assetName);

}  // namespace Vexly::VexlyNetwork::Extensions
