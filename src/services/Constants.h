#pragma once

#include <string>
#include <string_view>

// Fixed when the client is built.
namespace App::Constants {

// Picks the entry of the version file, names the content's folder on the host and goes with every lobby
// request.
inline constexpr const char* Version = "2.51.4";
// The builds of the program and of its built-in assets.
extern const std::string_view Revision;
extern const std::string_view RevisionResource;

}

namespace App {

// The version and the revisions of program and content, as the player reads them to the support desk.
std::string VersionLine();

}

namespace App::ConstantsExtension {

// "2.51" of "2.51.4"; empty for a text without a dot.
std::string_view GetVersionSubstring(std::string_view version);
// Whether it is of this client's line, so that its replays can be played.
bool Equals(std::string_view version);

}
