/*
 * Keeps one JSON file for each name in the persistent data folder. Engine errors are logged and go
 * no further, so a caller carries on with the record it has, or with a change that was not stored.
 */
#include "online/platform/standins/StandInFile.h"

#include "engine/base/Errors.h"
#include "engine/device/Files.h"
#include "engine/device/Folders.h"
#include "foundation/core/Debug.h"

namespace StandInFile {
namespace {

std::string PathOf(const std::string& name) {
    return Engine::Files::Join(Engine::Folders::PersistentData(), name + ".json");
}

}

void Read(const std::string& name, const Engine::TypeDescription& type, void* record) {
    try {
        // On a first run there is no file yet; testing for it keeps that from being logged as an
        // error.
        if (Engine::Files::Exists(PathOf(name)))
            Common::Utility::ReadJson(Engine::Files::ReadText(PathOf(name)), type, record);
    } catch (const Engine::Error& error) {
        Debug::LogErrorFormat("{} cannot be read: {}", name, error.what());
    }
}

void Write(const std::string& name, const std::string& json) {
    try {
        Engine::Files::Write(PathOf(name), json);
    } catch (const Engine::Error& error) {
        Debug::LogErrorFormat("{} cannot be written: {}", name, error.what());
    }
}

}
