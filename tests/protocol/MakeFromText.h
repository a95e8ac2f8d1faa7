/*
 * Builds protobuf messages from their text form, by name or by type, and reports a wrong name or
 * field as a test failure.
 */
#pragma once

#include "protocol/Messages.h"

#include <google/protobuf/message.h>
#include <google/protobuf/text_format.h>
#include <gtest/gtest.h>

namespace Common::Protocol {

// A message with the fields that the text gives it: "state: 2 world_position {}".
inline std::unique_ptr<Message> MakeFromText(std::string_view name, const std::string& fields) {
    std::unique_ptr<Message> message = MakeMessage(name);
    if (message == nullptr)
        ADD_FAILURE() << "there is no " << name;
    else if (!google::protobuf::TextFormat::ParseFromString(fields, message.get()))
        ADD_FAILURE() << name << " has no such fields: " << fields;
    // Null after an unknown name, so callers must not use the result unchecked.
    return message;
}

template <class Kind>
Kind MakeFromText(const std::string& fields) {
    // Copies the message out before the temporary that owns it is destroyed.
    return static_cast<const Kind&>(*MakeFromText(NameOf(*Kind::descriptor()), fields));
}

}
