/*
 * Shows the mana that a side's next turn will bring, as a label such as "+4". Both the turn event
 * and the later corrections go through ShowGain, which remembers the plain gain and adds the rage
 * points as it writes the label. OnInitRoom decides beforehand whether rage counts here, and the
 * first accepted rage event sets a flag that stays set and redraws the remembered gain.
 */
#include "battle/hud/panels/MpInfo.h"

#include "battle/core/world/Tables.h"
#include "battle/hud/screen/Viewer.h"
#include "battle/hud/screen/Widgets.h"
#include "engine/animation/Animator.h"
#include "engine/reflect/Describe.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Text.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "foundation/events/battle/TurnEvents.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/records/battle/MpInfo.h"
#include "staticdata/records/mission/MissionInfo.h"

DESCRIBE_COMPONENT(Hud::MpInfo, (Hud::SideComponent),
                   (_rageModeAdditionalMpIcon, _rageModeAdditionalMpText,
                    _rageModeAdditionalMpIconDestination, _rageTitle, _nextMpPositionFollow, _nextMpBase,
                    _nextMpText),
                   ())

namespace Hud {

using namespace Engine;
using namespace Events;
using namespace Common::Types;
using Battle::Tables;
using Common::StaticData::SoundInfo;

const EventHandlers& MpInfo::GetEventHandlers() const {
    static const EventHandlers handlers = {
        Handler<&MpInfo::OnInitRoom>(EventAttributeType::OnInitRoom),
        Handler<&MpInfo::OnChangeTurn>(EventAttributeType::OnChangeTurn),
        Handler<&MpInfo::OnChangeNextTurnMp>(EventAttributeType::OnChangeNextTurnMp),
        Handler<&MpInfo::OnRageMode>(EventAttributeType::OnRageMode),
    };
    return handlers;
}

void MpInfo::LateStep() {
    // Without either reference the base stays where it is.
    if (_nextMpPositionFollow && _nextMpBase)
        _nextMpBase->Transform.SetWorldPosition(_nextMpPositionFollow->Transform.WorldPosition());
}

void MpInfo::OnInitRoom() {
    // Outside a mission there is no record to ask, so rage stays allowed.
    const auto mission = Viewer::MatchType() == ArenaMatchType::Mission ? Viewer::SelectedMission() : nullptr;
    _enableRageMode = !mission || mission->RageModeEnable;
}

void MpInfo::OnChangeTurn(const OnChangeTurnParam& turn) {
    // White gets the table's increment on top of the event's amount: 3 with an increment of 1
    // shows "+4". OnChangeNextTurnMp takes its figure as it comes.
    if (turn.Team == Team())
        ShowGain(turn.NextTurnChangeMpAmount +
                 (turn.Team == TeamType::White ? Tables().MpInfo()->IncrementValue : 0));
}

void MpInfo::OnChangeNextTurnMp(const OnChangeNextTurnMpParam& next) {
    if (next.Team == Team())
        ShowGain(next.NextTurnMp);
}

void MpInfo::ShowGain(int gain) {
    // Stored without the rage points, so that a redraw from this value can't add them twice.
    _turnChangeMp = gain;
    const int rage = _onRageMode ? Tables().MpInfo()->RageModeAdditionalPoint : 0;
    SetLabel(_nextMpText, "+" + std::to_string(gain + rage));
}

void MpInfo::OnRageMode(const OnRageModeParam& rage) {
    // The exchange has to come last: an event for the other side, or an inactive one, must not use
    // up the one announcement.
    if (rage.Team != Team() || !rage.Active || !_enableRageMode || std::exchange(_onRageMode, true))
        return;
    if (_rageTitle)
        _rageTitle->SetTrigger("Rage");
    ShowGain(_turnChangeMp);
    if (!IsBlue())
        return;
    PlaySound(&SoundInfo::RageModePopupSfxPath);
    SetLabel(_rageModeAdditionalMpText,
             Translate("UI.Ingame.Ragemode.effect", Tables().MpInfo()->RageModeAdditionalPoint));
    if (const Ref<SceneObject> icon = _rageModeAdditionalMpIcon) {
        icon->SetShown(true);
        Tween::LocalPosition(icon, PlaceIn(*icon->Parent(), *_rageModeAdditionalMpIconDestination), 0.5f)
            .SetEase(Ease::Linear)
            .SetDelay(2);
    }
}

}
