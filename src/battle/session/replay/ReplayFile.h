#pragma once

#include "foundation/shared/Types.h"
#include "online/link/dispatch/MessageHandlers.h"

#include <string_view>

namespace Net {

class AbstractDispatcher;

struct ReplayRecord {
    SharedMessage Message;
    float Time = 0; // seconds; only differences mean something
    int32_t Id = 0;

    // None when it is of another kind.
    template <class Kind>
    const Kind* As() const {
        return dynamic_cast<const Kind*>(Message.get());
    }
};
using ReplayRecords = std::vector<ReplayRecord>;

// A battle as the game server recorded it: for each of the two players, all that their client received.
//
//     file   = block block, and what follows is ignored
//     block  = team:varint count:varint record...
//     record = id:varint time:float32 length:varint body
struct ReplayFile {
    struct Block {
        Common::Types::TeamType Team{};
        ReplayRecords Records;
    };

    // Throws FormatError, and NoBoundedMessageException for a message that the dispatcher does not know.
    static ReplayFile Read(std::string_view bytes, const AbstractDispatcher& dispatcher);

    // None are there for a side that has no block.
    const ReplayRecords& RecordsOf(Common::Types::TeamType team) const;
    // Gives both blocks an ArenaResult, unless one ends with it already.
    void EnsureResult(Common::Types::TeamType winner);

    std::vector<Block> Blocks;
};

}
