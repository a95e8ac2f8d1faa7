/*
 * Shows one message and then removes it. Instance makes the object and OnShow gives it text, sound
 * and motion, at whose end the object destroys itself; so call OnShow once on each instance and do
 * not keep the reference.
 */
#include "battle/hud/messages/ErrorMessage.h"

#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "engine/tween/Tween.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Text.h"
#include "staticdata/records/SoundInfo.h"
#include "ui/CreateFromAsset.h"

DESCRIBE_COMPONENT(Hud::ErrorMessage, (), (_message, _textField), ())

namespace Hud {

using namespace Engine;
using Common::StaticData::SoundInfo;
using UI2::CreateFromAsset;

Ref<ErrorMessage> ErrorMessage::Instance() {
    return CreateFromAsset<ErrorMessage>("ui2/in_game:ErrorMessage");
}

void ErrorMessage::OnShow(std::string text) {
    _textField->SetText(std::move(text));
    PlaySound(&SoundInfo::SystemMessageSfxPath);
    // Clear and at the origin, whatever the asset holds, because the tweens below start from the
    // present values.
    _message->SetAlpha(0);
    _message->Owner().Transform.SetLocalPosition({0, 0, 0});
    // Rises to 80 while fading in for 0.3 seconds, rests for 1, then goes on to 200 while fading
    // out for 0.2: 1.5 seconds in all.
    Tween::Sequence()
        .Append(Tween::Alpha(_message, 1, 0.3f).SetEase(Ease::Linear))
        .Join(Tween::LocalY(_message, 80, 0.3f).SetEase(Ease::OutCubic))
        .Wait(1)
        .Append(Tween::Alpha(_message, 0, 0.2f).SetEase(Ease::Linear))
        .Join(Tween::LocalY(_message, 200, 0.2f).SetEase(Ease::Linear))
        .Call({this, [this] { SceneObject::Destroy(&Owner()); }});
}

}
