/*
 * Steers a message panel with keys and compares where its buttons react with the picture it draws,
 * without opening a window.
 */
#include "engine/platform/MessagePanel.h"

#include <gtest/gtest.h>

#include <set>

namespace Engine {
namespace {

TEST(MessagePanelTest, KeysChooseAButtonAndPressIt) {
    MessagePanel panel("Message", {"Yes", "No", "Later"});
    EXPECT_EQ(panel.PressKey(Key::Submit), 0);
    struct {
        Key key;
        // Each step goes on from the one before. Next wraps from the last button to the first, and
        // Left from the first to the last.
        int chosen;
    } steps[] = {{Key::Right, 1}, {Key::Next, 2}, {Key::Next, 0}, {Key::Left, 2}, {Key::Left, 1}};
    for (const auto& [key, chosen] : steps) {
        EXPECT_FALSE(panel.PressKey(key));
        EXPECT_EQ(panel.PressKey(Key::Submit), chosen);
    }
}

TEST(MessagePanelTest, EveryButtonIsFoundWhereItIsDrawn) {
    const MessagePanel panel("Message", {"Yes", "No"});
    const Image picture = panel.Draw();
    std::vector<int> fromLeft;
    for (int x = 0; x < picture.width; ++x) {
        auto button = panel.FindButton({static_cast<float>(x), 40});
        if (button && (fromLeft.empty() || fromLeft.back() != *button)) fromLeft.push_back(*button);
        // The corner has the background's colour. Along this row a pixel may differ from it
        // exactly where a button is found.
        EXPECT_EQ(button.has_value(), picture.Get(x, 40) != picture.Get(0, 0)) << x;
    }
    EXPECT_EQ(fromLeft, (std::vector<int>{0, 1}));
}

TEST(MessagePanelTest, EveryScriptIsWritten) {
    std::set<Bytes> pictures;
    const std::vector<std::string> texts{"", "Ger", "Gerät", "जगह", "जग", "空间", "空間"};
    // Equal pictures fall together in the set. Characters drawn as the same placeholder would make
    // the last two texts one.
    for (const std::string& text : texts) pictures.insert(MessagePanel(text, {"OK"}).Draw().bytes);
    EXPECT_EQ(pictures.size(), texts.size());
}

}  // namespace
}  // namespace Engine
