/*
 * Keeps the list of pictures that go into an atlas, names them after their files and sorts them by
 * name. For sorting, names are split into runs, their numbers are padded to one width, and the
 * results are compared as texts.
 */
#include "toolkit/sprites/building/VexlySpriteAtlasBuilderTextures.h"

#include <algorithm>

#include "engine/culture/Culture.h"
#include "engine/files/Files.h"

namespace Vexly::Sprites {

namespace {

bool IsDigit(char c) {
    return c >= '0' && c <= '9';
}

/// Digits and what stands between them, in turn.
std::vector<std::string> SplitIntoRuns(std::string_view text) {
    std::vector<std::string> runs;
    for (std::size_t i = 0; i < text.size(); ++i) {
        // A new run begins at the start and wherever digits and other characters meet: "icon10b"
        // gives "icon", "10" and "b". No run is ever empty, which PadNumbers relies on for
        // front().
        if (i == 0 || IsDigit(text[i]) != IsDigit(text[i - 1])) runs.emplace_back();
        runs.back() += text[i];
    }
    return runs;
}

/// Numbers of one width are in order when their texts are.
std::string PadNumbers(const std::vector<std::string>& runs, std::size_t width) {
    std::string padded;
    for (const std::string& run : runs) {
        // The width must be no less than the longest run of digits, or the unsigned subtraction
        // would wrap round to a huge count.
        if (IsDigit(run.front())) padded.append(width - run.size(), '0');
        padded += run;
    }
    return padded;
}

}  // namespace

int NaturalSort(std::string_view string1, std::string_view string2) {
    auto runs1 = SplitIntoRuns(string1);
    auto runs2 = SplitIntoRuns(string2);
    std::size_t width = 0;
    for (const auto* runs : {&runs1, &runs2}) {
        // Runs of letters count too, which only adds zeros to both names alike. "icon9" and
        // "icon10" get width 4 and compare as "icon0009" and "icon0010".
        for (const std::string& run : *runs) width = std::max(width, run.size());
    }
    // The order of letters follows the current culture. "a1" and "a01" pad to the same text and so
    // compare as equal.
    return Engine::Culture::GetCurrent().Compare(PadNumbers(runs1, width), PadNumbers(runs2, width));
}

void VexlySpriteAtlasBuilderTextureInfo::Fields(Engine::FieldVisitor& f) {
    f("_texturePath", _texturePath);
    f("_name", Name);
    f("_anchor", Anchor);
    f("_customAnchorX", CustomAnchorX);
    f("_customAnchorY", CustomAnchorY);
    f("_overlapVertices", OverlapVertices);
    f("_isEmpty", IsEmpty);
}

void VexlySpriteAtlasBuilderTextureInfo::SetTexturePath(std::string path) {
    Name = Engine::Path(path).filename().string();
    const std::string extension = Engine::Path(path).extension().string();
    // Erases the extension wherever it occurs, so "icon.png.png" becomes "icon". An empty one must
    // be skipped: it would be found for ever.
    for (auto at = Name.find(extension); !extension.empty() && at != std::string::npos;
         at = Name.find(extension))
        Name.erase(at, extension.size());
    _texturePath = std::move(path);
}

void VexlySpriteAtlasBuilderTextureListContainer::Fields(Engine::FieldVisitor& f) {
    f("TextureInfos", TextureInfos);
}

bool VexlySpriteAtlasBuilderTextureListContainer::Contains(std::string_view path) const {
    // Compares the texts exactly, so another spelling of the same path counts as absent.
    return std::ranges::find(TextureInfos, path, &VexlySpriteAtlasBuilderTextureInfo::GetTexturePath) !=
           TextureInfos.end();
}

void VexlySpriteAtlasBuilderTextureListContainer::SortByName() {
    // Stable, so names that compare as equal, such as "a1" and "a01", keep the order in which they
    // were added.
    std::ranges::stable_sort(
        TextureInfos, [](const std::string& a, const std::string& b) { return NaturalSort(a, b) < 0; },
        &VexlySpriteAtlasBuilderTextureInfo::Name);
}

void VexlySpriteAtlasBuilderTextureListContainer::SetOverlapForAll(bool overlap) {
    for (auto& info : TextureInfos) info.OverlapVertices = overlap;
}

}  // namespace Vexly::Sprites
