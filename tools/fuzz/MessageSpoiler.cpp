/*
 * Walks into a message by reflection and changes it at one place. Spoil picks a field and hands it
 * to SpoilList if it is repeated, else to SpoilValue; both may call Spoil again on a record
 * inside, so the fuzzer's bytes decide how deep the change lands. Once the bytes run out, the
 * provider returns the low end of each range, which means the first field, and for a single record
 * that it is cleared.
 */
#include "tools/fuzz/MessageSpoiler.h"

#include <fuzzer/FuzzedDataProvider.h>
#include <google/protobuf/message.h>

#include <cmath>

using google::protobuf::FieldDescriptor;
using google::protobuf::Message;

namespace {

// Serials, indexes and frames that may exist, the markers, and the edges.
int OddInteger(FuzzedDataProvider& bytes) {
    return bytes.ConsumeBool() ? bytes.ConsumeIntegralInRange(-7, 30)
                               : bytes.PickValueInArray({200, 3599, 90001, INT32_MAX, INT32_MIN});
}

void SpoilValue(Message& message, const FieldDescriptor* field, FuzzedDataProvider& bytes) {
    const auto& access = *message.GetReflection();
    switch (field->cpp_type()) {
    case FieldDescriptor::CPPTYPE_INT32:
        return access.SetInt32(&message, field, OddInteger(bytes));
    // Set by number, so the value need not belong to any enumerator.
    case FieldDescriptor::CPPTYPE_ENUM:
        return access.SetEnumValue(&message, field, OddInteger(bytes));
    case FieldDescriptor::CPPTYPE_FLOAT:
        return access.SetFloat(
            &message, field,
            bytes.PickValueInArray({0.f, -1.f, 1e-30f, 500.f, 3e38f, -3e38f, INFINITY, NAN}));
    case FieldDescriptor::CPPTYPE_STRING:
        return access.SetString(
            &message, field, bytes.PickValueInArray({"", "x", "-1", "nan", "1e99", "(1, 2)", "(nan, inf)"}));
    case FieldDescriptor::CPPTYPE_BOOL:
        return access.SetBool(&message, field, !access.GetBool(message, field));
    case FieldDescriptor::CPPTYPE_MESSAGE:
        // Four times in five the change goes inside the record, which MutableMessage creates if it
        // was not set. At 0 the case falls through and the record is cleared.
        if (bytes.ConsumeIntegralInRange(0, 4) > 0)
            return Spoil(*access.MutableMessage(&message, field), bytes);
        [[fallthrough]];
    // Kinds without a case of their own, such as 64-bit integers, can only be cleared.
    default:
        return access.ClearField(&message, field);
    }
}

void SpoilList(Message& message, const FieldDescriptor* field, FuzzedDataProvider& bytes) {
    const auto& access = *message.GetReflection();
    const bool holdsRecords = field->cpp_type() == FieldDescriptor::CPPTYPE_MESSAGE;
    const int last = access.FieldSize(message, field) - 1;
    const int way = bytes.ConsumeIntegralInRange(0, 7);
    // An empty list has no entry to pick, so it can only grow. Lists of other kinds than records
    // and 32-bit integers stay as they are here.
    if (last < 0 || way == 0) {
        if (holdsRecords)
            Spoil(*access.AddMessage(&message, field), bytes);
        else if (field->cpp_type() == FieldDescriptor::CPPTYPE_INT32)
            access.AddInt32(&message, field, OddInteger(bytes));
        return;
    }
    const int index = bytes.ConsumeIntegralInRange(0, last);
    if (way > 3 && holdsRecords)
        return Spoil(*access.MutableRepeatedMessage(&message, field, index), bytes);
    if (way == 1)
        return access.ClearField(&message, field);
    // Moving the entry to the end lets RemoveLast drop any of them: with index 1, a b c d becomes
    // a d c b, and way 2 leaves a d c. Other ways that get here keep the swap alone, which changes
    // nothing if index is already last.
    access.SwapElements(&message, field, index, last);
    if (way == 2)
        access.RemoveLast(&message, field);
}

}

void Spoil(Message& message, FuzzedDataProvider& bytes) {
    const auto& kind = *message.GetDescriptor();
    // Without fields the range below would end at -1, under its start.
    if (kind.field_count() == 0)
        return;
    const FieldDescriptor* field = kind.field(bytes.ConsumeIntegralInRange(0, kind.field_count() - 1));
    (field->is_repeated() ? SpoilList : SpoilValue)(message, field, bytes);
}
