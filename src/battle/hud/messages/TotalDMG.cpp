/*
 * Sums the hit points that the other side loses within one turn and shows the sum as digits on a
 * plate. Actor and enemy summoner events both end in Count; a change of turn resets the sum and
 * hides the display.
 */
#include "battle/hud/messages/TotalDMG.h"

#include "battle/hud/actors/Digits.h"
#include "battle/hud/screen/Viewer.h"
#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "foundation/events/battle/MonsterEvents.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "foundation/events/battle/TurnEvents.h"
#include "services/Replaying.h"

DESCRIBE_COMPONENT(Hud::TotalDMG, (), (_damageFont, _plate), ())

namespace Hud {

using namespace Events;

const EventHandlers& TotalDMG::GetEventHandlers() const {
    static const EventHandlers handlers = {
        Handler<&TotalDMG::OnChangeTurn>(EventAttributeType::OnChangeTurn),
        Handler<&TotalDMG::OnChangeActorHp>(EventAttributeType::OnChangeActorHp),
        Handler<&TotalDMG::OnChangeEnemySummonerHp>(EventAttributeType::OnChangeEnemySummonerHp),
    };
    return handlers;
}

void TotalDMG::OnChangeTurn(const OnChangeTurnParam& turn) {
    _currentPlayTeam = turn.Team;
    _damage = 0;
    HideDigits(*_damageFont);
    Show(_plate, false);
}

void TotalDMG::OnChangeActorHp(const OnChangeActorHpParam& hp) {
    // In a replay the losses of the side that is not playing count; in a live battle, those of the
    // side that is not the viewer's.
    if (hp.Team != (App::IsReplaying() ? _currentPlayTeam : Viewer::MyTeam()))
        Count(hp.DeltaHp);
}

void TotalDMG::OnChangeEnemySummonerHp(const OnChangeSummonerHpParam& hp) {
    Count(hp.DeltaHp);
}

void TotalDMG::Count(int hpChange) {
    if (hpChange >= 0)
        return;
    // The change is negative here, so subtracting adds: 300 with a change of -120 gives 420.
    _damage -= hpChange;
    ShowDigits(*_damageFont, "InGameAtlas_red_num", _damage);
    ShowAnew(_plate);
}

}
