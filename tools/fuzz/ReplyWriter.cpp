/*
 * Writes JSON by walking a model's type description: Record writes the fields, Value picks the
 * form for each kind, and Items fills lists and maps by calling Value again. The choices all come
 * from one provider, which gives the first of each once it is empty. The rest of a reply then
 * turns out plain, with one item to a list and no field dropped by chance.
 */
#include "tools/fuzz/ReplyWriter.h"

#include "engine/reflect/TypeDescription.h"

#include <fmt/ranges.h>
#include <fuzzer/FuzzedDataProvider.h>

using Engine::TypeDescription;
using Engine::ValueKind;

std::string ReplyWriter::Reply(const TypeDescription& model) {
    std::string reply = Record(model);
    // The cut falls anywhere from nothing to the full length, so the text often ends in the middle
    // of a value.
    if (OneIn(40))
        reply.resize(_bytes.ConsumeIntegralInRange<size_t>(0, reply.size()));
    return reply;
}

// No, once the bytes have run out.
bool ReplyWriter::OneIn(int chances) {
    // An empty provider returns the low end, 1, which equals chances only if that is 1 as well.
    return _bytes.ConsumeIntegralInRange(1, chances) == chances;
}

std::string ReplyWriter::Value(const TypeDescription& type) {
    // Nested values pass here too, so a value of the wrong kind can turn up at any depth.
    if (OneIn(250))
        return _bytes.PickValueInArray({"null", "[]", "{}", "\"x\"", "1e99", "true"});
    switch (type.Kind) {
    case ValueKind::Record:
        return Record(type);
    case ValueKind::Pointer:
        return Value(type.Element());
    case ValueKind::List:
        return '[' + Items(type) + ']';
    case ValueKind::Map:
        return '{' + Items(type) + '}';
    case ValueKind::Boolean:
        return OneIn(2) ? "true" : "false";
    case ValueKind::Text:
        return _bytes.PickValueInArray(
            {R"("name")", R"("")", R"("7")", R"("{0}{")", R"("../x")", R"("{\"MailType\":4}")"});
    case ValueKind::TextValue:
        return _bytes.PickValueInArray({R"("2030-01-01")", R"("2020-01-01")", R"("1970-01-01")",
                                        R"("0001-01-01")", R"("9999-12-31T23:59:59")"});
    default:
        return Number();
    }
}

std::string ReplyWriter::Record(const TypeDescription& type) {
    std::vector<std::string> members;
    // ErrorCode is rare, in one record of eight, while other fields are missing about that often.
    for (const Engine::FieldDescription& field : type.Fields)
        if (field.Name == "ErrorCode" ? OneIn(8) : !OneIn(8))
            members.push_back(fmt::format("\"{}\":{}", field.Name, Value(field.Type())));
    return fmt::format("{{{}}}", fmt::join(members, ","));
}

std::string ReplyWriter::Items(const TypeDescription& type) {
    // The number picked is the count of empty strings to start with, not an item.
    std::vector<std::string> items(_bytes.PickValueInArray({1, 0, 2, 4}));
    // Map keys are numbers in quotes, as in "15":, and may repeat within one map.
    for (std::string& item : items)
        item = (type.Kind == ValueKind::Map ? '"' + Number() + "\":" : "") + Value(type.Element());
    return fmt::format("{}", fmt::join(items, ","));
}

// Small ones, the ids of some cards, missions and products, and the edges.
std::string ReplyWriter::Number() {
    return std::to_string(_bytes.PickValueInArray(
        {1, 0, 2, 3, 4, -1, 15, 21, 101, 500, 908, 1001, 1103, 90001, INT32_MAX, INT32_MIN}));
}
