/*
 * Counts deaths through a turn and cheers when there are two or more. OnChangeTurn starts the
 * count, OnDead adds to it, and OnHaveDoneAllDamage turns it into a text with sound and motion.
 * The count is not reset by a cheer, so two kills and later a third in one turn give a double and
 * then a triple.
 */
#include "battle/hud/messages/MultiKill.h"

#include "battle/hud/screen/Viewer.h"
#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Text.h"
#include "foundation/events/battle/TurnEvents.h"
#include "services/Replaying.h"
#include "staticdata/records/SoundInfo.h"

DESCRIBE_COMPONENT(Hud::MultiKill, (), (_textField, _parent), ())

namespace Hud {

using namespace Engine;
using namespace Events;
using Common::StaticData::SoundInfo;

const EventHandlers& MultiKill::GetEventHandlers() const {
    static const EventHandlers handlers = {
        Handler<&MultiKill::OnChangeTurn>(EventAttributeType::OnChangeTurn),
        Handler<&MultiKill::OnDead>(EventAttributeType::OnDead),
        Handler<&MultiKill::OnHaveDoneAllDamage>(EventAttributeType::OnHaveDoneAllDamage),
    };
    return handlers;
}

void MultiKill::OnChangeTurn(const OnChangeTurnParam& turn) {
    _deadCount = 0;
    // In a replay both sides' turns count.
    _counts = turn.Team == Viewer::MyTeam() || App::IsReplaying();
    Show(_parent, false);
}

void MultiKill::OnDead() {
    // The flag adds 1 in a turn that counts and 0 in others.
    _deadCount += _counts;
}

void MultiKill::OnHaveDoneAllDamage() {
    constexpr std::array cheers{"DOUBLE KILL!", "TRIPLE KILL!", "QUADRA KILL!", "ULTRA KILL!"};
    if (_deadCount < 2)
        return;
    PlaySound(&SoundInfo::MultiKillSfxPath);
    // Two deaths take the first text, and five or more the last. The check above keeps the
    // subtraction from going below zero.
    _textField->SetText(cheers[std::min<size_t>(_deadCount - 2, cheers.size() - 1)]);
    Show(_parent, true);
    _parent->Owner().Transform.SetLocalScale(3);
    _parent->SetAlpha(0);
    // An earlier cheer may still be running, and two sequences would pull at the same scale and
    // alpha.
    _motion.Stop();
    // Shrinks into view in 0.2 seconds, stays for 1.2 and grows away in 0.2, then hides the
    // parent.
    _motion = Tween::Sequence()
                  .Append(Tween::Scale(_parent, 1, 0.2f))
                  .Join(Tween::Alpha(_parent, 1, 0.2f))
                  .Wait(1.2f)
                  .Append(Tween::Scale(_parent, 3, 0.2f))
                  .Join(Tween::Alpha(_parent, 0, 0.2f))
                  .SetEase(Ease::OutCubic)
                  .OnEnd(HideAction(&_parent->Owner()));
}

}
