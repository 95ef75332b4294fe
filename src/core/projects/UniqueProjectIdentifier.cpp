/*
 * Fetches the project's identifier from the settings asset at ResourcePath; when no asset loads,
 * the answer is an empty text rather than an error.
 */
#include "core/projects/UniqueProjectIdentifier.h"

#include "engine/content/Resources.h"
#include "engine/objects/Fields.h"

namespace Vexly::Projects {

std::string UniqueProjectIdentifier::GetGlobalIdentifier() {
    auto asset = Engine::Resources::Load<UniqueProjectIdentifier>(ResourcePath);
    return asset ? asset->_identifier : std::string();
}

void UniqueProjectIdentifier::Fields(Engine::FieldVisitor& f) {
    f("Identifier", _identifier);
}

}  // namespace Vexly::Projects
