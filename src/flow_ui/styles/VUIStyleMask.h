#pragma once

#include "core/types/EditableSerializableDictionary.h"
#include "flow_ui/styles/PlatformUtility.h"

namespace Vexly::UI::Styles {

/// The parts of a widget that take the style's colours.
enum class VUIStyleMask { None = 0, Background = 1, SoundEffects = 2, Text = 4, Default = 0x7FFFFFFF };
constexpr auto EnumNames(VUIStyleMask) {
    using enum VUIStyleMask;
    return std::to_array<Engine::EnumName<VUIStyleMask>>({{None, "None"},
                                                          {Background, "Background"},
                                                          {SoundEffects, "SoundEffects"},
                                                          {Text, "Text"},
                                                          {Default, "Default"}});
}

using PlatformStyleMaskPair = Types::SerializableKeyValuePair<RuntimePlatform, VUIStyleMask>;

/// The masks of one widget on platforms where it differs from its default.
class PlatformStyleMaskDictionary
    : public Types::EditableSerializableDictionary<RuntimePlatform, VUIStyleMask, PlatformStyleMaskPair> {
public:
    /// A row that names a platform again is kept under that platform's number plus its own place.
    void OnLoaded() override {
        Clear();
        for (std::size_t i = 0; i < KeyValuePairList.size(); ++i) {
            const auto& [platform, mask] = KeyValuePairList[i];
            int shifted = static_cast<int>(platform) + static_cast<int>(i);
            RuntimePlatform key = ContainsKey(platform) ? static_cast<RuntimePlatform>(shifted) : platform;
            if (!ContainsKey(key)) Add(key, mask);
        }
    }
    VUIStyleMask GetActive(VUIStyleMask defaultMask) const {
        const VUIStyleMask* mask = Find(PlatformUtility::GetTargetPlatform());
        return mask ? *mask : defaultMask;
    }
};

}  // namespace Vexly::UI::Styles
