/*
 * Shows a prompt while an instant skill is selected in the viewer's own turn. OnChangeTurn records
 * whose turn it is, and OnToggleSkillResult relies on that to show or hide the prompt. Using the
 * skill or changing turns takes it away as well, so it does not stay on into the next turn.
 */
#include "battle/hud/messages/InstantSkillCasting.h"

#include "battle/core/skills/SkillHelper.h"
#include "battle/hud/screen/Viewer.h"
#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "foundation/events/battle/SkillEvents.h"
#include "foundation/events/battle/TurnEvents.h"
#include "staticdata/records/battle/skills/SkillInfo.h"

DESCRIBE_COMPONENT(Hud::InstantSkillCasting, (), (animObject, messageText), ())

namespace Hud {

using namespace Events;
using namespace Common::Types;
using Skill::Helper::FindRecord;

const EventHandlers& InstantSkillCasting::GetEventHandlers() const {
    static const EventHandlers handlers = {
        Handler<&InstantSkillCasting::OnChangeTurn>(EventAttributeType::OnChangeTurn),
        Handler<&InstantSkillCasting::OnToggleSkillResult>(EventAttributeType::OnToggleSkillResult),
        Handler<&InstantSkillCasting::OnInstantSkillActive>(EventAttributeType::OnInstantSkillActive),
    };
    return handlers;
}

void InstantSkillCasting::OnChangeTurn(const OnChangeTurnParam& turn) {
    _isMyTurn = turn.Team == Viewer::MyTeam();
    // Hidden at the start of either side's turn, even if no deselect came.
    Show(animObject, false);
}

void InstantSkillCasting::OnToggleSkillResult(const OnToggleSkillResultParam& toggle) {
    const auto skill = FindRecord(toggle.SkillId);
    // Ignored in the other side's turn, before the first turn change, for an id without a record
    // and for skills that are not instant. Deselecting an ordinary skill thus leaves the prompt
    // alone.
    if (!_isMyTurn || !skill || skill->InstantSkillType() == InstantSkillType::None)
        return;
    if (toggle.Result == ToggleSkillResult::Select) {
        // A skill for the own summoner has its own wording; the other instant types share one.
        const bool isForSummoner = skill->InstantSkillType() == InstantSkillType::MyTeam_Summoner;
        SetLabel(messageText,
                 Translate(isForSummoner ? "UI.InGame.ToggleSkillResult.InstantSkillType.Summoner"
                                         : "UI.InGame.ToggleSkillResult.Instant"));
        // Shown after the text is set, so the old wording is not seen. Results other than Select
        // and Deselect change nothing.
        Show(animObject, true);
    } else if (toggle.Result == ToggleSkillResult::Deselect) {
        Show(animObject, false);
    }
}

void InstantSkillCasting::OnInstantSkillActive() {
    Show(animObject, false);
}

}
