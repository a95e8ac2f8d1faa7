/*
 * Keeps a count of turns during which the player is shown where to drag. A press on the monster
 * refills the count from the directing table and shows the hint at once, OnMonsterNotPressed
 * clears both, and a turn of the player's own side takes one off and shows the hint again while
 * some are left.
 */
#include "battle/core/controllers/DontDragMonsterController.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/queries/ArenaHelper.h"
#include "battle/core/world/Tables.h"
#include "engine/device/SettingsStore.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/AimEvents.h"
#include "online/player/MyInfo.h"
#include "staticdata/records/battle/DirectingInfo.h"

namespace Battle::DontDragMonsterController {

using Engine::SettingsStore;
using Events::EventAttributeType;

namespace {

constexpr std::string_view DontDragMonsterTurnStr = "DontDragMonsterTurn";

void SetRemainAlarmTurn(int turns) {
    if (turns == RemainAlarmTurn()) // as in every frame of a drag
        return;
    SettingsStore::Shared().Set(DontDragMonsterTurnStr, turns);
    SettingsStore::Shared().Save();
}

void ShowHint(const Actor& monster) {
    Events::Send(EventAttributeType::OnShowShotDragUI,
                 Events::OnShowShotDragUIParam(ArenaHelper::GetShotDraggableRandomPosition(),
                                               monster.Position(), false));
}

}

bool Active() {
    const int mission = Lobby::MyInfo::Instance()->SelectedMissionId();
    return mission != 1 && mission != 2;
}

int RemainAlarmTurn() {
    return SettingsStore::Shared().Get(DontDragMonsterTurnStr, 0);
}

void OnMonsterPressed(const Actor& monster) {
    if (!Active())
        return;
    SetRemainAlarmTurn(Tables().DirectingInfo()->DontPressMonsterAlarmTurn);
    ShowHint(monster);
}

// Active() is not asked here, so a stored count is cleared in those missions too.
void OnMonsterNotPressed() {
    SetRemainAlarmTurn(0);
    Events::Send(EventAttributeType::OnHideShotDragUI, Events::OnHideShotDragUIParam(false));
}

void OnChangeTurn(Common::Types::TeamType team, Engine::Ref<Actor> currentTurnActor) {
    if (!Active() || !Lobby::MyInfo::Instance()->IsOurTeam(team) || !currentTurnActor)
        return;
    // The floor of 1 keeps the count from going below 0. The turn is taken off before the test, so
    // a count of 3 brings the hint on the next two turns and none on the third.
    SetRemainAlarmTurn(std::max(RemainAlarmTurn(), 1) - 1);
    if (RemainAlarmTurn() > 0)
        ShowHint(*currentTurnActor);
}

}
