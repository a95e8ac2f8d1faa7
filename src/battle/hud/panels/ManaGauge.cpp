/*
 * Draws a side's mana as numbers and a row of pips. The amounts come from OnInitRoom and
 * OnChangeMp through OnSetMp; DrawPips then paints the row, either with the cost of the chosen
 * skills or with the mana expected next turn. The chosen skills belong to the side's own turn and
 * are cleared when the turn changes or the shot is made. Handlers compare the event's side with
 * their own, as both gauges get the same events.
 */
#include "battle/hud/panels/ManaGauge.h"

#include "battle/hud/panels/SkillCosts.h"
#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/events/battle/MatchEvents.h"
#include "foundation/events/battle/SkillEvents.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "foundation/events/battle/TurnEvents.h"

DESCRIBE_COMPONENT(Hud::ManaGauge, (Hud::SideComponent),
                   (_currentValue, _maxValue, _mpImages, _fullMana, _enable, _disable, _used, addColor), ())

namespace Hud {

using namespace Engine;
using namespace Events;

const EventHandlers& ManaGauge::GetEventHandlers() const {
    static const EventHandlers handlers = {
        Handler<&ManaGauge::OnInitRoom>(EventAttributeType::OnInitRoom),
        Handler<&ManaGauge::OnChangeTurn>(EventAttributeType::OnChangeTurn),
        Handler<&ManaGauge::OnChangeMp>(EventAttributeType::OnChangeMp),
        Handler<&ManaGauge::OnToggleSkillResult>(EventAttributeType::OnToggleSkillResult),
        Handler<&ManaGauge::OnInstantSkillActive>(EventAttributeType::OnInstantSkillActive),
        Handler<&ManaGauge::OnRageMode>(EventAttributeType::OnRageMode),
        Handler<&ManaGauge::OnArenaResult>(EventAttributeType::OnArenaResult),
        Handler<&ManaGauge::OnShot>(EventAttributeType::OnShot),
    };
    return handlers;
}

void ManaGauge::DrawPips(int spent, int gained) {
    int place = 0;
    for (const Ref<Picture>& pip : _mpImages) {
        // With 4 mana and 3 to come, places 4, 5 and 6 are coming: they look filled but carry
        // addColor.
        const bool isComing = place >= _current && place - _current < gained;
        // Spent is tested first, as those pips lie within the current mana. With 4 mana and a cost
        // of 2, the first two are used, the next two enabled and the rest disabled.
        pip->SetSprite(place < spent ? _used : place < _current || isComing ? _enable : _disable);
        pip->SetColour(isComing ? addColor : Colour::White);
        ++place;
    }
}

void ManaGauge::OnSetMp(int maximum, int current) {
    _max = maximum;
    _current = current;
    SetLabel(_currentValue, current);
    SetLabel(_maxValue, maximum);
    Show(_fullMana, current == maximum);
    // A change of mana keeps the chosen skills marked, and drops any preview of coming mana.
    DrawPips(CostOf(_toggleSkillIds), 0);
}

void ManaGauge::OnSetAddValue() {
    // After the end of the game there is no next turn to preview.
    if (!_isGameEnd)
        DrawPips(0, _turnChangeMp);
}

void ManaGauge::OnInitRoom(const OnInitRoomParam& room) {
    OnSetMp(room.SummonerMaxMp, room.SummonerCurrentMp);
}

void ManaGauge::OnChangeTurn(const OnChangeTurnParam& turn) {
    _toggleSkillIds.clear();
    _isMyTurn = turn.Team == Team();
    _turnChangeMp = turn.NextTurnChangeMpAmount;
    // The coming mana is previewed during the other side's turn; in its own turn the gauge starts
    // with plain pips.
    if (_isMyTurn)
        DrawPips(0, 0);
    else
        OnSetAddValue();
}

void ManaGauge::OnChangeMp(const OnChangeMpParam& mana) {
    if (mana.Team == Team())
        OnSetMp(mana.MaxMp, mana.Mp);
}

void ManaGauge::OnToggleSkillResult(const OnToggleSkillResultParam& toggle) {
    if (_isMyTurn) // else they are the other side's
        _toggleSkillIds = toggle.ToggledSkillIds;
    DrawPips(CostOf(_toggleSkillIds), 0);
}

void ManaGauge::OnInstantSkillActive(const OnInstantSkillActiveParam& cast) {
    // IsMyTeam is seen from the viewer, so the blue gauge takes casts where it is true and the
    // other gauge those where it is false.
    const bool isOwn = cast.IsMyTeam == IsBlue();
    // The cast skill is no longer pending, so its cost leaves the marked pips while other chosen
    // skills keep theirs.
    if (isOwn)
        std::erase(_toggleSkillIds, cast.SkillId);
    DrawPips(isOwn ? CostOf(_toggleSkillIds) : 0, 0);
}

void ManaGauge::OnRageMode(const OnRageModeParam& rage) {
    // Only the first start of rage on this side redraws the preview; the exchange comes last so
    // that other events do not use it up.
    if (rage.Team == Team() && rage.Active && !std::exchange(_hasRaged, true))
        OnSetAddValue();
}

void ManaGauge::OnArenaResult() {
    _isGameEnd = true;
}

void ManaGauge::OnShot() {
    if (!_isMyTurn)
        return;
    // Cleared before the redraw, since OnSetMp marks the cost of whatever is still in the list.
    _toggleSkillIds.clear();
    OnSetMp(_max, _current);
}

}
