/*
 * Carries one connection over a socket and a loop of its own. InitChannel makes both and must come
 * before ConnectAsync. The socket's completions are passed to the loop, where FinishConnect,
 * FinishRead and FinishWrite run one at a time. Bytes read go to the first handler; messages
 * written go into the outbound buffer and leave with a flush. `_eventLock` keeps a release apart
 * from a running finisher, and `_writeLock` guards the buffer and the pending write. Once
 * released, a channel does not come back: a new connection needs a new one.
 */
#include "online/link/channel/Channel.h"

#include "engine/base/MainThread.h"
#include "foundation/core/Debug.h"
#include "online/link/channel/ActiveLoop.h"
#include "protocol/frames/MessageEncoder.h"
#include "services/analytics/AnalyticsMgr.h"
#include "services/analytics/CheckNetworkAlarm.h"

#include <google/protobuf/message.h>

namespace Net {
namespace {

using Common::Protocol::MessageEncoder;
using Engine::Platform::SocketCode;
using Engine::Platform::SocketError;
using Engine::Platform::TcpSocket;

constexpr size_t ReceiveBufferSize = 65536;

SocketError ErrorOf(SocketCode code) {
    return {fmt::format("Socket error {}", static_cast<int>(code)), code};
}

// Reports a failure before it throws. The analytics event is posted, because this runs on the
// loop's thread.
void Validate(SocketCode code) {
    if (code == SocketCode::Success)
        return;
    Analytics::CheckNetworkAlarm::OccurNetError();
    Engine::MainThread::Post(
        [code] { Analytics::AnalyticsMgr::LogEvent("SocketErr", "code", static_cast<int>(code)); });
    throw ErrorOf(code);
}

}

Channel::Channel(Engine::Task<ConnectResult> connect) : _connect(std::move(connect)) {}

Channel::~Channel() {
    // Closes the socket before waiting, so that the thread has nothing more to wait for. There is
    // no loop if InitChannel never got that far.
    Release();
    if (_loop != nullptr)
        _loop->ShutdownAndWait();
}

void Channel::InitChannel(Engine::Platform::AddressFamily family) {
    try {
        // Made before the loop: if this throws, no thread has been started.
        _socket = std::make_unique<TcpSocket>(family);
    } catch (const SocketError& cause) {
        throw SocketError(fmt::format("Failed to enter non-blocking mode. {}", cause.what()), cause.Code());
    }
    _receiveBuffer.resize(ReceiveBufferSize);
    _loop = std::make_shared<ActiveLoop>();
}

void Channel::RegisterChannelHandler(std::shared_ptr<IChannelHandler> handler) {
    _handlers.push_back(std::move(handler));
    LinkHandlers();
}

void Channel::UnregisterChannelHandler(const IChannelHandler& handler) {
    std::erase_if(_handlers, [&](const auto& registered) { return registered.get() == &handler; });
    LinkHandlers();
}

void Channel::LinkHandlers() {
    // With a decoder and a dispatcher, the decoder's Next is the dispatcher and its Prev is null;
    // the dispatcher has it the other way round.
    for (size_t at = 0; at < _handlers.size(); ++at) {
        _handlers[at]->Prev = at > 0 ? _handlers[at - 1].get() : nullptr;
        _handlers[at]->Next = at + 1 < _handlers.size() ? _handlers[at + 1].get() : nullptr;
    }
}

// The loop has terminated before the channel goes, and runs nothing after that.
TcpSocket::Completion Channel::OnLoop(void (Channel::*finisher)(SocketCode)) {
    // Holds the loop itself, not just the channel: a completion that comes after the channel has
    // gone still finds a loop, which drops the task without touching `this`.
    return [this, finisher, loop = _loop](SocketCode code) {
        loop->Execute([this, finisher, code] {
            // Held for the whole finisher, so a release from another thread waits until the
            // handlers have returned. A finisher queued before the release and run after it does
            // nothing.
            const std::lock_guard guard(_eventLock);
            if (!_isReleased)
                (this->*finisher)(code);
        });
    };
}

void Channel::ConnectAsync(const std::optional<Engine::Platform::HostAddress>& address, int port) {
    // Both a missing socket and a missing address end here as a failed attempt; nothing is thrown
    // to the caller.
    try {
        if (_socket == nullptr)
            throw Engine::InvalidOperationError("The channel has no socket");
        if (!address)
            throw Engine::ArgumentError("The host has no single address to connect to");
        _socket->ConnectAsync(*address, port, OnLoop(&Channel::FinishConnect));
    } catch (const Engine::Error& error) {
        Debug::LogWarning(error.what());
        _connect.TryComplete(ConnectResult::Fail);
    }
}

void Channel::FinishConnect(SocketCode code) {
    try {
        Validate(code);
    } catch (const SocketError&) {
        _connect.TryComplete(ConnectResult::Fail);
        return;
    }
    _isConnected = true; // before anybody hears of the success and sends
    _connect.TryComplete(ConnectResult::Success);
    for (const auto& handler : _handlers)
        handler->ChannelActive(*this);
    // Last, so that the handlers know of the connection before the first bytes reach them.
    ReceiveAsync();
}

void Channel::ReceiveAsync() {
    // Asks for a single notice. FinishRead asks for the next one, so two reads never share the
    // buffer.
    if (_isConnected)
        _socket->WhenReadable(OnLoop(&Channel::FinishRead));
}

void Channel::FinishRead(SocketCode code) {
    bool isEnded = false;
    try {
        Validate(code);
        const std::optional<size_t> count = ReadBytes();
        isEnded = !count;
        // An empty count is not greater than 0, so the end of the stream passes nothing on;
        // neither does a read that found no bytes. With 300 bytes the first handler gets a view of
        // just those 300, which holds until the next read overwrites the buffer.
        if (count > 0 && !_handlers.empty())
            _handlers.front()->ChannelRead(*this, std::string_view(_receiveBuffer).substr(0, *count));
        for (const auto& handler : _handlers)
            handler->ChannelReadComplete(*this);
    } catch (const std::exception& failure) { // the socket's, or a handler's that cannot go on from here
        Debug::LogException(failure);
        isEnded = true;
    }
    if (isEnded)
        CloseOnRead();
    else
        ReceiveAsync();
}

// None at the end of the stream.
std::optional<size_t> Channel::ReadBytes() {
    const TcpSocket::Transfer read = _socket->Receive(std::as_writable_bytes(std::span(_receiveBuffer)));
    // A success with no bytes is how a stream tells its end; WouldBlock means that there is
    // nothing yet, and reading goes on.
    if (read.Code == SocketCode::Success && read.Bytes == 0) {
        Debug::Log(_socket->IsConnected() ? "recv returns zero and SocketError.Success."
                                          : "Socket is not connected."); // a send has failed before
        return std::nullopt;
    }
    if (read.Code != SocketCode::Success && read.Code != SocketCode::WouldBlock)
        Debug::LogException(ErrorOf(read.Code)); // the next completion reports it
    return read.Bytes;
}

void Channel::CloseOnRead() {
    Engine::Log::Debug("CloseOnRead!");
    // A handler may have closed the channel during the read, and then there is nothing left to
    // close.
    if (_isConnected)
        Close();
    else
        Debug::Log("Already closed!");
}

std::optional<std::string> Channel::MakeUnpooledByteBuffer(const Common::Protocol::Message& message) {
    // A message whose fields all have their defaults takes no bytes in protobuf, so there is no
    // payload and no frame is written.
    if (message.ByteSizeLong() == 0)
        return std::nullopt;
    return MessageEncoder::MakePayload(message);
}

void Channel::WriteAsyncMessage(const Common::Protocol::Message& message) {
    if (const std::optional<std::string> payload = MakeUnpooledByteBuffer(message))
        WriteAsync(MessageEncoder::Encode(*payload));
}

void Channel::WriteAsync(std::string_view frame) {
    if (_socket == nullptr)
        throw Engine::InvalidOperationError("There is no OutBoundBuffer.");
    const std::lock_guard guard(_writeLock);
    _outBound.AddMessage(frame);
}

void Channel::Flush() {
    const std::lock_guard guard(_writeLock);
    // Marks what has been added so far as ready to leave. A message added later waits for the next
    // flush.
    _outBound.AddFlush();
    WriteFlushed();
}

void Channel::WriteFlushed() {
    const std::span<const std::byte> bytes = _outBound.Flushed();
    // While a write is pending, the flushed bytes stay in the buffer, and FinishWrite sends them.
    // Sending them now would put them in the middle of the unfinished rest.
    if (bytes.empty() || _isWritePending)
        return;
    const TcpSocket::Transfer sent = _socket->Send(bytes);
    if (sent.Code != SocketCode::Success && sent.Code != SocketCode::WouldBlock)
        throw ErrorOf(sent.Code);
    // Of 1,000 flushed bytes the socket may take 600 at once. The other 400 are copied for
    // SendAsync, and then all 1,000 leave the buffer, which is why the copy has to come before
    // Remove.
    if (const auto rest = bytes.subspan(sent.Bytes); !rest.empty()) {
        _isWritePending = true;
        _socket->SendAsync({rest.begin(), rest.end()}, OnLoop(&Channel::FinishWrite));
    }
    _outBound.Remove(bytes.size());
}

void Channel::FinishWrite(SocketCode code) {
    const std::lock_guard guard(_writeLock);
    // Cleared first, as Validate may throw; the loop then logs the error.
    _isWritePending = false;
    Validate(code);
    Engine::Log::Debug("sent succeed");
    // Sends what was flushed while the last write was under way.
    WriteFlushed();
}

Engine::Task<> Channel::Close() {
    // A finisher that closes the channel already holds this lock, and Release takes it once more,
    // so the same thread must be able to take it repeatedly.
    const std::lock_guard guard(_eventLock);
    // Read before Release clears it: the handlers hear of an end only if there was a connection.
    const bool wasConnected = _isConnected;
    Release(); // also a connect that is under way must not come to stand after this
    if (!wasConnected)
        return Engine::CompletedTask();
    for (const auto& handler : _handlers)
        handler->ChannelInactive(*this);
    // Returned without waiting, since Close may run on the loop's own thread, which cannot wait
    // for itself.
    return _loop->TerminationCompletion();
}

void Channel::CloseSocket() {
    if (_socket == nullptr)
        return;
    if (_socket->IsConnected()) {
        Debug::Log("Try Shutdown");
        Debug::Log("Try Close");
    }
    Debug::Log("Try Dispose");
    // Gives the event lock back before the wait below. Holding it there would block a finisher
    // that needs it, and the thread would never end.
    Release();
    // Not to be called from the loop's thread, which cannot join itself.
    _loop->ShutdownAndWait();
    Debug::Log("Done");
}

void Channel::Release() {
    const std::lock_guard guard(_eventLock);
    _isReleased = true;
    _isConnected = false;
    // Has no effect on an attempt that has already ended, so a success stays one. An attempt still
    // open fails here and does not keep its caller waiting.
    _connect.TryComplete(ConnectResult::Fail);
    if (_socket == nullptr)
        return;
    _socket->Close();
    // Only asks the loop to end and does not wait, so Release can also be called by a task of that
    // loop.
    _loop->ShutdownGracefullyAsync();
}

}
