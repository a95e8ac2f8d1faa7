#pragma once

namespace google::protobuf {
class Message;
}

namespace Common::Protocol::Battle {

// Takes out of a message that has arrived every list entry that its readers could do nothing sensible with:
// an actor without a place, a skill's result that does not say what it is. The rest of the message still
// counts. Done for every message that is decoded.
void DropIncompleteEntries(google::protobuf::Message& message);

}
