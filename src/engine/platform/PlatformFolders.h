/*
 * Finds the folders for kept and app data, without closing slashes.
 */
#pragma once

#include <string>

namespace Engine::Platform {

std::string FindPersistentDataFolder();
std::string FindAppDataFolder();

}
