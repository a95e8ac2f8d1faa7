#include "services/analytics/LogCollector.h"

#include "engine/device/Folders.h"
#include "engine/device/LogFile.h"

#include <optional>

namespace Analytics {
namespace {

std::optional<Engine::LogFile> file;

}

void LogCollector::Init() {
    if (!file)
        file.emplace(Engine::Folders::PersistentData() + "/client.log");
}

void LogCollector::Release() {
    file.reset();
}

}
