#pragma once

#include "foundation/shared/JsonText.h"

// What the stand-ins for the phone's services remember from run to run. Each has a file of its own beside the
// settings, which are wiped when another account moves in: a phone's services are not.
namespace StandInFile {

// Leaves the record as it is when there is no such file, and logs a damaged one.
void Read(const std::string& name, const Engine::TypeDescription& type, void* record);
// Logs what goes wrong.
void Write(const std::string& name, const std::string& json);

template <class Record>
Record Load(const std::string& name) {
    Record record;
    Read(name, Engine::Described<Record>::Type(), &record);
    return record;
}

template <class Record>
void Save(const std::string& name, const Record& record) {
    Write(name, Common::Utility::ToJson(record));
}

}
