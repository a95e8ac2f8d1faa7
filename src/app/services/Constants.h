#pragma once

// Fixed when the client is built.
namespace App::Constants {

// Picks the entry of the version file, names the content's folder on the host and goes with every lobby
// request.
inline constexpr const char* Version = "2.51.4";

}
