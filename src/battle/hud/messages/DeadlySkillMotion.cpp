/*
 * Plays the slide of one side's panel for an all-in action. OnArenaMatchResult puts both
 * summoners' pictures in place beforehand, and each OnDeadlySkillAction then picks the panel by
 * team and runs one sequence on it. The panel's resting x is read anew each time, and the sequence
 * brings it back there before hiding it.
 */
#include "battle/hud/messages/DeadlySkillMotion.h"

#include "battle/hud/screen/Viewer.h"
#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/RawPicture.h"
#include "foundation/events/battle/MatchEvents.h"
#include "foundation/events/battle/SummonerEvents.h"

DESCRIBE_COMPONENT(Hud::DeadlySkillMotion, (), (_background, _lightBackground, _enemy, _my), ())

namespace Hud {

using namespace Engine;
using namespace Events;

const EventHandlers& DeadlySkillMotion::GetEventHandlers() const {
    static const EventHandlers handlers = {
        Handler<&DeadlySkillMotion::OnArenaMatchResult>(EventAttributeType::OnArenaMatchResult),
        Handler<&DeadlySkillMotion::OnDeadlySkillAction>(EventAttributeType::OnDeadlySkillAction),
    };
    return handlers;
}

void DeadlySkillMotion::OnArenaMatchResult(const OnArenaMatchResultParam& match) {
    // Both panels need a child "Image" with a RawPicture.
    const auto mine = _my->Find("Image")->Get<RawPicture>(),
               theirs = _enemy->Find("Image")->Get<RawPicture>();
    SetSummonerPicture(mine, match.MyUserInfo.SummonerId);
    SetSummonerPicture(theirs, match.EnemyUserInfo.SummonerId);
    // If either picture is missing the whole object goes, so neither side gets a slide in this
    // battle.
    if (!mine->GetTexture() || !theirs->GetTexture())
        SceneObject::Destroy(&Owner());
}

void DeadlySkillMotion::OnDeadlySkillAction(const OnDeadlySkillActionParam& action) {
    _motion.Finish(); // the panel must be at home when its place is taken
    const Ref<SceneObject> panel = action.Team == Viewer::MyTeam() ? _my : _enemy;
    const float home = panel->Transform.LocalPosition().x;
    panel->SetShown(true);
    // The flash is at full strength from the start and goes out in one step 0.2 seconds later,
    // just as the slide begins.
    _lightBackground->SetAlpha(1);
    // Joined tweens run beside the one before them: 0.2 flash, 0.3 slide to the middle, 1.2 hold
    // and 0.2 return make 1.9 seconds in all.
    _motion = Tween::Sequence()
                  .Wait(0.2f)
                  .Call({this, [this] { _lightBackground->SetAlpha(0); }})
                  .Append(Tween::LocalX(panel, 0, 0.3f))
                  .Join(Tween::Alpha(_background, 1, 0.2f))
                  .Wait(1.2f)
                  .Append(Tween::LocalX(panel, home, 0.2f))
                  .Join(Tween::Alpha(_background, 0, 0.2f))
                  .SetEase(Ease::OutCubic)
                  .OnEnd(HideAction(panel));
}

}
