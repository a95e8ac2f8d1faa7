#pragma once

#include <cstdint>
#include <string>

namespace Analytics::LogWrapper {

// For a complaint that would otherwise come in every frame: each text is written once for each id.
void LogOnce(int64_t instanceId, const std::string& text);

}
