/*
 * Checks that a key list matches only when its stored hash fits the ids together with the text
 * given to Load.
 */
#include "ads/security/MasterKey.h"

#include "ads/AdsFixture.h"

namespace Vexly::Advertising::Security {
namespace {

class MasterKeyTest : public AdsTest {};

TEST_F(MasterKeyTest, OnlyTheListThatWasIssuedMatches) {
    const std::string hash = AdKeyEncryption::SHA1HashStringForUTF8String("", "abc");
    // The standard's own example.
    EXPECT_TRUE(hash.starts_with("ddaf35a193617abacc417349ae204131"));
    auto matches = [&](const std::string& file, const std::string& text) {
        Write("MasterKeys/" + file + ".json", text);
        MasterKey key("MasterKeys/" + file);
        key.Load("c");
        return key.SecuritySignMatch();
    };
    // The ids a and b with the c passed to Load spell "abc", the text hashed above. One more id
    // changes the text, and a list without a hash never matches.
    EXPECT_TRUE(matches("good", R"({"ids": ["a", "b"], "hash": ")" + hash + "\"}"));
    EXPECT_FALSE(matches("longer", R"({"ids": ["a", "b", "d"], "hash": ")" + hash + "\"}"));
    EXPECT_FALSE(matches("unsigned", R"({"ids": ["a", "b"]})"));
    EXPECT_FALSE(MasterKey("MasterKeys/missing").IsSupported());
}

}  // namespace
}  // namespace Vexly::Advertising::Security
