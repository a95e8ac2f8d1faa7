#pragma once

#include "practice/sockets/Connection.h"

#include <memory>

namespace Practice {

// A TCP port of this machine's loopback address, served by polling.
class Listener {
public:
    Listener(); // on any free port; throws std::system_error
    ~Listener();
    Listener(const Listener&) = delete;
    Listener& operator=(const Listener&) = delete;

    int Port() const { return _port; }
    // None when nobody waits.
    std::unique_ptr<Connection> Accept();
    // The port is kept, but whoever tries it is refused.
    void SetRefusing(bool refuses);

private:
    void Bind();

    int _socket = -1;
    int _port = 0;
};

}
