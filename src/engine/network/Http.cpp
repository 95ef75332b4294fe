/*
 * Sends HTTP requests with curl, moved on in small steps by functions posted to the main thread.
 * Send builds a transfer with its Connection, which holds the curl handle and its options, and
 * gives it to the HttpLoop. While the loop performs, curl calls back into TakeHeader and TakeBody;
 * an error thrown there is kept as the refusal and ends the request. Finish then drops the
 * connection, sets the result and calls the handlers of Finished.
 */
#include "engine/network/Http.h"

#include <curl/curl.h>
#include <openssl/ssl.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <csignal>

#include "engine/base/Errors.h"
#include "engine/base/MainThread.h"
#include "engine/base/Try.h"
#include "engine/culture/Unicode.h"
#include "engine/device/DeviceInfo.h"
#include "engine/network/Uri.h"

namespace Engine {

namespace {

constexpr long SecondsToConnect = 30;
// Counted for each answer anew, as a status line empties the list.
constexpr std::size_t MostHeaders = 200;

/// Writing to a connection that the other side has closed would end the program. From its start on it
/// doesn't.
[[maybe_unused]] const auto UsualEnd = std::signal(SIGPIPE, SIG_IGN);

/// A line break would let outside text add headers of its own.
HttpRequest Checked(HttpRequest request) {
    for (const auto& [name, value] : request.headers) {
        // The length is given because the text would otherwise end before its zero character.
        if ((name + value).find_first_of(std::string_view("\r\n\0", 3)) != std::string::npos) {
            throw ArgumentError("The header " + name + " holds a line break");
        }
    }
    return request;
}

Path& TrustedCertificate() {
    static Path file;
    return file;
}

/// Without a value, a colon would drop the header.
std::string ToLine(const HttpHeader& header) {
    return header.value.empty() ? header.name + ";" : header.name + ": " + header.value;
}

}  // namespace

struct HttpTransfer::Connection {
    // Curl keeps pointers to the body and to the server check without copying them, so the request
    // must stay unchanged for as long as the handle lives.
    const HttpRequest request;
    CURL* const handle = curl_easy_init();
    curl_slist* headers = nullptr;
    char error[CURL_ERROR_SIZE] = "";
    /// Why the answer was refused here.
    std::string refusal;

    Connection(HttpRequest sent, HttpTransfer& transfer) : request(std::move(sent)) {
        Set(CURLOPT_URL, request.url.c_str());
        Set(CURLOPT_PROTOCOLS_STR, "http,https");
        Set(CURLOPT_FOLLOWLOCATION, 1L);
        Set(CURLOPT_MAXREDIRS, 20L);
        Set(CURLOPT_NOSIGNAL, 1L);
        Set(CURLOPT_ERRORBUFFER, error);
        SetTimeLimits();
        SetReceiver(transfer);
        if (request.acceptsServer)
            SetServerCheck();
        else if (!TrustedCertificate().empty())
            Set(CURLOPT_SSL_CTX_FUNCTION, &AddTrusted);
        if (request.method == HttpMethod::Head) Set(CURLOPT_NOBODY, 1L);
        if (HasBody()) SetBody();
        for (const HttpHeader& header : request.headers) AddHeader(ToLine(header).c_str());
        // Comes last, because SetBody adds to the list as well.
        Set(CURLOPT_HTTPHEADER, headers);
    }
    ~Connection() {
        // The handle refers to the list, so it goes first.
        curl_easy_cleanup(handle);
        curl_slist_free_all(headers);
    }
    Connection(const Connection&) = delete;
    Connection& operator=(const Connection&) = delete;

    /// An error when an answer sends the request where it mustn't go.
    void CheckMove(const std::string& location) const {
        // The address that the current answer came from; a relative location is resolved against
        // it. What is thrown below reaches Receive, which ends the transfer before curl follows.
        char* here = nullptr;
        curl_easy_getinfo(handle, CURLINFO_EFFECTIVE_URL, &here);
        auto from = Uri::Parse(here);
        auto to = from ? from->Follow(location) : std::nullopt;
        if (!to) throw FormatError("The server points to no address");
        // Moving from http to https is allowed, but not back.
        if (from->GetScheme() == "https" && to->GetScheme() != "https")
            throw Error("The server points to an open connection");
        // A body would be sent again to the new host, so it is bound to the first one even without
        // staysWithHost.
        if ((request.staysWithHost || HasBody()) && from->GetHost() != to->GetHost())
            throw Error("The server points to another host, " + to->GetHost());
    }

    /// Empty when all went well.
    std::string Explain(CURLcode result) const {
        if (result == CURLE_OK) return "";
        // Asked first, since curl itself knows only that a callback stopped the transfer.
        if (!refusal.empty()) return refusal;
        return *error ? error : curl_easy_strerror(result);
    }

private:
    template <class T>
    void Set(CURLoption option, T value) {
        curl_easy_setopt(handle, option, value);
    }
    void AddHeader(const char* line) { headers = curl_slist_append(headers, line); }
    bool HasBody() const { return request.method == HttpMethod::Post || request.method == HttpMethod::Put; }

    void SetTimeLimits() {
        Set(CURLOPT_CONNECTTIMEOUT, SecondsToConnect);
        // Together with the next option: less than one byte a second for this long ends the
        // request.
        Set(CURLOPT_LOW_SPEED_LIMIT, 1L);
        Set(CURLOPT_LOW_SPEED_TIME, std::lround(request.longestSilence));
        // Curl wants milliseconds, so 1.5 seconds become 1500. It takes 0 as no limit.
        Set(CURLOPT_TIMEOUT_MS, static_cast<long>(request.timeLimit * 1000));
        // Whoever gives up must not wait for the look-up of the host's name.
        Set(CURLOPT_QUICK_EXIT, 1L);
    }
    void SetReceiver(HttpTransfer& transfer) {
        Set(CURLOPT_PRIVATE, &transfer);
        Set(CURLOPT_HEADERDATA, &transfer);
        Set(CURLOPT_HEADERFUNCTION, &Receive<&HttpTransfer::TakeHeader>);
        Set(CURLOPT_WRITEDATA, &transfer);
        Set(CURLOPT_WRITEFUNCTION, &Receive<&HttpTransfer::TakeBody>);
    }
    void SetBody() {
        // The size is passed along because the body may hold zero characters, where curl would
        // otherwise stop.
        Set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.body.size()));
        Set(CURLOPT_POSTFIELDS, request.body.c_str());
        if (request.method == HttpMethod::Put) {
            // Replaces just the method's name: the body still takes curl's way for POST, straight
            // from memory.
            Set(CURLOPT_CUSTOMREQUEST, "PUT");
            // Else it would put nothing where a redirection leads.
            Set(CURLOPT_POSTREDIR, CURL_REDIR_POST_ALL);
        }
        // The library would wait for a go-ahead that few servers give, and call the body a form.
        AddHeader("Expect:");
        bool hasType = std::ranges::any_of(request.headers, [](const HttpHeader& header) {
            return Unicode::EqualIgnoringCase(header.name, "Content-Type");
        });
        if (!hasType) AddHeader("Content-Type:");
    }

    void SetServerCheck() {
        Set(CURLOPT_SSL_CTX_FUNCTION, &PassToCheck);
        Set(CURLOPT_SSL_CTX_DATA, &request.acceptsServer);
        // The decision lies with acceptsServer alone, which gets the certificate and not the
        // host's name.
        Set(CURLOPT_SSL_VERIFYHOST, 0L);
        // A connection that another request has opened wasn't checked so, and none may rely on this check.
        Set(CURLOPT_FRESH_CONNECT, 1L);
        Set(CURLOPT_FORBID_REUSE, 1L);
        Set(CURLOPT_SSL_SESSIONID_CACHE, 0L);
    }
    // Curl calls this while it sets up a TLS context. The file is loaded in addition to the
    // certificates already there.
    static CURLcode AddTrusted(CURL*, void* context, void*) {
        SSL_CTX_load_verify_file(static_cast<SSL_CTX*>(context), TrustedCertificate().c_str());
        return CURLE_OK;
    }
    static CURLcode PassToCheck(CURL*, void* context, void* acceptsServer) {
        // CheckServer takes the place of OpenSSL's whole verification of the chain.
        SSL_CTX_set_cert_verify_callback(static_cast<SSL_CTX*>(context), &CheckServer, acceptsServer);
        return CURLE_OK;
    }
    static int CheckServer(X509_STORE_CTX* server, void* acceptsServer) {
        // Without a target, i2d_X509 only tells the length. The second call writes and moves its
        // pointer on, which is why it gets `end` and not the data itself.
        Bytes certificate(static_cast<std::size_t>(i2d_X509(X509_STORE_CTX_get0_cert(server), nullptr)));
        unsigned char* end = certificate.data();
        i2d_X509(X509_STORE_CTX_get0_cert(server), &end);
        // Stays false when the check throws, so an error refuses the server.
        bool isAccepted = false;
        Try("The check of a server", [&] {
            isAccepted = (*static_cast<decltype(HttpRequest::acceptsServer)*>(acceptsServer))(certificate);
        });
        X509_STORE_CTX_set_error(server, isAccepted ? X509_V_OK : X509_V_ERR_APPLICATION_VERIFICATION);
        return isAccepted;
    }

    // Makes a curl callback from a member function. Exceptions mustn't pass through C code, so
    // they end here. Returning another number than the size tells curl to give up.
    template <void (HttpTransfer::*Take)(std::string_view)>
    static std::size_t Receive(const char* data, std::size_t, std::size_t size, HttpTransfer* transfer) {
        try {
            (transfer->*Take)({data, size});
            return size;
        } catch (const std::exception& error) {
            transfer->_connection->refusal = error.what();
            return 0;
        }
    }
};

/// Moves all transfers on, once a frame while there are any.
class HttpLoop {
public:
    static HttpLoop& Get() {
        // Never destroyed: transfers may live until the very end of the program.
        static HttpLoop& loop = *new HttpLoop;
        return loop;
    }

    void Add(std::shared_ptr<HttpTransfer> transfer) {
        curl_multi_add_handle(_transfers, transfer->_connection->handle);
        _running.push_back(std::move(transfer));
        // Only the first transfer starts the loop, which then posts itself again. Ended transfers
        // leave the list after their handlers have run, so a request sent from a handler doesn't
        // start a second loop.
        if (_running.size() == 1) MainThread::Post([this] { Advance(); });
    }
    bool IsBusy() const { return !_running.empty(); }
    // Takes the handle away from curl before the connection frees it. The entry in _running stays
    // until the next clean-up in Advance.
    void Remove(HttpTransfer& transfer) {
        curl_multi_remove_handle(_transfers, transfer._connection->handle);
    }

private:
    HttpLoop() {
        // Servers turn away who comes with hundreds at once; the others wait for a free connection.
        curl_multi_setopt(_transfers, CURLMOPT_MAX_HOST_CONNECTIONS, 6L);
    }

    void Advance() {
        auto isForgotten = [](const std::shared_ptr<HttpTransfer>& transfer) {
            // Nobody else holds the transfer and no handler waits for it. Erasing it destroys it,
            // which aborts the request.
            return transfer.use_count() == 1 && !transfer->Finished.HasHandlers();
        };
        std::erase_if(_running, isForgotten);
        if (DeviceInfo::GetNetwork() == NetworkState::None) Disconnect();
        int ignored;
        curl_multi_perform(_transfers, &ignored);
        while (CURLMsg* message = curl_multi_info_read(_transfers, &ignored)) End(*message);
        std::erase_if(_running, [](const auto& transfer) { return transfer->IsDone(); });
        if (!_running.empty()) MainThread::Post([this] { Advance(); });
    }
    void End(const CURLMsg& message) {
        HttpTransfer* transfer = nullptr;
        // The pointer that SetReceiver stored leads from the handle back to its transfer.
        curl_easy_getinfo(message.easy_handle, CURLINFO_PRIVATE, &transfer);
        // Copied, because Finish removes the handle, and with it the message becomes invalid.
        const CURLcode result = message.data.result;
        transfer->Finish(transfer->_connection->Explain(result), result == CURLE_OPERATION_TIMEDOUT);
    }
    void Disconnect() {
        // A copy, because handlers may send new requests and so change the list. They may also
        // abort others in it, hence the question in the loop.
        auto running = _running;
        for (const auto& transfer : running) {
            if (!transfer->IsDone()) transfer->Finish("There is no network");
        }
    }

    CURLM* _transfers = curl_multi_init();
    std::vector<std::shared_ptr<HttpTransfer>> _running;
};

// Checked throws before a connection exists, so a bad header reaches the caller of Send as an
// exception and not as a failed transfer.
HttpTransfer::HttpTransfer(HttpRequest request)
    : _connection(std::make_unique<Connection>(Checked(std::move(request)), *this)) {}

HttpTransfer::~HttpTransfer() {
    Abort();
}

// Does nothing to a finished transfer. On a running one the handlers are dropped without being
// called.
void HttpTransfer::Abort() {
    if (_isDone) return;
    HttpLoop::Get().Remove(*this);
    _connection = nullptr;
    _isDone = true;
    // No finished transfer shows a negative status, even if no answer came.
    _status = std::max(_status, 0);
    _error = "The request was aborted";
    Finished.Clear();
}

std::string HttpTransfer::GetHeader(std::string_view name) const {
    // The first match counts when a header comes several times. A missing one gives the same empty
    // text as one without a value.
    auto header = std::ranges::find_if(
        _headers, [&](const auto& each) { return Unicode::EqualIgnoringCase(each.name, name); });
    return header == _headers.end() ? "" : header->value;
}

// 250 of 1000 bytes give 0.25. Without a usable Content-Length it stays 0 until the end, then
// jumps to 1 if there was an answer.
float HttpTransfer::GetProgress() const {
    if (_isDone) return _isAnswered ? 1 : 0;
    std::string length = GetHeader("Content-Length");
    double total = 0;
    std::from_chars(length.data(), length.data() + length.size(), total);
    return total > 0 ? static_cast<float>(static_cast<double>(_receivedBytes) / total) : 0;
}

// Curl hands over one line at a time, with its line break. Lines without a colon, such as the
// empty one after the last header, are ignored.
void HttpTransfer::TakeHeader(std::string_view line) {
    line = Unicode::Trim(line);
    auto colon = line.find(':');
    if (line.starts_with("HTTP/")) {
        // After a redirection, only the last answer counts.
        _headers.clear();
        _statusLine = line;
        // From "HTTP/1.1 404 Not Found" this leaves "404 Not Found", and reading the number stops
        // at the space. Without a space the rest is empty and the status stays as it was.
        auto code = Unicode::Trim(line.substr(std::min(line.find(' '), line.size())));
        std::from_chars(code.data(), code.data() + code.size(), _status);
    } else if (_headers.size() == MostHeaders) {
        throw Error("The answer has too many headers");
    } else if (colon != std::string_view::npos) {
        _headers.push_back(
            {std::string(line.substr(0, colon)), std::string(Unicode::Trim(line.substr(colon + 1)))});
        const auto& [name, value] = _headers.back();
        // The status line came before, so _status belongs to this answer. Outside the 300s a
        // Location, as a 201 may carry, leads nowhere and isn't checked.
        bool isMoved = _status >= 300 && _status < 400 && Unicode::EqualIgnoringCase(name, "Location");
        if (isMoved) _connection->CheckMove(value);
    }
}

void HttpTransfer::TakeBody(std::string_view part) {
    const HttpRequest& request = _connection->request;
    // Counted before the ways part, so that progress also works when the request takes the parts
    // itself.
    _receivedBytes += static_cast<std::int64_t>(part.size());
    if (request.receive) return request.receive(*this, part);
    // Asked before appending, so the body never grows beyond the limit.
    if (_body.size() + part.size() > request.largestBody) throw Error("The answer is too long");
    _body.append(part);
}

void HttpTransfer::Finish(std::string networkError, bool isTimedOut) {
    // The handle and connection go first and the result is set next, so the handlers see a
    // finished transfer and may send the next request.
    HttpLoop::Get().Remove(*this);
    _connection = nullptr;
    _isDone = true;
    _isAnswered = networkError.empty();
    _isTimedOut = isTimedOut;
    _status = std::max(_status, 0);
    _error = IsHttpError() ? _statusLine : std::move(networkError);
    // An error in a handler must not stop the loop, which has other transfers to serve.
    Try("The answer to a request", [&] { Finished(*this); });
    // A handler may hold the transfer itself.
    Finished.Clear();
}

std::shared_ptr<HttpTransfer> Http::Send(HttpRequest request) {
    auto transfer = std::make_shared<HttpTransfer>(std::move(request));
    // The loop now shares the transfer. Adding it calls no handler yet, so the caller can still
    // attach some to Finished.
    HttpLoop::Get().Add(transfer);
    return transfer;
}

bool Http::IsBusy() {
    return HttpLoop::Get().IsBusy();
}

void Http::Trust(const Path& certificate) {
    // Replaces the file of an earlier call. Requests look whether there is one as they are made,
    // so this should come before the first that needs it.
    TrustedCertificate() = certificate;
}

}  // namespace Engine
