/*
 * Tries HTTP transfers, UDP sockets and URL encoding against servers on this machine. Most HTTP
 * tests start a server whose handler answers according to the request, send to it, and play frames
 * until the transfer is done. Handlers run on the server's thread, while the checks of the results
 * run on the test's own. Settings made on Http and DeviceInfo are not tied to a single request, so
 * the tests that change them put them back.
 */
#include "engine/Fixture.h"
#include "engine/base/Url.h"
#include "engine/base/Workers.h"
#include "engine/device/DeviceInfo.h"
#include "engine/files/TemporaryFolder.h"
#include "engine/network/Http.h"
#include "engine/network/LocalTlsServer.h"
#include "engine/network/Udp.h"
#include "server/Server.h"

namespace Engine {
namespace {

using Request = LocalHttpServer::Request;
using Reply = LocalHttpServer::Reply;

class HttpTest : public WorldTest {
protected:
    // Checks that even a request that can't succeed isn't done right after Send, so a caller has
    // time to add its handlers. The request is taken by value, which lets a test change one field
    // and send it again.
    static std::shared_ptr<HttpTransfer> Finish(HttpRequest request) {
        auto transfer = Http::Send(std::move(request));
        EXPECT_FALSE(transfer->IsDone());
        EXPECT_TRUE(PlayUntil([&] { return transfer->IsDone(); }));
        return transfer;
    }
};

// The handler echoes what arrived, so the answer shows method, target and body at once. The ETag
// has a colon in its value and is looked up in lower case, so splitting at the wrong colon or
// comparing case would show.
TEST_F(HttpTest, SendsEachMethodWithHeadersAndBody) {
    LocalHttpServer server([](const Request& request) {
        return Reply{request.method + " " + request.target + " " + request.body, 200, "ETag: \"a:b\"\r\n"};
    });
    struct Case {
        HttpMethod method;
        std::string body;
        std::string answer;
    };
    // The "ä" takes two bytes in UTF-8, so the PUT body is 9 bytes long although it has 8
    // characters. A length counted in characters would cut off the brace.
    for (const Case& each : {Case{HttpMethod::Get, "", "GET /a?b=c "}, Case{HttpMethod::Head, "", ""},
                             Case{HttpMethod::Put, "{\"ä\": 1}", "PUT /a?b=c {\"ä\": 1}"},
                             Case{HttpMethod::Post, "", "POST /a?b=c "}}) {
        auto transfer = Finish({server.GetUrl() + "a?b=c", each.method, {{"X-Test", "1 2"}}, each.body});
        EXPECT_EQ(transfer->GetBody(), each.answer);
        EXPECT_EQ(transfer->GetStatus(), 200);
        EXPECT_EQ(transfer->GetHeader("etag"), "\"a:b\"");
        EXPECT_EQ(transfer->GetError(), "");
        EXPECT_EQ(transfer->GetProgress(), 1);
        EXPECT_NE(server.GetRequests().back().headers.find("X-Test: 1 2\r\n"), std::string::npos);
    }
}

// An answer with a bad status is an HTTP error and keeps its body; no answer at all is a network
// error with status 0. The first request also follows a redirect, from /moved to /missing, and
// reports the status of the last answer.
TEST_F(HttpTest, TellsNoAnswerFromABadOne) {
    LocalHttpServer server([](const Request& request) {
        if (request.target == "/moved") return Reply{"", 302, "Location: /missing\r\n"};
        return Reply{"gone", request.target == "/missing" ? 404 : 0};
    });
    auto missing = Finish({server.GetUrl() + "moved"});
    EXPECT_TRUE(missing->IsHttpError());
    EXPECT_FALSE(missing->IsNetworkError());
    EXPECT_EQ(missing->GetStatus(), 404);
    EXPECT_EQ(missing->GetBody(), "gone");
    EXPECT_NE(missing->GetError().find("404"), std::string::npos);

    // The server hangs up on the first URL, the second has a scheme other than HTTP, and the third
    // is empty. All have to end as ordinary failed transfers, not as exceptions from Send.
    for (const std::string& url :
         {server.GetUrl() + "silent", std::string("file:///etc/hostname"), std::string()}) {
        auto silent = Finish({url});
        EXPECT_TRUE(silent->IsNetworkError()) << url;
        EXPECT_FALSE(silent->IsHttpError());
        EXPECT_EQ(silent->GetStatus(), 0);
        EXPECT_NE(silent->GetError(), "");
    }
}

// The server's certificate is self-signed, so the request fails unless its own callback accepts
// it.
TEST_F(HttpTest, ARequestMayJudgeTheServerItself) {
    SelfSigned identity;
    LocalTlsServer server(identity);
    HttpRequest request{"https://" + server.GetHost()};
    EXPECT_TRUE(Finish(request)->IsNetworkError());
    request.acceptsServer = [](ByteView) { return true; };
    EXPECT_EQ(Finish(request)->GetError(), "");
    // Refuses because the certificate it gets isn't empty, which also shows that the callback is
    // given its bytes.
    request.acceptsServer = [](ByteView certificate) { return certificate.empty(); };
    EXPECT_TRUE(Finish(request)->IsNetworkError());
    // An exception in the callback counts as a refusal and doesn't leave the transfer.
    request.acceptsServer = [](ByteView) -> bool { throw FormatError("damaged"); };
    EXPECT_TRUE(Finish(request)->IsNetworkError());
    // Without the callback the server is refused again, so the earlier acceptance wasn't
    // remembered for this host.
    request.acceptsServer = {};
    EXPECT_TRUE(Finish(request)->IsNetworkError());
}

// A 302 must not turn the PUT into a GET or drop its body, as some clients do with a POST.
TEST_F(HttpTest, ARedirectedUploadKeepsItsBody) {
    LocalHttpServer server([](const Request& request) {
        if (request.target == "/old") return Reply{"", 302, "Location: /new\r\n"};
        return Reply{request.method + " " + request.body};
    });
    EXPECT_EQ(Finish({server.GetUrl() + "old", HttpMethod::Put, {}, "picture"})->GetBody(), "PUT picture");
}

// A redirect to another host is refused for a request that must stay with its host and for
// uploads, and one from a secure to an open connection is refused as well. A plain GET may follow.
TEST_F(HttpTest, OnlyWhatIsPublicFollowsAServerElsewhere) {
    TemporaryFolder folder;
    folder.Write("served/files/picture", "picture");
    OwnServer::Server server({folder / "served", folder / "server"});
    server.Add({"moved", "/files/picture?far"});
    Http::Trust(folder / "server/certificate.pem");
    const std::string open = server.GetUrl() + "files/picture?far";
    const std::string secure = server.GetSecureUrl() + "files/picture?far";
    struct Case {
        HttpRequest request;
        const char* error;
    };
    for (const Case& each :
         {Case{{.url = open, .staysWithHost = true}, "another host, 127.0.0.1"},
          Case{{.url = open, .method = HttpMethod::Put, .body = "secret"}, "another host"},
          Case{{.url = open, .method = HttpMethod::Post, .body = "secret"}, "another host"},
          Case{{.url = secure}, "open connection"}}) {
        // The list of requests grows from case to case, so each case compares with the count just
        // before it. Exactly one more means that the redirect was received but not followed.
        std::size_t count = server.GetRequests().size();
        auto transfer = Finish(each.request);
        EXPECT_TRUE(transfer->IsNetworkError());
        EXPECT_NE(transfer->GetError().find(each.error), std::string::npos) << transfer->GetError();
        EXPECT_EQ(server.GetRequests().size(), count + 1) << "somebody else was asked, too";
    }
    server.ClearFaults();
    server.Add({"moved", "/files/picture?far", 0, 1});
    EXPECT_EQ(Finish({open})->GetBody(), "picture");
    // The trust belongs to Http and not to a request, so it would otherwise last into later tests.
    Http::Trust({});
}

TEST_F(HttpTest, AnAnswerThatIsTooLongIsAnError) {
    LocalHttpServer server([](const Request& request) {
        if (request.target == "/headers") {
            std::string headers;
            for (int i = 0; i < 1000; ++i) headers += "X: y\r\n";
            return Reply{"", 200, headers};
        }
        return Reply{std::string(1000, 'x')};
    });
    // A thousand header lines are refused although the body is empty.
    EXPECT_TRUE(Finish({server.GetUrl() + "headers"})->IsNetworkError());
    // The limit is inclusive: a body of 1000 bytes passes with 1000 and fails with 999.
    EXPECT_FALSE(Finish({.url = server.GetUrl(), .largestBody = 1000})->IsNetworkError());
    EXPECT_TRUE(Finish({.url = server.GetUrl(), .largestBody = 999})->IsNetworkError());
}

// With a receive callback the parts go there and GetBody stays empty. The limit of 10 doesn't
// apply then, as all 100,000 bytes arrive.
TEST_F(HttpTest, HandsTheBodyOverPartByPart) {
    const std::string picture(100'000, 'x');
    LocalHttpServer server([&](const Request&) { return Reply{picture, 206}; });
    std::string received;
    // Starts below 0 so that a first part with progress 0 would still count as an advance.
    float progress = -1;
    HttpRequest request{.url = server.GetUrl(), .largestBody = 10};
    request.receive = [&](const HttpTransfer& transfer, ByteView part) {
        EXPECT_EQ(transfer.GetStatus(), 206);
        received += part.AsText();
        EXPECT_EQ(transfer.GetReceivedBytes(), static_cast<std::int64_t>(received.size()));
        EXPECT_GT(transfer.GetProgress(), progress);
        progress = transfer.GetProgress();
    };
    auto transfer = Finish(request);
    EXPECT_EQ(received, picture);
    EXPECT_EQ(transfer->GetBody(), "");
    EXPECT_EQ(transfer->GetError(), "");

    // What the callback throws ends the transfer, and its message becomes the transfer's error.
    request.receive = [](const HttpTransfer&, ByteView) { throw IoError("The disk is full"); };
    transfer = Finish(request);
    EXPECT_TRUE(transfer->IsNetworkError());
    EXPECT_EQ(transfer->GetError(), "The disk is full");
}

// The server answers one connection at a time, so many of the 500 wait in between. Each must still
// end with its own number and not with a neighbour's answer.
TEST_F(HttpTest, ManyTransfersRunSideBySide) {
    LocalHttpServer server([](const Request& request) { return Reply{request.target}; });
    std::vector<std::shared_ptr<HttpTransfer>> transfers;
    for (int i = 0; i < 500; ++i) transfers.push_back(Http::Send({server.GetUrl() + std::to_string(i)}));
    EXPECT_TRUE(PlayUntil(
        [&] { return std::ranges::all_of(transfers, [](const auto& each) { return each->IsDone(); }); }));
    for (int i = 0; i < 500; ++i) EXPECT_EQ(transfers[i]->GetBody(), "/" + std::to_string(i));
}

TEST_F(HttpTest, EndsAtItsTimeLimitAndWithoutANetwork) {
    // Declared before the server, so it outlives the thread that reads it.
    std::atomic<bool> isSlow = true;
    LocalHttpServer server([&](const Request&) {
        while (isSlow) std::this_thread::sleep_for(std::chrono::milliseconds(1));
        return Reply{"late"};
    });
    auto late = Finish({.url = server.GetUrl(), .timeLimit = 0.05f});
    EXPECT_TRUE(late->IsNetworkError());
    EXPECT_TRUE(late->IsTimedOut());
    // The slow handler still occupies the server's only thread; unless it is released, the last
    // request would get no answer and the server couldn't stop.
    isSlow = false;
    DeviceInfo::SetNetwork(NetworkState::None);
    auto offline = Finish({server.GetUrl()});
    EXPECT_TRUE(offline->IsNetworkError());
    // Being offline is told apart from running out of time, though both are network errors.
    EXPECT_FALSE(offline->IsTimedOut());
    DeviceInfo::SetNetwork(NetworkState::Lan);
    EXPECT_EQ(Finish({server.GetUrl()})->GetBody(), "late");
}

class Caller : public Component {
public:
    std::string Answer;

    Routine Ask(std::string url) {
        HttpRequest request{std::move(url)};
        // The coroutine holds the transfer while it waits, so it isn't abandoned and its body can
        // be read afterwards.
        auto transfer = Http::Send(std::move(request));
        co_await transfer;
        Answer = transfer->GetBody();
    }
    // Stores the answer before it throws, so the test sees both that it arrived and that the error
    // was logged.
    void TakeAnswer(HttpTransfer& transfer) {
        Answer = transfer.GetBody();
        throw Error("on purpose");
    }
};

TEST_F(HttpTest, RoutinesAndHandlersGetTheAnswer) {
    Types::Register<Caller>();
    LocalHttpServer server([](const Request& request) { return Reply{request.target}; });
    auto& first = SceneObject::Create("first").Add<Caller>();
    auto& second = SceneObject::Create("second").Add<Caller>();
    first.Start(first.Ask(server.GetUrl() + "routine"));
    // Nobody keeps the returned pointer, yet the answer arrives: a transfer with a handler has to
    // stay alive until it has finished.
    Http::Send({server.GetUrl() + "handler"})->Finished.Add(&second, &Caller::TakeAnswer);
    EXPECT_TRUE(PlayUntil([&] { return !first.Answer.empty() && !second.Answer.empty(); }));
    EXPECT_EQ(first.Answer, "/routine");
    EXPECT_EQ(second.Answer, "/handler");
    EXPECT_TRUE(Logged.HasProblem("on purpose"));
}

// Dropping the last pointer to a transfer without handlers lets it go by the next frame. Abort
// makes a transfer done without calling its Finished handlers; the last request plays more frames,
// in which a late call would show.
TEST_F(HttpTest, NobodyWaitsForAnAbandonedRequest) {
    std::atomic<int> answered = 0;
    LocalHttpServer server([&](const Request&) { return Reply{std::to_string(++answered)}; });
    std::weak_ptr<HttpTransfer> abandoned = Http::Send({server.GetUrl()});
    auto aborted = Http::Send({server.GetUrl()});
    aborted->Finished.Add([](HttpTransfer&) { FAIL(); });
    Play(1);
    EXPECT_TRUE(abandoned.expired());
    aborted->Abort();
    EXPECT_TRUE(aborted->IsDone());
    EXPECT_EQ(Finish({server.GetUrl()})->GetStatus(), 200);
}

// A line break in a value would start a header of its own, so Send throws at once.
TEST_F(HttpTest, AHeaderCantBringOthers) {
    EXPECT_THROW((void)Http::Send({.url = "http://127.0.0.1/", .headers = {{"Cookie", "a\r\nX-Other: b"}}}),
                 ArgumentError);
}

// Writing to a stream whose other end is closed raises SIGPIPE, which ends the process by default.
// The plain write here has no flag against it, so the test gets its -1 only if the signal is
// ignored or handled.
TEST(ClosedConnectionTest, WhoWritesToItGetsAnErrorAndLives) {
    int ends[2];
    ASSERT_EQ(socketpair(AF_UNIX, SOCK_STREAM, 0, ends), 0);
    close(ends[0]);
    EXPECT_EQ(write(ends[1], "x", 1), -1);
    close(ends[1]);
}

TEST(UrlTest, EncodesWhatIsNoLetterOrDigit) {
    EXPECT_EQ(PercentEncode("[\"Ads\",\"T:1a\"]"), "%5B%22Ads%22%2C%22T%3A1a%22%5D");
    // Bytes are encoded, not characters: "ä" becomes %C3%A4. A space becomes %20 and not "+".
    EXPECT_EQ(PercentEncode("aZ09-._~ ä"), "aZ09-._~%20%C3%A4");
}

TEST(UdpTest, ExchangesDatagramsOnAWorker) {
    // Reverses the question, so "abc" comes back as "cba", but leaves a question of one byte
    // unanswered. The second socket therefore waits in vain, and its Receive must throw.
    LocalUdpServer server([](const Bytes& question) {
        return question.size() == 1 ? Bytes() : Bytes(question.rbegin(), question.rend());
    });
    std::string answer;
    bool isDone = false;
    Workers::Run(
        [&] {
            UdpSocket socket(LookUpHost("localhost").back(), server.GetPort(), 10);
            socket.Send("abc");
            answer = ByteView(socket.Receive(48)).AsText();
            UdpSocket impatient("127.0.0.1", server.GetPort(), 0.05f);
            impatient.Send("x");
            EXPECT_THROW(impatient.Receive(48), IoError);
        },
        [&] { isDone = true; });
    EXPECT_TRUE(PlayUntil([&] { return isDone; }));
    EXPECT_EQ(answer, "cba");
    EXPECT_THROW(LookUpHost("no such host"), IoError);
}

}  // namespace
}  // namespace Engine
