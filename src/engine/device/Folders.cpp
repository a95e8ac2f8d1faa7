#include "engine/device/Folders.h"

#include "engine/platform/PlatformFolders.h"

namespace Engine::Folders {
namespace {

// Asked for on first use, so that a folder that a test has set is never looked up.
struct Folder {
    std::string (*Find)();
    std::string Path;

    const std::string& Get() {
        if (Path.empty())
            Path = Find();
        return Path;
    }
};

Folder persistentData{Platform::FindPersistentDataFolder, {}};
Folder appData{Platform::FindAppDataFolder, {}};

}

const std::string& PersistentData() {
    return persistentData.Get();
}
const std::string& AppData() {
    return appData.Get();
}

void SetPersistentData(std::string folder) {
    persistentData.Path = std::move(folder);
}
void SetAppData(std::string folder) {
    appData.Path = std::move(folder);
}

}
