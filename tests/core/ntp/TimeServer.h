/*
 * Runs a local UDP server that records the questions it gets and answers with whatever a test's
 * handler returns. Constructing it points the deployment settings at its own address and port,
 * which is how the client finds it. Questions are stored under a mutex, as they arrive outside the
 * test's thread.
 */
#pragma once

#include "core/projects/DeploymentSettings.h"
#include "engine/base/Clock.h"
#include "engine/network/LocalServers.h"

namespace Vexly::Ntp {

/// The time server that the program asks for as long as this lives. The handler gets the number of questions
/// before this one.
class TimeServer {
public:
    explicit TimeServer(std::function<Engine::Bytes(int)> handler)
        : _server([this, handler = std::move(handler)](const Engine::Bytes& question) {
              {
                  std::lock_guard lock(_mutex);
                  _questions.push_back(question);
              }
              // GetQuestions locks the mutex again, so the block above must have released it. The
              // handler also runs unlocked, and a slow one does not hold up a test that reads the
              // questions.
              return handler(static_cast<int>(GetQuestions().size()) - 1);
          }) {
        Announce();
    }
    ~TimeServer() { Projects::DeploymentSettings::Get().TimeHost = ""; }

    /// Again for each world.
    void Announce() {
        auto& settings = Projects::DeploymentSettings::Get();
        settings.TimeHost = "127.0.0.1";
        settings.TimePort = _server.GetPort();
    }

    static Engine::Bytes Answer(const char* time) {
        auto sinceEpoch = *Engine::Clock::Parse(time, "%Y-%m-%d %H:%M:%S") -
                          std::chrono::sys_days(std::chrono::year(1900) / 1 / 1);
        auto seconds = std::chrono::floor<std::chrono::seconds>(sinceEpoch).count();
        Engine::Bytes answer(48);
        // Seconds since 1900, highest byte first: 2021-01-07 16:18:11 is 3819025091 and gives E3
        // A1 B2 C3. The fraction stays zero.
        for (int i = 0; i < 4; ++i) answer[40 + i] = static_cast<std::uint8_t>(seconds >> (24 - 8 * i));
        return answer;
    }

    std::vector<Engine::Bytes> GetQuestions() const {
        std::lock_guard lock(_mutex);
        return _questions;
    }

private:
    // The server comes last: its handler uses the mutex and the list, which must exist before it
    // starts and until it has stopped.
    mutable std::mutex _mutex;
    std::vector<Engine::Bytes> _questions;
    Engine::LocalUdpServer _server;
};

}  // namespace Vexly::Ntp
