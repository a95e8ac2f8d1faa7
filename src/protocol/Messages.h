#pragma once

#include <cstddef>
#include <memory>
#include <string>
#include <string_view>

namespace google::protobuf {
class Descriptor;
class Message;
}

// What can be done with any message, of whatever kind.
namespace Common::Protocol {

using google::protobuf::Message;

// "ShotResult", or "ShotResult.PositionInfo" for a record inside it: the name by which everyone on the wire
// knows a kind of message. (Its full name in the schema also has our namespace.)
std::string_view NameOf(const google::protobuf::Descriptor& kind);
std::string_view NameOf(const Message& message);

// A new, empty message of that name; none when there is no such message.
std::unique_ptr<Message> MakeMessage(std::string_view name);

// Reads what has come over the wire into the message, in place of what it held. Throws FormatError when the
// bytes are no such message. Entries that lack what their readers rely on are left out: see
// battle/IncompleteEntries.h.
void Decode(Message& message, std::string_view bytes);
template <class Kind>
Kind Decode(std::string_view bytes) {
    Kind message;
    Decode(message, bytes);
    return message;
}

// Whether both are of one kind and all their fields are the same: numbers bit by bit, so that a NaN equals
// itself, and an absent record only another absent one.
bool AreEqual(const Message& a, const Message& b);
// The same for equal messages.
size_t HashCode(const Message& message);

// JSON, for the log. It takes longer than sending the message, so ask for it only where a line is written.
std::string ToText(const Message& message);

}
