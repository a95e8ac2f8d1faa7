/*
 * Encodes up to four frames from the fuzzer's bytes, appends what is left as a raw tail, and feeds
 * the whole stream to a decoder in reads of one size. Decoded frames pass through a counter on
 * their way to a dispatcher, and the count is checked once the stream is used up. Decoder and
 * counter are new for each input, while the channel and the client stay from one input to the
 * next.
 */
#include "engine/base/Log.h"
#include "online/link/channel/Channel.h"
#include "online/link/channel/FrameDecoder.h"
#include "online/link/dispatch/MessageDispatcher.h"
#include "protocol/frames/MessageEncoder.h"
#include "tools/fuzz/AnyMessageHandler.h"

#include <fuzzer/FuzzedDataProvider.h>

#include <cstdlib>

// What a game server might send, cut into reads at any places, through the real decoder and dispatcher.
// Nothing may crash, and sound frames must all arrive unless damage has ended the connection before them.
namespace {

using namespace Common::Protocol;

struct FrameCounter final : Net::AbstractChannelHandler {
    void ChannelRead(Net::Channel& channel, std::string_view frame) override {
        ++Count;
        InvokeNextChannelRead(channel, frame);
    }
    int Count = 0;
};

std::string FrameOfAnyKind(FuzzedDataProvider& bytes) {
    const auto& kinds = BattleMessages();
    const auto id = static_cast<uint32_t>(
        MessageId(kinds[bytes.ConsumeIntegralInRange<size_t>(0, kinds.size() - 1)].Name));
    // The id goes most significant byte first: 258 becomes 0, 0, 1, 2. The body after it is
    // random, so only the framing is sound, not the message inside.
    const std::string header{char(id >> 24), char(id >> 16), char(id >> 8), char(id)};
    return MessageEncoder::Encode(header + bytes.ConsumeRandomLengthString());
}

}

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
    Engine::Log::SetConsoleLevel(Engine::Log::Level::Error);
    FuzzedDataProvider bytes(data, size);
    const int soundFrames = bytes.ConsumeIntegralInRange(0, 4);
    const auto readSize = bytes.ConsumeIntegralInRange<size_t>(1, 300);
    std::string stream;
    for (int frame = 0; frame < soundFrames; ++frame)
        stream += FrameOfAnyKind(bytes);
    stream += bytes.ConsumeRemainingBytesAsString();

    static Net::Channel channel{Engine::Task<Net::ConnectResult>()};
    static AnyMessageHandler<Net::MessageDispatcher> client;
    Net::FrameDecoder decoder;
    FrameCounter counter;
    decoder.Next = &counter;
    counter.Next = &client.Dispatcher;
    bool isConnected = true;
    try {
        // The last read is cut short by substr: 700 bytes at 300 go in as 300, 300 and 100.
        for (size_t at = 0; at < stream.size(); at += readSize)
            decoder.ChannelRead(channel, std::string_view(stream).substr(at, readSize));
    } catch (const Engine::Error&) { // the channel would close
        isConnected = false;
    }
    // A higher count is fine, since the tail can happen to hold whole frames too.
    if (isConnected && counter.Count < soundFrames)
        std::abort();
    decoder.ChannelInactive(channel);
    client.Dispatcher.PollMessage();
    return 0;
}
