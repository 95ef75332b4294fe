#include "engine/drawing/Picture.h"

#include <unordered_map>

namespace Engine {

namespace {

/// Each is drawn by itself, and looking at everything once for each of many costs more than it saves.
constexpr std::size_t MostChanges = 6;

}  // namespace

std::vector<PixelRect> FindChanges(const Picture& before, const Picture& now) {
    std::unordered_map<std::uint64_t, std::size_t> turns;
    for (std::size_t i = 0; i < before.size(); ++i) turns[before[i].look] = i;

    std::vector<PixelRect> changes;
    std::vector<bool> isLeft(before.size());
    std::size_t next = 0;
    for (const PicturePart& part : now) {
        auto turn = turns.find(part.look);
        // What is drawn earlier than before may lie behind something else now.
        if (turn == turns.end() || turn->second < next) {
            AddPart(changes, part.place);
            continue;
        }
        isLeft[turn->second] = true;
        next = turn->second + 1;
    }
    for (std::size_t i = 0; i < before.size(); ++i) {
        if (!isLeft[i]) AddPart(changes, before[i].place);
    }
    if (changes.size() <= MostChanges) return changes;
    PixelRect all;
    for (const PixelRect& change : changes) all = all.Around(change);
    return {all};
}

}  // namespace Engine
