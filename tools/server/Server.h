#pragma once

#include <atomic>
#include <functional>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

#include "Accounts.h"
#include "Keys.h"

namespace httplib {
struct Request;
struct Response;
class Server;
}  // namespace httplib

namespace OwnServer {

/// One request as it came.
struct Request {
    std::string Method;
    /// Path and query.
    std::string Target;
    std::vector<std::pair<std::string, std::string>> Headers;
    std::string Body;
};

/// What goes wrong with the next answers below a path.
struct Fault {
    /// "empty"; "late" by some seconds; "error" with some status; "garbled" by a wrong byte; "half", with the
    /// end missing; "silent", which never comes; "whole", whatever part of a file was asked for; "moved",
    /// which points to the same at another host, without encryption.
    std::string Kind;
    /// How addresses begin that it happens to, or method and address: "PUT /account".
    std::string Path = "/";
    /// Seconds or status.
    int Number = 0;
    /// How many answers; less than 0 for all.
    int Times = -1;
};

/// Stands in for the maker's servers on this machine, for tests and for trying things out.
class Server {
public:
    struct Settings {
        /// What it serves: configurations, files, and where it says that players live. Read anew each time.
        Engine::Path Content;
        /// Its keys and the players' accounts. The game finds the server by this folder.
        Engine::Path Data;
        /// HTTPS has the next one. With 0 it takes free ones.
        int Port = 0;
        std::function<void(const Request&)> Received = {};
    };

    explicit Server(Settings settings);
    ~Server();

    /// Ends with "/".
    const std::string& GetUrl() const { return _url; }
    const std::string& GetSecureUrl() const { return _secureUrl; }
    std::vector<Request> GetRequests() const;
    void Add(const Fault& fault);
    void ClearFaults();

private:
    using Handler = void (Server::*)(const httplib::Request&, httplib::Response&);

    /// The port.
    int Open(httplib::Server& server, int port);
    void Take(const httplib::Request& request, httplib::Response& answer);
    void Note(const httplib::Request& request);
    Fault TakeFault(const httplib::Request& request);
    void Wait(int seconds) const;

    void AnswerQuery(const httplib::Request& request, httplib::Response& answer);
    void AnswerAccount(const httplib::Request& request, httplib::Response& answer);
    void AnswerFile(const httplib::Request& request, httplib::Response& answer);
    void AnswerFault(const httplib::Request& request, httplib::Response& answer);
    std::string SignedDocument(const std::string& key, const std::string& knownHash) const;
    std::string ReadText(const Engine::Path& file) const;
    Engine::Path FindPicture(const Engine::Path& picture) const;

    const Settings _settings;
    const Keys _keys;
    Accounts _accounts;
    mutable std::mutex _mutex;
    std::vector<Request> _requests;
    std::vector<Fault> _faults;
    std::atomic<bool> _isOver = false;
    std::string _url;
    std::string _secureUrl;
    std::vector<std::unique_ptr<httplib::Server>> _servers;
    std::vector<std::thread> _threads;
};

}  // namespace OwnServer
