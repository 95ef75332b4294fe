#include "Server.h"

#include <httplib.h>

#include <algorithm>

#include "content/Pictures.h"
#include "engine/base/Errors.h"
#include "engine/crypto/Digest.h"

namespace OwnServer {

using nlohmann::json;
namespace Files = Engine::Files;

namespace {

/// Where documents say that this server is.
constexpr const char* UsualUrl = "http://localhost:8088/";
constexpr const char* UsualSecureUrl = "https://localhost:8089/";

void ReplaceAll(std::string& text, std::string_view from, const std::string& to) {
    for (std::size_t at = text.find(from); at != text.npos; at = text.find(from, at + to.size()))
        text.replace(at, from.size(), to);
}

std::string Md5(const std::string& text) {
    return Engine::ToHex(Engine::Digest(Engine::DigestKind::Md5, text));
}

/// The length is told, but the connection ends before.
void CutInHalf(httplib::Response& answer) {
    const std::string body = std::exchange(answer.body, "");
    answer.headers.erase("Content-Type");
    answer.set_content_provider(body.size(), "application/octet-stream",
                                [body](std::size_t offset, std::size_t length, httplib::DataSink& sink) {
                                    sink.write(body.data() + offset, length / 2);
                                    return false;
                                });
}

int ToNumber(const httplib::Request& request, const char* name, int fallback) {
    return request.has_param(name) ? std::stoi(request.get_param_value(name)) : fallback;
}

}  // namespace

Server::Server(Settings settings)
    : _settings((Files::CreateFolder(settings.Data), std::move(settings))),
      _keys(_settings.Data),
      _accounts(_settings.Data / "accounts.json") {
    const Engine::Path& data = _settings.Data;
    _servers.push_back(std::make_unique<httplib::Server>());
    _servers.push_back(std::make_unique<httplib::SSLServer>((data / Keys::Certificate).c_str(),
                                                            (data / Keys::CertificateKey).c_str()));
    _url = "http://localhost:" + std::to_string(Open(*_servers[0], _settings.Port)) + "/";
    _secureUrl =
        "https://localhost:" + std::to_string(Open(*_servers[1], _settings.Port ? _settings.Port + 1 : 0)) +
        "/";
    for (auto& server : _servers) _threads.emplace_back([&] { server->listen_after_bind(); });
    Files::Replace(data / "address", _url);
}

Server::~Server() {
    _isOver = true;
    for (std::size_t i = 0; i < _servers.size(); ++i) {
        while (!_servers[i]->is_running()) std::this_thread::yield();
        _servers[i]->stop();
        _threads[i].join();
    }
}

int Server::Open(httplib::Server& server, int port) {
    auto take = [this](const httplib::Request& request, httplib::Response& answer) { Take(request, answer); };
    server.Get(".*", take);
    server.Put(".*", take);
    server.Post(".*", take);
    server.new_task_queue = [] { return new httplib::ThreadPool(64); };
    // A connection that waits for another request would keep a thread.
    server.set_keep_alive_max_count(1);
    // The library's own choice would let two servers share a port. This one lets the next server have it at
    // once.
    server.set_socket_options([](socket_t socket) {
        constexpr int yes = 1;
        setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    });
    if (port == 0) return server.bind_to_any_port("127.0.0.1");
    if (!server.bind_to_port("127.0.0.1", port))
        throw Engine::IoError("Port " + std::to_string(port) + " is taken");
    return port;
}

void Server::Take(const httplib::Request& request, httplib::Response& answer) {
    struct {
        const char* path;
        Handler handler;
    } static constexpr handlers[] = {{"/query", &Server::AnswerQuery},
                                     {"/account", &Server::AnswerAccount},
                                     {"/files/", &Server::AnswerFile},
                                     {"/faults/", &Server::AnswerFault}};
    auto known =
        std::ranges::find_if(handlers, [&](const auto& each) { return request.path.starts_with(each.path); });
    if (known == std::end(handlers)) {
        answer.status = 404;
        return;
    }
    if (known->handler == &Server::AnswerFault) return AnswerFault(request, answer);
    Note(request);
    const Fault fault = TakeFault(request);
    if (fault.Kind == "late") Wait(fault.Number);
    if (fault.Kind == "silent") Wait(3600);
    if (fault.Kind == "whole") const_cast<httplib::Request&>(request).ranges.clear();
    if (fault.Kind == "moved") {
        std::string elsewhere = _url + request.target.substr(1);
        ReplaceAll(elsewhere, "localhost", "127.0.0.1");
        return answer.set_redirect(elsewhere, 307);
    }
    if (fault.Kind == "error") {
        answer.status = fault.Number;
        return answer.set_content("as asked", "text/html");
    }
    (this->*known->handler)(request, answer);
    if (fault.Kind == "garbled" && !answer.body.empty()) answer.body[answer.body.size() / 2] ^= 1;
    if (fault.Kind == "half") CutInHalf(answer);
    if (fault.Kind == "empty") answer.body.clear();
}

void Server::Wait(int seconds) const {
    auto end = std::chrono::steady_clock::now() + std::chrono::seconds(seconds);
    while (!_isOver && std::chrono::steady_clock::now() < end)
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
}

void Server::Note(const httplib::Request& request) {
    Request noted{
        request.method, request.target, {request.headers.begin(), request.headers.end()}, request.body};
    if (_settings.Received) _settings.Received(noted);
    std::lock_guard lock(_mutex);
    _requests.push_back(std::move(noted));
}

std::vector<Request> Server::GetRequests() const {
    std::lock_guard lock(_mutex);
    return _requests;
}

void Server::Add(const Fault& fault) {
    std::lock_guard lock(_mutex);
    _faults.push_back(fault);
}

void Server::ClearFaults() {
    std::lock_guard lock(_mutex);
    _faults.clear();
}

Fault Server::TakeFault(const httplib::Request& request) {
    std::lock_guard lock(_mutex);
    auto fault = std::ranges::find_if(_faults, [&](const Fault& each) {
        return request.target.starts_with(each.Path) ||
               (request.method + " " + request.target).starts_with(each.Path);
    });
    if (fault == _faults.end()) return {};
    Fault taken = *fault;
    if (--fault->Times == 0) _faults.erase(fault);
    return taken;
}

void Server::AnswerFault(const httplib::Request& request, httplib::Response& answer) {
    const std::string kind = request.path.substr(std::string("/faults/").size());
    if (kind == "clear")
        ClearFaults();
    else
        Add({kind, request.has_param("path") ? request.get_param_value("path") : "/",
             ToNumber(request, "number", kind == "error" ? 500 : 5), ToNumber(request, "times", -1)});
    answer.set_content("done\n", "text/plain");
}

/// With this server's own address in place of the usual one.
std::string Server::ReadText(const Engine::Path& file) const {
    std::string text = Files::ReadText(file);
    ReplaceAll(text, UsualUrl, _url);
    ReplaceAll(text, UsualSecureUrl, _secureUrl);
    return text;
}

/// As the game expects it: with its hash, or only the word that its copy is good. What is no document is
/// signed, too: the game has to stand it.
std::string Server::SignedDocument(const std::string& key, const std::string& knownHash) const {
    auto file = Files::Inside(_settings.Content / "configurations", key + ".json");
    const std::string text = ReadText(file.value_or(""));
    const std::string hash = Md5(text);
    if (hash == knownHash) return ":hash:same";
    json document = json::parse(text, nullptr, false);
    if (!document.is_object()) return _keys.Sign(text);
    document[":hash"] = hash;
    return _keys.Sign(document.dump(-1, ' ', true));
}

void Server::AnswerQuery(const httplib::Request& request, httplib::Response& answer) {
    json all{{"IPLocationInfo", json::parse(ReadText(_settings.Content / "location.json"))}};
    json names = json::array();
    for (const auto& asked : json::parse(request.get_param_value("s")).get<std::vector<std::string>>()) {
        const std::string name = asked.substr(0, asked.find(':'));
        const std::string hash = name == asked ? "" : asked.substr(name.size() + 1);
        names.push_back(name);
        try {
            all[name] = SignedDocument(name, hash);
        } catch (const std::exception& error) {
            all[name] = {{"error", error.what()}};
        }
    }
    all["query"] = {{"s", names}};
    answer.set_content(all.dump(), "application/json");
}

void Server::AnswerAccount(const httplib::Request& request, httplib::Response& answer) {
    std::lock_guard lock(_mutex);
    answer.set_content(
        request.method == "PUT"
            ? _accounts.Answer(request.body)
            : _accounts.Validate(request.get_param_value("userId"), request.get_param_value("privateId"),
                                 request.get_param_value("canAssignNewID") == "True"),
        "application/json");
}

/// A picture may be there as a drawing alone.
Engine::Path Server::FindPicture(const Engine::Path& picture) const {
    Engine::Path drawing = Engine::Path(picture).replace_extension(".svg");
    if (Files::Exists(picture) || picture.extension() != ".png" || !Files::Exists(drawing)) return picture;
    std::lock_guard lock(_mutex);
    Engine::Path drawn = _settings.Data / "drawn" / picture.filename();
    Files::CreateFolder(drawn.parent_path());
    if (!Files::Exists(drawn) || last_write_time(drawn) < last_write_time(drawing))
        ContentBuild::MakePicture(drawing, drawn);
    return drawn;
}

void Server::AnswerFile(const httplib::Request& request, httplib::Response& answer) {
    auto file = Files::Inside(_settings.Content, request.path.substr(1));
    if (file) file = FindPicture(*file);
    if (!file || !Files::Exists(*file)) {
        answer.status = 404;
        return answer.set_content("There is no such file", "text/plain");
    }
    const Engine::Bytes bytes = Files::ReadBytes(*file);
    std::string content =
        file->extension() == ".json" ? ReadText(*file) : std::string(bytes.begin(), bytes.end());
    answer.set_header("ETag", "\"" + Md5(content) + "\"");
    answer.set_header("Server", "own");
    answer.set_content(std::move(content), "application/octet-stream");
}

}  // namespace OwnServer
