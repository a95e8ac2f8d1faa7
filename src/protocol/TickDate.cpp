/*
 * Converts between ticks and their form on the wire, where bit 62 marks UTC and reading clears
 * both upper bits.
 */
#include "protocol/TickDate.h"

namespace Common::Protocol {
namespace {

constexpr int64_t TickBits = (int64_t{1} << 62) - 1;
constexpr int64_t UtcMark = int64_t{1} << 62;

}

Engine::DateTime FromTickDate(int64_t value) {
    return Engine::DateTime::FromTicks(value & TickBits);
}

int64_t ToTickDate(Engine::DateTime utc) {
    return utc.Ticks() | UtcMark;
}

}
