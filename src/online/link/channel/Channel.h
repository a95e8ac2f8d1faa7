#pragma once

#include "engine/platform/TcpSocket.h"
#include "engine/routine/Task.h"
#include "online/link/ConnectResult.h"
#include "online/link/channel/IChannelHandler.h"
#include "online/link/channel/OutBoundBuffer.h"
#include "protocol/Messages.h"

#include <atomic>
#include <memory>
#include <mutex>
#include <optional>
#include <vector>

namespace Net {

class ActiveLoop;

// One TCP connection, used once. What arrives goes through the chain of handlers on the channel's own thread;
// what is sent leaves on the caller's, as far as the socket takes it. Its owner calls it from one thread.
class Channel {
public:
    explicit Channel(Engine::Task<ConnectResult> connect); // ends with how that went
    ~Channel();                                            // as CloseSocket

    // Before the connection is made.
    void InitChannel(Engine::Platform::AddressFamily family);
    void RegisterChannelHandler(std::shared_ptr<IChannelHandler> handler);
    void UnregisterChannelHandler(const IChannelHandler& handler);

    void ConnectAsync(const std::optional<Engine::Platform::HostAddress>& address, int port);
    bool IsConnected() const { return _isConnected; }

    // These queue; Flush sends, and throws SocketError when the connection is broken.
    void WriteAsyncMessage(const Common::Protocol::Message& message);
    void WriteAsync(std::string_view frame);
    void Flush();

    // Tells the handlers, if it was connected. Ends with the channel's thread.
    Engine::Task<> Close();
    // Tells the handlers nothing, now or later. The channel's thread has ended when it returns.
    void CloseSocket();

private:
    using SocketCode = Engine::Platform::SocketCode;

    // None for a message with an empty body.
    static std::optional<std::string> MakeUnpooledByteBuffer(const Common::Protocol::Message& message);

    void LinkHandlers();
    Engine::Platform::TcpSocket::Completion OnLoop(void (Channel::*finisher)(SocketCode));
    void FinishConnect(SocketCode code);
    void ReceiveAsync();
    void FinishRead(SocketCode code);
    std::optional<size_t> ReadBytes();
    void CloseOnRead();
    void WriteFlushed();
    void FinishWrite(SocketCode code);
    void Release();

    std::unique_ptr<Engine::Platform::TcpSocket> _socket;
    std::shared_ptr<ActiveLoop> _loop; // shared with the socket's operations, which may end after the channel
    const Engine::Task<ConnectResult> _connect;
    std::atomic<bool> _isConnected = false;

    std::recursive_mutex _eventLock; // held while the handlers hear of anything, and to close
    std::vector<std::shared_ptr<IChannelHandler>> _handlers;
    std::string _receiveBuffer;
    bool _isReleased = false;

    std::mutex _writeLock;
    OutBoundBuffer _outBound;
    bool _isWritePending = false; // the socket sends in the background; what follows must wait for that
};

}
