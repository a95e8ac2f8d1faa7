#pragma once

#include "engine/base/DateTime.h"

#include <cstdint>

namespace Common::Protocol {

// Points in time travel as ticks in the low 62 bits; the two above tell whether the time is UTC or local. The
// servers only send UTC, marked or not. Ticks beyond the year 9999 are an ArgumentError.
Engine::DateTime FromTickDate(int64_t value);
int64_t ToTickDate(Engine::DateTime utc);

}
