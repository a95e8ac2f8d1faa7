#include "practice/sockets/Connection.h"

#include <netinet/in.h>
#include <netinet/tcp.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cerrno>

namespace Practice {
namespace {

constexpr size_t MostUnread = 1 << 20; // the rest waits in the system

bool IsMerelyBusy(ssize_t result) {
    return result < 0 && (errno == EAGAIN || errno == EINTR);
}

}

Connection::Connection(int socket) : _socket(socket) {
    const int on = 1;
    setsockopt(_socket, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
}

void Connection::Send(std::string_view bytes) {
    _unsent.append(bytes);
    Flush();
}

void Connection::Flush() {
    while (IsOpen() && !_unsent.empty()) {
        const ssize_t sent = send(_socket, _unsent.data(), _unsent.size(), MSG_NOSIGNAL | MSG_DONTWAIT);
        if (IsMerelyBusy(sent))
            return;
        if (sent < 0)
            return Close();
        _unsent.erase(0, static_cast<size_t>(sent));
    }
    if (IsOpen() && _isHangingUp)
        shutdown(_socket, SHUT_WR);
}

void Connection::HangUp() {
    _isHangingUp = true;
    Flush();
}

void Connection::Poll() {
    Flush();
    char buffer[16384];
    for (size_t read = 0; IsOpen() && read < MostUnread;) {
        const ssize_t count = recv(_socket, buffer, sizeof buffer, MSG_DONTWAIT);
        if (IsMerelyBusy(count))
            return;
        if (count <= 0)
            return Close();
        Received.append(buffer, static_cast<size_t>(count));
        read += static_cast<size_t>(count);
    }
}

void Connection::Close() {
    if (IsOpen())
        close(_socket);
    _socket = -1;
}

}
