#pragma once

#include <string>

// Where the client may read and write. The platform names the folders; a test or a command line may replace
// them.
namespace Engine::Folders {

const std::string& PersistentData(); // kept from run to run: settings, downloaded bundles, log
const std::string& AppData();        // what came with the app: read only on phones

void SetPersistentData(std::string folder);
void SetAppData(std::string folder);

}
