/*
 * Plays one message as a single tween sequence, in which the text slides and fades in, rests, then
 * fades and shrinks away. The end of the sequence destroys the whole owner, so an instance serves
 * for one message.
 */
#include "lobby/deck/lessons/DeckTutorialMessage.h"

#include "engine/reflect/Describe.h"
#include "engine/tween/Tween.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Text.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::DeckTutorialMessage, (), (_messageText, _parent), (Close))

namespace UI2::Lobby {

using namespace Engine;

void DeckTutorialMessage::OnShowMessage(std::string text) {
    SetLabel(_messageText, std::move(text));
    // Join runs beside the step appended before it, so the whole takes 0.2 + 0.8 + 2 + 0.3 = 3.3
    // seconds.
    Tween::Sequence()
        .Wait(0.2f)
        .Append(Tween::LocalPosition(_parent, {0, 0, 0}, 0.8f).SetEase(Ease::OutCubic))
        .Join(Tween::Alpha(_parent, 1, 0.8f).SetEase(Ease::OutCubic))
        .Wait(2)
        .Append(Tween::Alpha(_parent, 0, 0.3f))
        .Join(Tween::Scale(_parent, 0.5f, 0.3f))
        .OnEnd({this, &DeckTutorialMessage::Close});
}

void DeckTutorialMessage::Close() {
    SceneObject::Destroy(&Owner());
}

}
