#pragma once

#include "protocol/Messages.h"

class FuzzedDataProvider;

// Changes one place of a message, anywhere inside it, as the fuzzer's bytes say: a number becomes an odd one,
// an entry of a list goes, comes or moves, a record is left out.
void Spoil(Common::Protocol::Message& message, FuzzedDataProvider& bytes);
