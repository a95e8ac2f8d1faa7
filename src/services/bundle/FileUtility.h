#pragma once

#include <string>

// Both create the target and replace files of the same name. False when there is no such source; what else
// goes wrong is a FileError.
namespace Utility::FileUtility {

bool CopyFolder(const std::string& source, const std::string& target); // without its subfolders
bool CopyFolderRecursive(const std::string& source, const std::string& target);

}
