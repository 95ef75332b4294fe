/*
 * Checks a logger whose entries carry tags. An entry goes to the engine's log, which a recorder
 * captures, and to the subscribers of a static event, which receive its tags, message and stack
 * trace. The last test covers how tags are read from text, written back and compared.
 */
#include "core/debugging/Devevid.h"

#include "engine/Fixture.h"

namespace Vexly::Debugging {
namespace {

using Tags = std::vector<std::string>;

// Subscribes itself on construction, so it hears what is logged from its declaration onwards. It
// also insists on a stack trace with every entry, even where the caller passed none.
class Listener : public Engine::Tracked {
public:
    Listener() { Devevid::DevevidLogger.AddOnce(this, &Listener::Hear); }
    void Hear(const Tags& tags, const std::string& message, const std::string& stackTrace) {
        EXPECT_FALSE(stackTrace.empty());
        Heard.emplace_back(tags, message);
        LastStackTrace = stackTrace;
    }
    std::string LastStackTrace;
    std::vector<std::pair<Tags, std::string>> Heard;
};

TEST(DevevidTest, EveryEntryReachesTheLogAndThenTheListenersWithItsTags) {
    Engine::LogRecorder logged;
    Listener listener;
    // The constructor has already added this pair of object and method. A second subscription
    // would put each entry into Heard twice.
    Devevid::DevevidLogger.AddOnce(&listener, &Listener::Hear);
    // An entry logged without tags arrives with the single tag "DEFAULT".
    Devevid::Log("plain");
    // The text "A B" is split at the space into two tags. The placeholders are numbered, so {1}
    // takes "two" and {0} takes 1.
    Devevid::LogErrorFormat("A B", "{1} before {0}", {1, "two"});
    Devevid::LogException("C", Engine::FormatError("broken"));
    EXPECT_EQ(listener.Heard, (std::vector<std::pair<Tags, std::string>>{
                                  {{"DEFAULT"}, "plain"}, {{"A", "B"}, "two before 1"}, {{"C"}, "broken"}}));
    EXPECT_EQ(logged.Lines, (Tags{"plain"}));
    EXPECT_EQ(logged.Problems, (Tags{"two before 1", "broken"}));
}

TEST(DevevidTest, WhatHappenedElsewhereKeepsItsOwnStackTrace) {
    Engine::LogRecorder logged;
    Listener listener;
    // A trace supplied by the caller is handed on unchanged. The warning is recorded among the
    // problems, not among the plain lines.
    Devevid::Log("Bridge", "slow", "at Java", Engine::LogSeverity::Warning);
    EXPECT_EQ(listener.LastStackTrace, "at Java");
    Devevid::LogException("Bridge", Engine::FormatError("broken"), "at Kotlin");
    EXPECT_EQ(listener.LastStackTrace, "at Kotlin");
    EXPECT_EQ(logged.Problems, (Tags{"slow", "broken"}));
}

TEST(DevevidTest, TagsAreReadFromTextAndWrittenBack) {
    // Spaces, commas and semicolons all separate tags, and the empty pieces between them vanish.
    EXPECT_EQ(Devevid::Deserialize(" Audio, Flow;;UI "), (Tags{"Audio", "Flow", "UI"}));
    // Tags are trimmed, empty ones are skipped, and a comma follows each one, including the last.
    EXPECT_EQ(Devevid::Serialize({" a ", "", "b"}), "a,b,");
    // One shared tag is enough, here "b". Case counts, so "B" does not match.
    EXPECT_TRUE(Devevid::Contains({"x", "b"}, {"a", "b"}));
    EXPECT_FALSE(Devevid::Contains({"B"}, {"a", "b"}));
}

}  // namespace
}  // namespace Vexly::Debugging
