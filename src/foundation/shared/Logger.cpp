/*
 * Hands every message to the engine's log at level Info, whichever method was called; Fatal
 * returns to its caller like the others.
 */
#include "foundation/shared/Logger.h"

#include "engine/base/Log.h"

namespace Common {
namespace {

void WritePlain(std::string_view message) {
    Engine::Log::Write(Engine::Log::Level::Info, message);
}

}

void Logger::Debug(std::string_view message) const {
    WritePlain(message);
}
void Logger::Info(std::string_view message) const {
    WritePlain(message);
}
void Logger::Error(std::string_view message) const {
    WritePlain(message);
}
void Logger::Fatal(std::string_view message) const {
    WritePlain(message);
}

}
