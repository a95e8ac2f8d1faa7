/*
 * Makes a uniquely named folder under the system's temporary directory and removes it on
 * destruction. Copying is ruled out, since two owners would delete the same folder.
 */
#pragma once

#include <cstdlib>
#include <filesystem>
#include <stdexcept>
#include <string>

// A folder of its own for one test, deleted with all it holds.
class TemporaryFolder {
public:
    TemporaryFolder() : _path((std::filesystem::temp_directory_path() / "client-test-XXXXXX").string()) {
        // mkdtemp writes the chosen name over the X's inside _path itself.
        if (mkdtemp(_path.data()) == nullptr)
            throw std::runtime_error("No temporary folder can be made");
    }
    TemporaryFolder(const TemporaryFolder&) = delete;
    TemporaryFolder& operator=(const TemporaryFolder&) = delete;
    ~TemporaryFolder() {
        // With an error code remove_all reports failure without throwing a filesystem error from
        // the destructor.
        std::error_code ignored;
        std::filesystem::remove_all(_path, ignored);
    }

    const std::string& Path() const { return _path; }
    std::string operator/(const std::string& name) const { return _path + "/" + name; }

private:
    std::string _path;
};
