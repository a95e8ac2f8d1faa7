#pragma once

#include <functional>

// The one thread that waits for all sockets. It begins with the first.
namespace Engine::Platform::SocketWatcher {

// Calls `ready` on that thread whenever the socket has one of these poll events, an error or its end, until
// it answers true or throws. The socket must stay open as long as `ready` lives.
void Watch(int socket, short events, std::function<bool()> ready);

}
