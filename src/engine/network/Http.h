#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Event.h"
#include "engine/files/FileSystem.h"
#include "engine/objects/Routine.h"

namespace Engine {

class HttpTransfer;

enum class HttpMethod { Get, Head, Put, Post };

struct HttpHeader {
    std::string name;
    std::string value;
};

struct HttpRequest {
    std::string url;
    HttpMethod method = HttpMethod::Get;
    std::vector<HttpHeader> headers = {};
    std::string body = {};
    /// Seconds for all of it; 0 lets it run for as long as data flows.
    float timeLimit = 0;
    /// Seconds in which nothing comes; then it has timed out.
    float longestSilence = 60;
    /// A longer answer ends as a network error, before it fills the memory.
    std::size_t largestBody = 8u << 20;
    /// Whoever else the server points to is neither asked nor believed. Always so for what has a body.
    bool staysWithHost = false;
    /// Takes the body part by part, as it arrives, so that none of it is kept here; the transfer tells the
    /// status and the headers. An error that it throws ends the transfer as a network error with that text.
    std::function<void(const HttpTransfer& transfer, ByteView part)> receive = {};
    /// Judges the server by its certificate, in DER form, in place of the system and its authorities.
    std::function<bool(ByteView certificate)> acceptsServer = {};
};

/// A request on its way, and then its answer. A routine can wait for it. It is aborted when nobody holds it
/// and nobody handles its end any more.
class HttpTransfer : public Waitable {
public:
    explicit HttpTransfer(HttpRequest request);
    ~HttpTransfer() override;

    bool IsDone() override { return _isDone; }
    /// On the main thread, in a later frame than the request. Not after Abort.
    Event<HttpTransfer&> Finished;
    void Abort();

    /// It ended without a whole answer.
    bool IsNetworkError() const { return _isDone && !_isAnswered; }
    /// That was because it took too long.
    bool IsTimedOut() const { return _isTimedOut; }
    /// The answer is that the request failed: status 400 and above.
    bool IsHttpError() const { return _isAnswered && _status >= 400; }
    /// What went wrong, for people; empty without an error.
    const std::string& GetError() const { return _error; }

    /// -1 until the answer begins, 0 when it never did.
    int GetStatus() const { return _status; }
    /// A page for people. Networks where one has to log in answer so to everything.
    bool IsPage() const { return GetHeader("Content-Type").starts_with("text/html"); }
    /// Empty when missing; the case of the name doesn't count.
    std::string GetHeader(std::string_view name) const;
    /// What has arrived so far; empty when somebody else receives it.
    const std::string& GetBody() const { return _body; }
    /// Of the body, so far.
    std::int64_t GetReceivedBytes() const { return _receivedBytes; }
    /// 0 to 1; stays 0 until the end when the server doesn't tell the length.
    float GetProgress() const;

private:
    friend class HttpLoop;
    struct Connection;

    void TakeHeader(std::string_view line);
    void TakeBody(std::string_view part);
    void Finish(std::string networkError, bool isTimedOut = false);

    std::unique_ptr<Connection> _connection;
    std::vector<HttpHeader> _headers;
    std::string _statusLine;
    std::string _body;
    std::string _error;
    std::int64_t _receivedBytes = 0;
    int _status = -1;
    bool _isAnswered = false;
    bool _isTimedOut = false;
    bool _isDone = false;
};

namespace Http {

/// Any number of transfers run side by side, a few at a time from one server. An answer may send them
/// elsewhere, but never from HTTPS to HTTP. Main thread only.
[[nodiscard]] std::shared_ptr<HttpTransfer> Send(HttpRequest request);
bool IsBusy();

/// Servers are trusted that have this certificate, too, in PEM form. For a server of one's own.
void Trust(const Path& certificate);

}  // namespace Http

}  // namespace Engine
