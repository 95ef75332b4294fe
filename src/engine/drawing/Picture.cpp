#include "engine/drawing/Picture.h"

#include <limits>
#include <unordered_map>
#include <utility>

namespace Engine {

namespace {

/// Each is drawn by itself, and looking at everything once for each of many costs more than it saves.
constexpr std::size_t MostChanges = 6;
/// Comparing more of them with each other would take longer than drawing.
constexpr std::size_t MostCompared = 80;

/// Joins the two whose rectangle holds the fewest pixels that didn't change.
void JoinNearest(std::vector<PixelRect>& changes) {
    std::size_t first = 0;
    std::size_t second = 1;
    long least = std::numeric_limits<long>::max();
    for (std::size_t i = 0; i < changes.size(); ++i) {
        for (std::size_t j = i + 1; j < changes.size(); ++j) {
            const long waste = changes[i].Around(changes[j]).Area() - changes[i].Area() - changes[j].Area();
            if (waste >= least) continue;
            least = waste;
            first = i;
            second = j;
        }
    }
    changes[first] = changes[first].Around(changes[second]);
    changes.erase(changes.begin() + static_cast<std::ptrdiff_t>(second));
}

void JoinOverlapping(std::vector<PixelRect>& changes) {
    for (PixelRect change : std::exchange(changes, {})) {
        // With each that is joined it may reach another one.
        auto findReached = [&] {
            return std::ranges::find_if(
                changes, [&](const PixelRect& other) { return !other.Inside(change).IsEmpty(); });
        };
        for (auto it = findReached(); it != changes.end(); it = findReached()) {
            change = change.Around(*it);
            changes.erase(it);
        }
        changes.push_back(change);
    }
}

void JoinAll(std::vector<PixelRect>& changes) {
    PixelRect all;
    for (const PixelRect& change : changes) all = all.Around(change);
    changes = {all};
}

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
    if (changes.size() > MostCompared) JoinAll(changes);
    while (changes.size() > MostChanges) JoinNearest(changes);
    JoinOverlapping(changes);
    return changes;
}

}  // namespace Engine
