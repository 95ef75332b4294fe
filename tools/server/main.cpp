#include <csignal>
#include <iostream>

#include "Server.h"

int main(int count, char** arguments) {
    if (count != 4) {
        std::cerr << "usage: own_server CONTENT-FOLDER DATA-FOLDER PORT\n";
        return 2;
    }
    sigset_t ends;
    sigemptyset(&ends);
    sigaddset(&ends, SIGINT);
    sigaddset(&ends, SIGTERM);
    sigprocmask(SIG_BLOCK, &ends, nullptr);
    try {
        auto show = [](const OwnServer::Request& request) {
            std::cout << request.Method + " " + request.Target + "\n" << std::flush;
        };
        OwnServer::Server server({arguments[1], arguments[2], std::stoi(arguments[3]), show});
        std::cout << "Serving " << arguments[1] << " at " << server.GetUrl() << std::endl;
        int signal = 0;
        sigwait(&ends, &signal);
        return 0;
    } catch (const std::exception& error) {
        std::cerr << "own_server: " << error.what() << '\n';
        return 1;
    }
}
