/*
 * Handles messages through their descriptors, so most functions here need not know the kind they
 * are given. Decode parses the bytes and then hands the message to the battle clean-up, so callers
 * never see it in between. AreEqual and HashCode both work on the bytes from ToComparableBytes,
 * which is what keeps them in agreement. MakeMessage goes the other way from NameOf: from a short
 * name back to a class.
 */
#include "protocol/Messages.h"

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "protocol/battle/IncompleteEntries.h"
#include "protocol/battle/ReservedMatch.pb.h"

#include <google/protobuf/descriptor.pb.h>
#include <google/protobuf/io/coded_stream.h>
#include <google/protobuf/io/zero_copy_stream_impl_lite.h>
#include <google/protobuf/message.h>
#include <google/protobuf/util/json_util.h>

namespace Common::Protocol {
namespace {

// The library prints on its own what it finds wrong with a text; that belongs in our log.
void LogLibraryLine(google::protobuf::LogLevel level, const char*, int, const std::string& text) {
    if (level >= google::protobuf::LOGLEVEL_ERROR)
        Engine::Log::Error("Message: {}", text);
    else
        Engine::Log::Warning("Message: {}", text);
}
// The initialiser is what installs the handler; the variable is there to hold the call.
[[maybe_unused]] google::protobuf::LogHandler* const formerHandler =
    google::protobuf::SetLogHandler(&LogLibraryLine);

// Equal messages give equal bytes: the entries of maps are sorted, and fields always have one order.
std::string ToComparableBytes(const Message& message) {
    std::string bytes;
    google::protobuf::io::StringOutputStream stream(&bytes);
    google::protobuf::io::CodedOutputStream output(&stream);
    output.SetSerializationDeterministic(true);
    // Partial, so that a message that lacks a required field is written as well instead of being
    // refused.
    message.SerializePartialToCodedStream(&output);
    // The stream claims more of the string than it fills. This gives the unused end back, which
    // has to happen before the string is returned.
    output.Trim();
    return bytes;
}

std::string ToJson(const Message& message) {
    std::string text;
    const auto status = google::protobuf::util::MessageToJsonString(message, &text);
    return status.ok() ? text : fmt::format("{} ({})", NameOf(message), status.ToString());
}

}

std::string_view NameOf(const google::protobuf::Descriptor& kind) {
    std::string_view name = kind.full_name();
    // Cuts off the package and the dot behind it, so the kind must be in a package. For
    // Common.Protocol.Battle that is 22 + 1 characters, and ShotResult is left.
    name.remove_prefix(kind.file()->package().size() + 1);
    return name;
}

std::string_view NameOf(const Message& message) {
    return NameOf(*message.GetDescriptor());
}

std::unique_ptr<Message> MakeMessage(std::string_view name) {
    // The battle package is searched first and wins if both have the name.
    for (std::string package : {"Common.Protocol.Battle.", "Common.Protocol.MatchMaking."}) {
        const auto* kind =
            google::protobuf::DescriptorPool::generated_pool()->FindMessageTypeByName(package.append(name));
        if (kind != nullptr && !kind->options().map_entry()) // the entries of a map have no class to use
            return std::unique_ptr<Message>(
                google::protobuf::MessageFactory::generated_factory()->GetPrototype(kind)->New());
    }
    return nullptr;
}

void Decode(Message& message, std::string_view bytes) {
    // Parsing clears the message first, and also fails when a required field is absent.
    if (!message.ParseFromArray(bytes.data(), static_cast<int>(bytes.size())))
        throw Engine::FormatError(fmt::format("{} bytes are no {}", bytes.size(), NameOf(message)));
    Battle::DropIncompleteEntries(message);
}

bool AreEqual(const Message& a, const Message& b) {
    // The kinds must be compared too, since messages of different kinds can have the same bytes:
    // two empty ones both have none.
    return a.GetDescriptor() == b.GetDescriptor() && ToComparableBytes(a) == ToComparableBytes(b);
}

size_t HashCode(const Message& message) {
    return std::hash<std::string>()(ToComparableBytes(message));
}

std::string ToText(const Message& message) {
    const auto* match = dynamic_cast<const Battle::ReservedMatch*>(&message);
    if (match == nullptr || match->arena_token().empty())
        return ToJson(message);
    // Masks a copy, because the caller's message has to keep its token.
    Battle::ReservedMatch masked = *match;
    masked.set_arena_token("***");
    return ToJson(masked);
}

}
