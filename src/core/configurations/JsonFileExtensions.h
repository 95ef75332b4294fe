#pragma once

#include "core/json/JsonFile.h"
#include "engine/files/Files.h"

namespace Vexly::Configurations::Extensions {

/// The same content, whatever hashes the documents carry at any depth. None equals only none.
bool IsEqualByValue(const Vexly::Json::JsonFilePtr& a, const Vexly::Json::JsonFilePtr& b);
bool IsEqualByValue(const Engine::TablePtr& a, const Engine::TablePtr& b);
bool IsEqualByValue(const Engine::ListPtr& a, const Engine::ListPtr& b);

/// Copies that share nothing with the original.
Vexly::Json::JsonFilePtr Clone(const Vexly::Json::JsonFilePtr& document);
Engine::TablePtr Clone(const Engine::TablePtr& table);
Engine::ListPtr Clone(const Engine::ListPtr& list);

/// For people to read. An empty document object or path writes nothing.
void WriteFile(const Vexly::Json::JsonFilePtr& document, const Engine::Path& path);

}  // namespace Vexly::Configurations::Extensions
