/*
 * Puts an emotion's icon, text and sound into a bubble and hides it again after 2.7 seconds. A
 * speech event passes the checks for the toggle, the team and the state, then goes through both
 * OnSetIcon overloads: the first loads the template, the second replaces what is on show. A direct
 * call to OnSetIcon skips those checks.
 */
#include "battle/hud/actors/EmotionBubble.h"

#include "battle/hud/screen/Widgets.h"
#include "engine/assets/Template.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "services/BundleManager.h"
#include "staticdata/records/battle/EmotionInfo.h"

DESCRIBE_COMPONENT(Hud::EmotionBubble, (), (_iconAnchor), ())

namespace Hud {

using namespace Engine;
using namespace Events;

const EventHandlers& EmotionBubble::GetEventHandlers() const {
    static const EventHandlers handlers = {
        Handler<&EmotionBubble::OnToggleEmotion>(EventAttributeType::OnToggleEmotion),
        Handler<&EmotionBubble::OnEmotionSpeech>(EventAttributeType::OnEmotionSpeech),
    };
    return handlers;
}

void EmotionBubble::Created() {
    WithEvents::Created();
    Owner().SetShown(false);
}

void EmotionBubble::OnToggleEmotion(const OnToggleEmotionParam& toggle) {
    // Affects later speeches only; a bubble already on show runs out its time.
    _isShow = toggle.isShow;
}

void EmotionBubble::OnEmotionSpeech(const OnEmotionSpeechParam& speech) {
    if (_isShow && speech.Team == Team && speech.StateInfo)
        OnSetIcon(*speech.StateInfo);
}

void EmotionBubble::OnSetIcon(const Common::StaticData::EmotionStateInfo& state) {
    OnSetIcon(BundleManager::Load<Template>(state.AnimationPath), state.SpeechSoundPath, state.SpeechText);
}

void EmotionBubble::OnSetIcon(const std::shared_ptr<const Template>& content, const std::string& soundPath,
                              const std::string& textKey) {
    SceneObject::Destroy(_icon);
    // The old timer must end before the new bubble shows. Otherwise, a bubble opened 2 seconds
    // after another would be hidden after 0.7 seconds instead of 2.7.
    _sequence.Finish();
    _emotionSoundSerial.Stop();
    if (!content)
        return;

    _icon = Instantiate(content, _iconAnchor);
    if (const Ref<Text> label = LabelOf(_icon, "Label"); label && !textKey.empty())
        label->SetText(Translate(textKey));
    Owner().SetShown(true);
    _emotionSoundSerial = Presentation::StoppableEffect(PlaySound(soundPath));
    _sequence = Tween::Later(2.7f, HideAction(&Owner()));
}

}
