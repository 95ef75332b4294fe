#pragma once

#include <memory>

#include "core/saving/SignedSaveFile.h"

/// Where the signed file lies, and how it survives damage: a copy beside it, and the file of older versions.
namespace Vexly::Saving::SecureFileStore {

/// The newest file that can be trusted, with the values of an older version's file in it. A device without
/// any gets an empty one; none when there are files, but none that can be trusted.
std::unique_ptr<FileStorage::SignedSaveFile> Load();

/// Writes the file and then the copy beside it. Trouble is reported.
bool Save(FileStorage::SignedSaveFile* file);

}  // namespace Vexly::Saving::SecureFileStore
