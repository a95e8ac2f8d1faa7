#include "services/bundle/FileUtility.h"

#include "engine/assets/AssetPath.h"
#include "engine/device/Files.h"
#include "foundation/core/Debug.h"

namespace Utility::FileUtility {

using namespace Engine;

bool CopyFolder(const std::string& source, const std::string& target) {
    Files::CreateFolder(target);
    for (const std::string& file : Files::ListFiles(source)) {
        const std::string copy = Files::Join(target, FileNameOf(file));
        Debug::LogFormat("Copy File. From : {}, To : {}", file, copy);
        Files::Write(copy, Files::ReadBytes(file));
    }
    return Files::FolderExists(source);
}

bool CopyFolderRecursive(const std::string& source, const std::string& target) {
    if (!CopyFolder(source, target))
        return false;
    for (const std::string& folder : Files::ListFolders(source))
        CopyFolderRecursive(folder, Files::Join(target, FileNameOf(folder)));
    return true;
}

}
