/*
 * Keeps a short stack of action names while it is the viewer's turn. The combo, sling and speech
 * bubble events all end in Add, which copies the template line, moves the whole stack and drops
 * the oldest line beyond the third. A turn change or a mission reset empties the stack through
 * DropOldest, so lines fade out there too.
 */
#include "battle/hud/messages/ActionMessage.h"

#include "battle/hud/screen/Viewer.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/Clone.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Text.h"
#include "foundation/events/battle/MonsterEvents.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "foundation/events/battle/TurnEvents.h"

DESCRIBE_COMPONENT(Hud::ActionMessage, (), (_textField), ())

namespace Hud {

using namespace Engine;
using namespace Events;

const EventHandlers& ActionMessage::GetEventHandlers() const {
    static const EventHandlers handlers = {
        Handler<&ActionMessage::OnChangeTurn>(EventAttributeType::OnChangeTurn),
        Handler<&ActionMessage::Clear>(EventAttributeType::OnResetMissionDone),
        Handler<&ActionMessage::OnComboActionActivate>(EventAttributeType::OnComboActionActivate),
        Handler<&ActionMessage::OnSlingActionActivate>(EventAttributeType::OnSlingActionActivate),
        Handler<&ActionMessage::OnShowSpeechBubble>(EventAttributeType::OnShowSpeechBubble),
    };
    return handlers;
}

void ActionMessage::OnChangeTurn(const OnChangeTurnParam& turn) {
    // Add relies on this flag, which is false until the first turn change, so earlier names are
    // ignored.
    _isMyTeam = turn.Team == Viewer::MyTeam();
    Clear(); // also at the own: in a puzzle no other comes
}

void ActionMessage::Clear() {
    while (!_textFields.empty())
        DropOldest();
}

void ActionMessage::OnComboActionActivate(const OnComboActionActivateParam& combo) {
    Add(combo.ActionMessage);
}

void ActionMessage::OnSlingActionActivate(const OnSlingActionActivateParam& sling) {
    Add(sling.ActionMessage);
}

void ActionMessage::OnShowSpeechBubble(const OnShowSpeechBubbleParam& speech) {
    Add(speech.ActionMessage);
}

void ActionMessage::Add(const std::string& name) {
    constexpr size_t most = 3;
    constexpr float lineHeight = 35;
    // Names from the other side's turn and actions without a name leave the stack as it is.
    if (!_isMyTeam || name.empty())
        return;
    const Ref<SceneObject> line = Clone(_textField, &Owner());
    // Starts 500 units to the left, in the top row; the tween below brings it to x 0.
    line->Transform.SetAnchoredPosition({-500, 0});
    line->SetShown(true);
    _textFields.push_back(line->Get<Text>());
    _textFields.back()->SetText(name);

    // The step is added before each use, so the newest line ends at 0. With three lines y starts
    // at -105, and they go to -70, -35 and 0, the oldest lowest.
    float y = -lineHeight * static_cast<float>(_textFields.size());
    for (const Ref<Text>& text : _textFields)
        Tween::AnchoredPosition(text, {0, y += lineHeight}, 0.2f).SetEase(Ease::OutExpo);
    // Done after the move, so a fourth line makes the oldest slide on towards -105 while it fades.
    if (_textFields.size() > most)
        DropOldest();
}

void ActionMessage::DropOldest() {
    const Ref<Text> oldest = _textFields.front();
    // Leaves the list at once, though its object lives on for the 0.1 seconds of the fade. Clear's
    // loop ends by this, and Add no longer counts or moves the line.
    _textFields.erase(_textFields.begin());
    Tween::Alpha(oldest, 0, 0.1f).SetEase(Ease::Linear);
    SceneObject::DestroyAfter(&oldest->Owner(), 0.1f);
}

}
