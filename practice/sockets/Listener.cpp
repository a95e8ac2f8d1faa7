#include "practice/sockets/Listener.h"

#include <arpa/inet.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <system_error>

namespace Practice {

Listener::Listener() {
    SetRefusing(false);
}

Listener::~Listener() {
    close(_socket);
}

void Listener::Bind() {
    _socket = socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
    const int on = 1;
    setsockopt(_socket, SOL_SOCKET, SO_REUSEADDR, &on, sizeof on);
    sockaddr_in address{.sin_family = AF_INET,
                        .sin_port = htons(static_cast<uint16_t>(_port)),
                        .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof address;
    auto* any = reinterpret_cast<sockaddr*>(&address);
    if (bind(_socket, any, size) != 0 || getsockname(_socket, any, &size) != 0) {
        const std::system_error error(errno, std::generic_category(), "The port " + std::to_string(_port));
        close(_socket);
        _socket = -1;
        throw error;
    }
    _port = ntohs(address.sin_port);
}

void Listener::SetRefusing(bool refuses) {
    if (_socket >= 0)
        close(_socket);
    Bind();
    if (!refuses)
        listen(_socket, SOMAXCONN);
}

std::unique_ptr<Connection> Listener::Accept() {
    const int accepted = accept4(_socket, nullptr, nullptr, SOCK_NONBLOCK | SOCK_CLOEXEC);
    return accepted >= 0 ? std::make_unique<Connection>(accepted) : nullptr;
}

}
