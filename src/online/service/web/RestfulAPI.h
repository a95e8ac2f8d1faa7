#pragma once

// The paths of the lobby service. "{0}" is the player's id.
namespace RestfulAPI::Lobby {

inline constexpr const char* AgreePolicy = "/player/{0}/agreePolicy";
inline constexpr const char* Transferred = "/player/{0}/link/transferred";

}
