/*
 * Shows a summoner's line in a bubble for a moment when a speech event arrives for this bubble's
 * team. The line comes with the event for a skill and from the action table otherwise; an empty
 * one shows nothing.
 */
#include "battle/hud/actors/SpeechBubble.h"

#include "battle/core/world/Tables.h"
#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "staticdata/records/battle/actions/SummonerActionInfo.h"

DESCRIBE_COMPONENT(Hud::SpeechBubble, (), (_bubble, _text), ())

namespace Hud {

using namespace Engine;
using namespace Events;
using Battle::Tables;

const EventHandlers& SpeechBubble::GetEventHandlers() const {
    static const EventHandlers handlers = {
        Handler<&SpeechBubble::OnShowSpeechBubble>(EventAttributeType::OnShowSpeechBubble),
    };
    return handlers;
}

void SpeechBubble::OnShowSpeechBubble(const OnShowSpeechBubbleParam& speech) {
    if (IsSilenced || speech.IsMyTeam != IsMyTeam)
        return;
    std::string text;
    if (speech.Type == OnShowSpeechBubbleParam::SpeechType::Skill)
        text = speech.SpeechText;
    else if (const auto action = Tables().SummonerActionInfos()[speech.InfoId];
             action && !action->ClientInfo().SpeechText.Key.empty())
        text = action->ClientInfo().SpeechText.GetValue();
    if (text.empty())
        return;
    _text->SetText(std::move(text));
    ShowAnew(_bubble);
    // Without this, a line that follows one second after another would be hidden by the older
    // timer after only half a second.
    _hiding.Stop();
    _hiding = Tween::Later(1.5f, HideAction(_bubble));
}

}
