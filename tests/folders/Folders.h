#pragma once

#include <string>

std::string SourcePath(const std::string& below);  // in the checkout: SourcePath("assets")
std::string PicturePath(const std::string& below); // where the tests leave their pictures
std::string LogPath(const std::string& below);     // and all that they log
