#pragma once

#include "protocol/Messages.h"

#include <cstdint>
#include <string_view>

// A frame or a replay names the kind of its message by the hash of the kind's name.
namespace Common::Protocol {

int32_t MessageId(std::string_view name);
int32_t MessageId(const Message& message);

}
