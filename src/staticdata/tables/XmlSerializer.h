#pragma once

#include "foundation/shared/SomeRecord.h"

#include <string>
#include <vector>

// Writes what XmlDeserializer reads back. Serves the data tools.
namespace Common::Utility::XmlSerializer {

std::string Write(const SomeRecord& record);
// Each item is named after `type`; kinds of it carry `xsi:type`.
std::string WriteList(const Engine::TypeDescription& type, const std::vector<SomeRecord>& records);
std::string WriteList(const std::vector<std::string>& texts);

}
