#pragma once

#include <string>
#include <string_view>

namespace Practice {

// One TCP connection that never blocks: Poll moves the bytes both ways.
class Connection {
public:
    explicit Connection(int socket);
    ~Connection() { Close(); }
    Connection(const Connection&) = delete;
    Connection& operator=(const Connection&) = delete;

    // What the system does not take at once leaves with later polls.
    void Send(std::string_view bytes);
    void Poll();
    // What has arrived stays readable.
    void Close();
    // Once all has left. The other side gets it to the end, and closes. A later Send closes this side.
    void HangUp();
    bool IsOpen() const { return _socket >= 0; }

    // All that has arrived; the reader erases what it has used.
    std::string Received;

private:
    void Flush();

    int _socket;
    std::string _unsent;
    bool _isHangingUp = false;
};

}
