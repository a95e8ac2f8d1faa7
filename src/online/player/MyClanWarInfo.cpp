#include "online/player/MyClanWarInfo.h"

#include "engine/OfThisRun.h"
#include "engine/device/SettingsStore.h"

namespace Lobby {

MyClanWarInfo& MyClanWarInfo::Instance() {
    return Engine::OfThisRun<MyClanWarInfo>();
}

void MyClanWarInfo::CleanUp() {
    PrevCombatGainPoint = 0;
    LastRewardSeasonId = 0;
    Engine::SettingsStore::Shared().Remove("LastRewardSeasonId");
}

}
