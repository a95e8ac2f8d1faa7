/*
 * Looks among the player's licenses for the one that the table names for the summoner skill; an
 * empty list gives false.
 */
#include "online/player/LicenseHelper.h"

#include "online/service/models/AccountModels.h"
#include "staticdata/records/lobby/LicenseInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

#include <algorithm>

namespace Lobby {

bool LicenseHelper::CanUseSummonerSkill(const std::vector<LicenseModel>& licenses) {
    const int id = Common::StaticInfo::StaticInfoManager::Instance().GetLicenseInfo()->SummonerSkill->Id;
    return std::ranges::find(licenses, id, &LicenseModel::id) != licenses.end();
}

}
