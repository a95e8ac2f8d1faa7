/*
 * Holds one shared clan war record and resets its season in memory and in settings alike.
 */
#include "lobby/service/MyClanWarInfo.h"

#include "engine/device/SettingsStore.h"

namespace Lobby {

MyClanWarInfo& MyClanWarInfo::Instance() {
    static MyClanWarInfo info;
    return info;
}

void MyClanWarInfo::CleanUp() {
    PrevCombatGainPoint = 0;
    LastRewardSeasonId = 0;
    Engine::SettingsStore::Shared().Remove("LastRewardSeasonId");
}

}
