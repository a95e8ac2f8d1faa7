#pragma once

#include <vector>

namespace Lobby {

struct LicenseModel;

// What the player has earned the right to: LicenseHelper::CanUseSummonerSkill(me.Licenses).
namespace LicenseHelper {
bool CanUseSummonerSkill(const std::vector<LicenseModel>& licenses);
}

}
