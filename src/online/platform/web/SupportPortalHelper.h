#pragma once

#include <string>
#include <utility>
#include <variant>
#include <vector>

// What the support desk is told of the player's device.
namespace Lobby::SupportPortalHelper {

// In order, since it is signed as it stands.
using Payload = std::vector<std::pair<std::string, std::variant<int64_t, std::string>>>;

void SetAppInfo(Payload& payload);
// Without its build code.
std::string GetOS();
// Empty for a level that has no name.
std::string GetShaderLevel();

}
