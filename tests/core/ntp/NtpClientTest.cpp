/*
 * Drives NtpClient against a local UDP server to see when it asks, asks again, accepts an answer
 * or gives up, and checks how a datagram's timestamp becomes a date. The fixture writes each event
 * of the client into one text, so a test compares what was heard and how often. The server handler
 * runs apart from the frames, so tests play until something arrives instead of counting on a fixed
 * frame.
 */
#include "core/ntp/NtpClient.h"

#include "core/ntp/NtpDatagram.h"
#include "core/ntp/TimeServer.h"
#include "engine/Fixture.h"
#include "engine/base/Time.h"

namespace Vexly::Ntp {
namespace {

using Engine::Bytes;

std::string TextOf(Engine::Clock::Instant time) {
    return Engine::Clock::Format(time, "%Y-%m-%d %H:%M:%S");
}

TEST(NtpDatagramTest, TimestampsAreMillisecondsSince1900OrFrom2036On) {
    Bytes reply(48);
    // 3819025091.5 s
    std::ranges::copy(Bytes{0xE3, 0xA1, 0xB2, 0xC3, 0x80}, reply.begin() + 40);
    EXPECT_EQ(NtpDatagram(reply).GetTransmitTimestamp(), 3819025091500u);
    EXPECT_EQ(TextOf(NtpDatagram::ToInstant(3819025091500)), "2021-01-07 16:18:11");
    // The 32-bit seconds run out at 2036-02-07 06:28:16. A small value is counted from there and
    // not from 1900, so 1000 ms lands one second later.
    EXPECT_EQ(TextOf(NtpDatagram::ToInstant(1000)), "2036-02-07 06:28:17");
    EXPECT_THROW(NtpDatagram(Bytes(47)), Engine::ArgumentError);
}

/// The client against a server whose answers each test chooses.
class NtpClientTest : public Engine::WorldTest {
protected:
    NtpClientTest() {
        Client.ResponseReceived.Add([this](Engine::Clock::Instant time) { Heard += TextOf(time) + "\n"; });
        Client.TimeoutElapsed.Add([this] { Heard += "nothing\n"; });
    }

    NtpClient Client;
    std::string Heard;
};

TEST_F(NtpClientTest, OneAnswerServesAllWhoAskMeanwhile) {
    TimeServer server([](int) { return TimeServer::Answer("2026-06-15 12:00:00"); });
    Client.RequestInternetTime(1000);
    Client.RequestInternetTime(1000);
    ASSERT_TRUE(Engine::PlayUntil([&] { return !Heard.empty(); }));
    // Leaves time for a second answer, which would show up in Heard.
    Play(5);
    EXPECT_EQ(Heard, "2026-06-15 12:00:00\n");
    EXPECT_EQ(server.GetQuestions(), std::vector<Bytes>{[] {
                  Bytes question(48);
                  // The bits 00 100 011: no leap warning, version 4, mode 3 for a client.
                  question[0] = 0x23;
                  return question;
              }()});
}

TEST_F(NtpClientTest, UselessAnswersAreFollowedByTheNextAttempt) {
    // The first answer has the right length but holds only zeros, the second is too short. Neither
    // may reach the listeners, as a time or as a timeout.
    TimeServer server([](int attempt) {
        return attempt == 0   ? Bytes(48)
               : attempt == 1 ? Bytes(20)
                              : TimeServer::Answer("2026-06-15 12:00:00");
    });
    Client.RequestInternetTime(1000);
    ASSERT_TRUE(Engine::PlayUntil([&] { return !Heard.empty(); }));
    EXPECT_EQ(Heard, "2026-06-15 12:00:00\n");
    EXPECT_EQ(server.GetQuestions().size(), 3u);
}

TEST_F(NtpClientTest, AfterFiveSilentAttemptsItGivesUp) {
    TimeServer server([](int) { return Bytes(); });
    Client.RequestInternetTime(0.5f);
    ASSERT_TRUE(Engine::PlayUntil([&] { return !Heard.empty(); }));
    EXPECT_EQ(Heard, "nothing\n");
    // The server may record the last question slightly after the client has given up, so the count
    // is awaited.
    EXPECT_TRUE(Engine::PlayUntil([&] { return server.GetQuestions().size() == 5; }));
}

TEST_F(NtpClientTest, ALateAnswerCountsWhileTheRequestGoesOn) {
    // Atomic because the handler reads it while the test changes it, and declared before the
    // server so that it outlives the handler.
    std::atomic<bool> isSlow = true;
    TimeServer server([&](int attempt) {
        if (attempt > 0) return Bytes();
        while (isSlow) std::this_thread::sleep_for(std::chrono::milliseconds(1));
        return TimeServer::Answer("2026-06-15 12:00:00");
    });
    Client.RequestInternetTime(0.2f);
    Play(30);
    EXPECT_EQ(Heard, "");
    // With the time scale at 0 the attempts cannot run out while the held answer to the first
    // question travels. It must still be accepted, although the client has waited past the timeout
    // of 0.2.
    Engine::Time::SetScale(0);
    isSlow = false;
    EXPECT_TRUE(Engine::PlayUntil([&] { return !Heard.empty(); }));
    Engine::Time::SetScale(1);
    EXPECT_EQ(Heard, "2026-06-15 12:00:00\n");
}

TEST_F(NtpClientTest, EachLossOfTheConnectionIsToldOnce) {
    auto ask = [this] {
        Heard.clear();
        Client.RequestInternetTime(0.1f);
        EXPECT_TRUE(Engine::PlayUntil([&] { return !Heard.empty(); }));
    };
    TimeServer server([](int) { return TimeServer::Answer("2026-06-15 12:00:00"); });
    Logged.Problems.clear();
    for (std::size_t loss = 1; loss <= 2; ++loss) {
        Projects::DeploymentSettings::Get().TimeHost = "no such host";
        for (int attempt = 0; attempt < 3; ++attempt) ask();
        // Three failed requests in a row log one problem. The successful request after Announce
        // ends the outage, so the next loss is logged again.
        EXPECT_EQ(Logged.Problems.size(), loss);
        server.Announce();
        ask();
    }
}

}  // namespace
}  // namespace Vexly::Ntp
