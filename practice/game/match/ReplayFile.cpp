/*
 * Turns the two seats' message logs into one binary string, a block for each side in seat order.
 * Every block filters its log, shifts the times to start at the side's first turn and writes
 * records through a protobuf coded stream. A reader has to take the fields in the same order,
 * since nothing but the counts and sizes marks where one ends.
 */
#include "practice/game/match/ReplayFile.h"

#include "protocol/frames/FrameReader.h"

#include <google/protobuf/io/coded_stream.h>
#include <google/protobuf/io/zero_copy_stream_impl_lite.h>

#include <algorithm>
#include <bit>

namespace Practice::Game {
namespace {

bool IsRecorded(const SentMessage& message) {
    constexpr std::string_view Private[] = {"PauseInfo", "ResumeInfo", "PlayerSyncInfo",
                                            "DamagePreviewResult"};
    return std::ranges::count(Private, message.Name) == 0;
}

// A replay's clock begins with the first turn: whoever watches gets there through an opening of their own.
double StartOf(const std::vector<SentMessage>& log) {
    // The log must not be empty, because without a turn the first message sets the start.
    const auto turn = std::ranges::find(log, "BeginNextTurn", &SentMessage::Name);
    return turn != log.end() ? turn->Time : log.front().Time;
}

void WriteBlock(google::protobuf::io::CodedOutputStream& output, uint32_t side,
                const std::vector<SentMessage>& log) {
    output.WriteVarint32(side);
    // Counted with the same test as the loop below, so the count matches the records that follow.
    output.WriteVarint32(static_cast<uint32_t>(std::ranges::count_if(log, IsRecorded)));
    const double start = log.empty() ? 0 : StartOf(log);
    for (const SentMessage& message : log) {
        if (!IsRecorded(message))
            continue;
        const Common::Protocol::Payload payload = *Common::Protocol::ReadPayload(message.Payload);
        output.WriteVarint32SignExtended(payload.Id);
        // Messages from before the first turn are held at 0: with a start of 12.5, one sent at 3
        // gets 0 and one sent at 14 gets 1.5.
        output.WriteLittleEndian32(
            std::bit_cast<uint32_t>(static_cast<float>(std::max(message.Time - start, 0.0))));
        output.WriteVarint32(static_cast<uint32_t>(payload.Body.size()));
        output.WriteRaw(payload.Body.data(), static_cast<int>(payload.Body.size()));
    }
}

}

std::string MakeReplayFile(const std::array<Seat, 2>& seats) {
    std::string file;
    google::protobuf::io::StringOutputStream stream(&file);
    google::protobuf::io::CodedOutputStream output(&stream);
    for (uint32_t side = 0; side < seats.size(); ++side)
        WriteBlock(output, side, seats[side].Log);
    // Gives back the unused part of the buffer, which would otherwise stay as extra bytes at the
    // end of the string.
    output.Trim();
    return file;
}

}
