/*
 * Flattens the nested groups of the credits document into one text. AppendGroups() and
 * AppendGroup() call each other, one level of the document at a time, and append to the same
 * string.
 */
#include "grownup/settings/CreditsConfiguration.h"

namespace Vexly::Settings::Credits {

using Engine::ListPtr;
using Engine::TablePtr;
using Extensions::GetValue;

namespace {

void AppendGroups(std::string& text, const Engine::List& groups);

// Writes the name, then the entries, then the children, then an empty line. "Music" with the entry
// "A" and a child "Instruments" with the entry "B" gives "Music\n\nA\nInstruments\nB\n\n\n". An
// entry that can't be converted to text leaves an empty line.
void AppendGroup(std::string& text, const TablePtr& group) {
    auto name = GetValue(group, "Name", "");
    auto entries = GetValue<ListPtr>(group, "Entries", nullptr);
    auto children = GetValue<ListPtr>(group, "Children", nullptr);
    if (!name.empty()) text += name + (children && !children->empty() ? "\n\n" : "\n");
    if (entries) {
        for (const Engine::Value& entry : *entries)
            text += Extensions::Convert<std::string>(entry).value_or("") + "\n";
    }
    if (children) AppendGroups(text, *children);
    text += "\n";
}

void AppendGroups(std::string& text, const Engine::List& groups) {
    for (const Engine::Value& group : groups) {
        // Anything in the list that is not a table is passed over.
        if (const auto* table = group.As<TablePtr>()) AppendGroup(text, *table);
    }
}

}  // namespace

void CreditsConfiguration::LoadFromJsonFile(const Json::JsonFilePtr& document) {
    auto groups = GetValue<ListPtr>(document->GetValues(), "Credits", nullptr);
    // A document without credits leaves the earlier text in place; otherwise it is replaced as a
    // whole.
    if (!groups || groups->empty()) return;
    _content.clear();
    AppendGroups(_content, *groups);
}

}  // namespace Vexly::Settings::Credits
