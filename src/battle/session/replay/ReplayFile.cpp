/*
 * Reads a replay from bytes into two blocks, one for each team, each a counted list of messages
 * with id, time, length and body. The dispatcher turns a body into a message by its id. A check
 * that fails throws, so no half-read file is returned. EnsureResult can afterwards close records
 * that lack a result at their end.
 */
#include "battle/session/replay/ReplayFile.h"

#include "online/link/dispatch/AbstractDispatcher.h"
#include "protocol/battle/ArenaResult.pb.h"
#include "protocol/frames/MessageId.h"

#include <google/protobuf/io/coded_stream.h>

#include <algorithm>
#include <bit>
#include <cmath>

namespace Net {

namespace Wire = Common::Protocol::Battle;
using Common::Types::TeamType;
using google::protobuf::io::CodedInputStream;

namespace {

constexpr int BlockCount = 2;

void Require(bool isSound, const char* part) {
    if (!isSound)
        throw Engine::FormatError(std::string("The replay is damaged: ") + part);
}

int32_t ReadInt32(CodedInputStream& input, const char* part) {
    uint32_t value = 0;
    Require(input.ReadVarint32(&value), part);
    return static_cast<int32_t>(value);
}

// Of things that take a byte each at least.
int ReadCount(CodedInputStream& input, const char* part) {
    const int count = ReadInt32(input, part);
    // A count beyond the bytes that are left cannot be true, so it fails here before anything
    // loops over it or reserves room for it.
    Require(count >= 0 && count <= input.BytesUntilLimit(), part);
    return count;
}

ReplayRecord ReadRecord(CodedInputStream& input, const AbstractDispatcher& dispatcher) {
    const int32_t id = ReadInt32(input, "a message's id");
    uint32_t time = 0;
    // The time is stored as the four bytes of a float, low byte first: 0x3F800000 is 1.0. Infinity
    // and NaN are refused.
    Require(input.ReadLittleEndian32(&time) && std::isfinite(std::bit_cast<float>(time)), "a message's time");
    std::string body;
    Require(input.ReadString(&body, ReadCount(input, "a message's length")), "a message");
    return {dispatcher.Parse(id, body), std::bit_cast<float>(time), id};
}

}

ReplayFile ReplayFile::Read(std::string_view bytes, const AbstractDispatcher& dispatcher) {
    // The stream takes its size as an int, so a longer input has to be refused before the cast.
    Require(!bytes.empty() && std::in_range<int>(bytes.size()), "its size");
    CodedInputStream input(reinterpret_cast<const uint8_t*>(bytes.data()), static_cast<int>(bytes.size()));
    ReplayFile file;
    while (file.Blocks.size() < BlockCount) {
        Block block{.Team = static_cast<TeamType>(ReadInt32(input, "a team"))};
        // RecordsOf returns the first block of a team, so a second one would never be found.
        Require(std::ranges::count(file.Blocks, block.Team, &Block::Team) == 0, "one team comes twice");
        for (int left = ReadCount(input, "the number of messages"); left > 0; --left)
            block.Records.push_back(ReadRecord(input, dispatcher));
        file.Blocks.push_back(std::move(block));
    }
    return file;
}

const ReplayRecords& ReplayFile::RecordsOf(TeamType team) const {
    // It is static because a reference to it is returned for a team without a block.
    static const ReplayRecords none;
    const auto block = std::ranges::find(Blocks, team, &Block::Team);
    return block != Blocks.end() ? block->Records : none;
}

void ReplayFile::EnsureResult(TeamType winner) {
    // A result counts only as the last record, and one block that ends with it is enough to leave
    // both as they are.
    for (const TeamType team : {TeamType::White, TeamType::Black})
        if (const ReplayRecords& records = RecordsOf(team);
            !records.empty() && records.back().As<Wire::ArenaResult>() != nullptr)
            return;
    const auto result = std::make_shared<Wire::ArenaResult>();
    result->set_won(static_cast<decltype(result->won())>(winner));
    // Both blocks share the one message, and its time is 0 whatever the record before it says.
    for (Block& block : Blocks)
        block.Records.push_back({result, 0, Common::Protocol::MessageId(*result)});
}

}
