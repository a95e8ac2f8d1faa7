/*
 * Picks the opening display when the match result arrives and passes control on through events.
 * The map display is made in both cases: in stages and skipped matches it is shown, otherwise it
 * is finished at once, and its OnMapLoadingFinish leads to the two players. Without a FightMotion
 * that same event sends the start signal directly.
 */
#include "battle/hud/entry/InGameEnterManagr.h"

#include "battle/core/world/BattleEnd.h"
#include "battle/hud/entry/FightMotion.h"
#include "battle/hud/entry/MapLoading.h"
#include "battle/hud/screen/Viewer.h"
#include "engine/reflect/Describe.h"
#include "foundation/events/battle/MatchEvents.h"
#include "ui/CreateFromAsset.h"

DESCRIBE_COMPONENT(Hud::InGameEnterManagr, (), (), ())

namespace Hud {

using namespace Engine;
using namespace Events;
using namespace Common::Types;
using UI2::CreateFromAsset;

const EventHandlers& InGameEnterManagr::GetEventHandlers() const {
    static const EventHandlers handlers = {
        Handler<&InGameEnterManagr::OnArenaMatchResult>(EventAttributeType::OnArenaMatchResult),
        Handler<&InGameEnterManagr::OnMapLoadingFinish>(EventAttributeType::OnMapLoadingFinish),
        Handler<&InGameEnterManagr::OnFinishVSMotion>(EventAttributeType::OnFinishVSMotion),
        Handler<&InGameEnterManagr::OnArenaResult>(EventAttributeType::OnArenaResult),
    };
    return handlers;
}

void InGameEnterManagr::OnArenaMatchResult(OnArenaMatchResultParam& match) {
    // Once the battle's end is delivered, no opening is made.
    if (Battle::BattleEnd::Instance()->IsDelivered())
        return;
    const ArenaMissionType stage = Viewer::SelectedMissionType();
    _mapLoading = CreateFromAsset<MapLoading>("ui2/in_game:MapLoading");
    if (match.Skip || stage == ArenaMissionType::Story || stage == ArenaMissionType::Mission)
        return _mapLoading->OnShow(2);

    // Must come before OnSetData, which copies the name into the panel. Without a computer
    // nickname the name stays as it is.
    match.EnemyUserInfo.Name = Viewer::ComputerNickname().value_or(match.EnemyUserInfo.Name);
    _fightMotion = CreateFromAsset<FightMotion>("ui2/in_game:FightMotion");
    _fightMotion->OnSetData(match);
    // Last on purpose: OnFinish sends OnMapLoadingFinish, whose handler here shows _fightMotion,
    // so that must exist and be filled by now.
    _mapLoading->OnFinish();
}

void InGameEnterManagr::OnMapLoadingFinish() {
    if (_fightMotion)
        _fightMotion->OnShow();
    else
        Send(EventAttributeType::OnSetCountdownFinish);
}

void InGameEnterManagr::OnFinishVSMotion() {
    if (_mapLoading)
        _mapLoading->OnShow(0);
}

void InGameEnterManagr::OnArenaResult() {
    // A display that has already destroyed itself tests false and is passed over.
    for (const Ref<Component> display : {Ref<Component>(_mapLoading), Ref<Component>(_fightMotion)})
        if (display)
            SceneObject::Destroy(&display->Owner());
}

}
