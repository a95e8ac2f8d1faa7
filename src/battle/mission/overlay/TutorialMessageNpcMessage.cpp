/*
 * Stages a line of dialogue: the text in its box, the speaker's picture, and the motions that
 * bring them in and take them away. The long OnShow builds on the short one, then sets speaker,
 * side and entry; a further line needs just the short one, which leaves picture and side alone.
 * Entry and closing share _motion, and the running one is finished before another starts, so two
 * never pull at the same box.
 */
#include "battle/mission/overlay/TutorialMessageNpcMessage.h"

#include "battle/hud/screen/Widgets.h"
#include "engine/animation/Skeleton.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "foundation/core/Debug.h"
#include "staticdata/tables/CompositeKeys.h"
#include "ui/CreateFromAsset.h"

// _image and _messageBox are not listed because the code sets them itself, in SetSpeaker and
// Created.
DESCRIBE_COMPONENT(Battle::TutorialMessageNpcMessage, (),
                   (_imageContainer, _textField, _background, _npc, _tail, _nameText), ())

namespace Battle {

using namespace Engine;
using namespace Common::Types;

namespace {

constexpr float OffScreen = 800;
constexpr float RightPlace = 400;
constexpr float MoveSeconds = 0.3f;

// Faces without an entry, such as Smile or Talk, get face_normal.
std::string SkinOf(NpcFaceType face) {
    using enum NpcFaceType;
    static const std::map<NpcFaceType, std::string> skins = {
        {Joy, "face_joy"},        {Puzzled1, "face_confu"},
        {Puzzled2, "face_confu"}, {Angry, "face_rage"},
        {Shy, "face_shy"},        {Sad, "face_sad"},
        {Wicked, "face_wicked"},  {Pity, "face_pity"},
        {Anger, "face_rage"},     {Poker_face, "face_poker_face"},
    };
    return skins.contains(face) ? skins.at(face) : "face_normal";
}

float ShakeStrength(NpcMessageAnimationType animation) {
    using enum NpcMessageAnimationType;
    return animation == LargeShake ? 50 : animation == SmallShake ? 20 : 0;
}

}

// Keeps the places as laid out, so that SetSide can mirror from them and not from an already
// mirrored one.
void TutorialMessageNpcMessage::Created() {
    _messageBox = _textField->Owner().Parent();
    orgMessageBoxPos = _messageBox->Transform.AnchoredPosition();
    orgTailPos = _tail->Transform.AnchoredPosition();
}

void TutorialMessageNpcMessage::OnShow(const std::string& message, SpeakerNpcType speakerType,
                                       NpcFaceType faceType, NpcMessageAnimationType animationType,
                                       bool blackBackground, bool isLeft, bool isContinue) {
    // Comes first because it sets the box to scale 1, while the entry below has to start from 0.
    OnShow(message);
    SetSpeaker(speakerType, faceType);
    _background->SetShown(blackBackground);
    SetSide(isLeft);
    const glm::vec3 place{isLeft ? 0 : RightPlace, 0, 0};
    if (isContinue)
        return _imageContainer->Transform.SetLocalPosition(place);
    _messageBox->Transform.SetLocalScale(0);
    _imageContainer->Transform.SetLocalPosition({isLeft ? -OffScreen : OffScreen, 0, 0});
    // The picture slides in first, from -800 to 0 or from 800 to 400; then the box grows while the
    // figure shakes. Real time keeps this moving while a lesson freezes the game.
    _motion = Tween::Sequence()
                  .Append(Tween::LocalPosition(_imageContainer, place, MoveSeconds).SetEase(Ease::OutBack))
                  .Append(Tween::Scale(_messageBox, 1, MoveSeconds).SetEase(Ease::OutBack))
                  .Join(Tween::ShakePosition(
                      _npc, 1, {.Strength = ShakeStrength(animationType), .Vibrato = 17, .FadeOut = false}))
                  .InRealTime();
}

void TutorialMessageNpcMessage::OnShow(const std::string& message) {
    _motion.Finish(); // of the line before: neither its shake nor its closing is this one's
    // Comes after Finish, since finishing a closing motion may hide the panel.
    Owner().SetShown(true);
    _messageBox->Transform.SetLocalScale(1);
    _textField->SetText(UI2::WithLineBreaks(message));
}

void TutorialMessageNpcMessage::SetSpeaker(SpeakerNpcType speakerType, NpcFaceType faceType) {
    // Serves as text key and asset name alike: Npc_1 gives StoryMode.TalkerName.Npc_1 and
    // ui2/tutorial:Npc_1.
    const std::string name = Common::StaticData::ToText(speakerType);
    _nameText->SetText(
        speakerType == SpeakerNpcType::Undefined ? "" : UI2::Translate("StoryMode.TalkerName." + name));
    SceneObject::Destroy(_image);
    _image = UI2::CreateFromAsset("ui2/tutorial:" + name, _imageContainer);
    if (!_image)
        return Debug::LogError("Npc template not found, " + name);
    const Ref<SceneObject> character = _image->Find("Cha");
    const Ref<Skeleton> skeleton = character ? character->Get<Skeleton>() : nullptr;
    // A picture without a skeleton or without this skin keeps the look it came with.
    if (const std::string skin = SkinOf(faceType); skeleton && skeleton->HasSkin(skin)) {
        skeleton->SetSkin(skin);
        skeleton->SetToSetUpPose();
    }
}

// Mirrors by the sign of x: a box laid out at (120, 40) goes to (-120, 40) when the speaker is on
// the right.
void TutorialMessageNpcMessage::SetSide(bool isLeft) {
    const glm::vec2 side{isLeft ? 1 : -1, 1};
    _messageBox->Transform.SetAnchoredPosition(orgMessageBoxPos * side);
    _tail->Transform.SetAnchoredPosition(orgTailPos * side);
    _tail->Transform.SetLocalEuler({0, isLeft ? -180 : 0, 0});
}

void TutorialMessageNpcMessage::OnHide() {
    _motion.Finish();
    // The panel is hidden only once the box has shrunk.
    _motion = Tween::Scale(_messageBox, 0, 0.2f).SetEase(Ease::InBack).OnEnd(Hud::HideAction(&Owner()));
}

}
