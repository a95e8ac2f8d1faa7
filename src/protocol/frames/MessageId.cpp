/*
 * Hashes a kind's name as NameOf gives it, so the namespace of the schema does not affect the id.
 */
#include "protocol/frames/MessageId.h"

#include "foundation/shared/StringUtility.h"

namespace Common::Protocol {

int32_t MessageId(std::string_view name) {
    return Utility::StringHash::GetHashCode(name);
}

int32_t MessageId(const Message& message) {
    return MessageId(NameOf(message));
}

}
