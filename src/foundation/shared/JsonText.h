#pragma once

#include "foundation/shared/SomeRecord.h"

#include <string>
#include <string_view>
#include <vector>

// Described values as JSON text: table files, the bodies of lobby requests and replies, chat, saved files.
//
// Reading fills what the value already holds. A member goes to the field of its name, else to the one that
// differs in letter case alone; members without a field are skipped, fields without a member stay as they
// are, and items are appended to what a list has. Enumerations come as names or numbers, dates as ISO 8601
// texts. A member "@type" chooses among the kinds of an abstract class; a kind that is not known reads as
// none. What does not fit is a FormatError or an OverflowError that names the field.
//
// Writing is compact, in the order of declaration, enumerations as numbers.
namespace Common::Utility {

void ReadJson(std::string_view text, const Engine::TypeDescription& type, void* value);
std::string WriteJson(const Engine::TypeDescription& type, const void* value);

// For records; anything else has the functions above with Engine::TypeOf<T>().
template <class T>
T FromJson(std::string_view text) {
    T record;
    ReadJson(text, Engine::Described<T>::Type(), &record);
    return record;
}
template <class T>
std::string ToJson(const T& record) {
    return WriteJson(Engine::Described<T>::Type(), &record);
}

// The records of a table file, {"items": [...]}.
std::vector<SomeRecord> ReadJsonItems(std::string_view text, const Engine::TypeDescription& record);

// The same values as MessagePack. Here each record keeps its kind, and fields that JSON ignores are there
// too.
std::string WriteMessagePack(const std::vector<SomeRecord>& records);
std::vector<SomeRecord> ReadMessagePack(std::string_view bytes, const Engine::TypeDescription& record);

}
