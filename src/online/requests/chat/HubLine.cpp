/*
 * Turns chat lines into JSON text with a line break and cuts them back off the front of received
 * text.
 */
#include "online/requests/chat/HubLine.h"

#include "engine/reflect/Describe.h"
#include "foundation/shared/JsonText.h"

DESCRIBE_ENUM(Social::HubLine::Kind, (Hello, Subscribe, Publish, Friends, Status))
DESCRIBE_RECORD(Social::HubLine, (), (Is, User, Channel, Text, Number, Users))

namespace Social {

std::string HubLine::Write() const {
    return Common::Utility::ToJson(*this) + '\n';
}

std::optional<HubLine> HubLine::Take(std::string_view& received) {
    const std::string_view line = received.substr(0, received.find('\n'));
    if (line.size() >= MostBytes)
        throw Engine::FormatError("The line is too long");
    // Without a line break `line` is everything received, so nothing is removed and the caller can
    // try again with more bytes.
    if (line.size() == received.size())
        return std::nullopt;
    received.remove_prefix(line.size() + 1);
    return Common::Utility::FromJson<HubLine>(line);
}

}
