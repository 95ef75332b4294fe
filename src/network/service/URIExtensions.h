#pragma once

#include <string>
#include <vector>

#include "network/creatives/ConfigURIs.h"

namespace Vexly::VexlyNetwork::Extensions {

/// Where the network keeps the file with this path; empty while nobody has said where its files are.
std::string BuildAssetURI(const std::string& assetName);
/// Adds where all of one kind are.
void BuildAssetURI(const Downloads::Requests::Configurations::ConfigURIs& config,
                   std::vector<std::string>& uris);

}  // namespace Vexly::VexlyNetwork::Extensions
