/*
 * Reads JSON documents into the two configurations and compares the flat name-to-path maps they
 * yield. An unknown name must give an empty string.
 */
#include "online/dlc/DlcConfigurations.h"

#include "online/OnlineFixture.h"

namespace Vexly::Downloads::Dlc {
namespace {

using Content = std::map<std::string, std::string>;

class DlcConfigurationsTest : public OnlineTest {
protected:
    template <class T>
    static Content Read(const std::string& document) {
        T& configuration = T::template Create<T>();
        configuration.LoadFromJsonString(document);
        EXPECT_EQ(configuration.Find("nowhere"), "");
        return configuration.GetContent();
    }
};

TEST_F(DlcConfigurationsTest, NamesLeadToPaths) {
    // The entry with an empty path is dropped.
    EXPECT_EQ(Read<PathsConfiguration>(R"({"lion": "a/lion", "empty": ""})"), (Content{{"lion", "a/lion"}}));
    // Nested names are joined with dots, so d within c within a becomes "a.c.d". The number and
    // the text at the top level are left out.
    EXPECT_EQ(Read<StructureConfiguration>(R"({"a": {"c": {"d": "y"}, "b": "x", "n": 3}, "text": "z"})"),
              (Content{{"a.b", "x"}, {"a.c.d", "y"}}));
}

}  // namespace
}  // namespace Vexly::Downloads::Dlc
