/*
 * Shows the prompts that have no task: bubbles, marks, hands and lines of text that mostly stay
 * until their hide method is called. Those tied to something in the arena go through Follow, which
 * records a follower, and LateStep then moves each one as its target or the camera moves. PlaceAt
 * does the placing for followers and for texts at a fixed point alike. Hide methods just switch a
 * panel off; LateStep drops its follower afterwards.
 */
#include "battle/hud/actors/StunInfo.h"
#include "battle/hud/screen/Widgets.h"
#include "battle/mission/overlay/TutorialMessage.h"
#include "battle/mission/overlay/TutorialMessageSelectSkill.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "engine/world/Camera.h"
#include "foundation/core/CoroutineManager.h"
#include "foundation/events/battle/SkillEvents.h"
#include "ui/buttons/UIButton.h"

namespace Battle {

using namespace Engine;
using Hud::LabelOf;
using UI2::Show;
using UI2::Translate;
using UI2::WithLineBreaks;

namespace {

constexpr float StunMessageSeconds = 3;

void ShowWithText(Ref<SceneObject> panel, const std::string& text) {
    LabelOf(panel, "Text")->SetText(text);
    panel->SetShown(true);
}

// Shows or hides the pointing hand by event, so the index has to be sent both times. The parameter
// lives on the stack and is gone once this returns.
void PointAtSkill(int index, bool shown) {
    Events::OnShowSkillTutorialParam hand;
    hand.IsShow = shown;
    hand.Index = index;
    Events::Send(Events::EventAttributeType::OnShowSkillTutorial, &hand);
}

}

// Following the arena

void TutorialMessage::Follow(Panel panel, Target target, glm::vec3 offset) {
    // A panel follows one target at a time. Without this, an earlier follower would pull the same
    // panel back to its old target.
    std::erase_if(_followers, [&](const Follower& earlier) { return earlier.Shown == panel; });
    panel->SetShown(true);
    // Placed right away, so the panel is not seen at its former place until the next LateStep.
    UpdatePositionByCamera(_followers.emplace_back(panel, target, offset));
}

void TutorialMessage::LateStep() {
    // A hidden panel loses its follower here, so showing it again takes a new Follow. If the
    // target is gone, the panel stays where it was last placed.
    std::erase_if(_followers, [](const Follower& it) { return !it.Followed || !it.Shown->IsShown(); });
    for (const Follower& follower : _followers)
        UpdatePositionByCamera(follower);
}

void TutorialMessage::UpdatePositionByCamera(const Follower& follower) const {
    // LateStep has already dropped empty targets, but Follow may be given one.
    if (follower.Followed)
        PlaceAt(follower.Shown, follower.Followed->Transform.WorldPosition(), follower.Offset);
}

// A panel stays on the screen; its tail, if it has one, still points at the place.
void TutorialMessage::PlaceAt(Panel panel, glm::vec3 worldPoint, glm::vec3 offset) const {
    const Ref<Camera> camera = Camera::Main();
    const auto point =
        camera ? Get<Canvas>()->PointOn(*panel->Parent(), camera->ToScreen(worldPoint)) : std::nullopt;
    // Without a camera or a point on the canvas the panel keeps its place.
    if (!point)
        return;
    const glm::vec2 wanted = *point + glm::vec2(offset);
    const Engine::Transform& screen = panel->Parent()->Transform;
    // The range in which the whole panel fits its parent, so the panel must not be the larger of
    // the two. With a parent from -960 to 960 and a panel 200 wide whose corner is at -100, x runs
    // from -860 to 860. A wanted x of 900 becomes 860, and the tail moves to 40 to make up for it.
    const glm::vec2 lowest = screen.Corner() - panel->Transform.Corner();
    const glm::vec2 place = glm::clamp(wanted, lowest, lowest + screen.Size() - panel->Transform.Size());
    // Moves of half a unit or less are skipped, here and for the tail.
    if (glm::distance(place, glm::vec2(panel->Transform.LocalPosition())) > 0.5f)
        panel->Transform.SetLocalPosition({place, 0});
    if (const Ref<SceneObject> tail = panel->Child("Tail")) {
        const glm::vec2 was = tail->Transform.AnchoredPosition();
        if (std::abs(wanted.x - place.x - was.x) > 0.5f)
            tail->Transform.SetAnchoredPosition({wanted.x - place.x, was.y});
    }
}

// Bubbles

void TutorialMessage::ShowBubble(Ref<Text> bubble, std::string text) {
    // Closes all three bubbles first, so one speaks at a time. The reference is to the text; its
    // owner's parent is the bubble that is shown or hidden.
    OnHideSpeechBubbleMessage();
    bubble->SetText(std::move(text));
    bubble->Owner().Parent()->SetShown(true);
    _speechBubbleMessage->SetShown(true);
}

void TutorialMessage::OnShowSummonerSpeechBubbleMessage(bool isMyTeam, const std::string& message) {
    ShowBubble(isMyTeam ? _mySpeechBubble : _enemySpeechBubble, WithLineBreaks(message));
}

void TutorialMessage::OnShowMonsterSpeechBubbleMessage(Target target, const std::string& message) {
    OnShowPickShotSpeechBubble(target, WithLineBreaks(message));
}

void TutorialMessage::OnShowPickShotSpeechBubble(Target target, const std::string& message) {
    ShowBubble(_monsterSpeechBubble, message);
    // Follows with the bubble and not the whole layer, which the summoners' bubbles share.
    Follow(_monsterSpeechBubble->Owner().Parent(), target);
}

void TutorialMessage::OnHideSpeechBubbleMessage() {
    _speechBubbleMessage->SetShown(false);
    for (const Ref<Text>& bubble : {_monsterSpeechBubble, _mySpeechBubble, _enemySpeechBubble})
        bubble->Owner().Parent()->SetShown(false);
}

// Marks and hands

void TutorialMessage::OnShowMonsterSelectHand(Target target, glm::vec3 offset) {
    Follow(_monsterSelectHand, target, offset);
}

void TutorialMessage::OnHideMonsterSelectHand() {
    _monsterSelectHand->SetShown(false);
}

void TutorialMessage::OnShowPickMonster(Target target) {
    Follow(_pickMark, target);
}

void TutorialMessage::OnHidePickMonster() {
    _pickMark->SetShown(false);
}

// Lines of text

void TutorialMessage::OnShowPopMessage(glm::vec3 worldPoint, const std::string& message) {
    // The text goes in before PlaceAt, which reads the panel's size. The panel is placed once and
    // does not follow the camera afterwards.
    ShowWithText(_popMessgaeMessage, message);
    PlaceAt(_popMessgaeMessage, worldPoint);
}

void TutorialMessage::OnHidePopMessage() {
    _popMessgaeMessage->SetShown(false);
}

void TutorialMessage::OnShowDescMessage(const std::string& message, glm::vec3 worldPoint) {
    ShowWithText(_desMessage, message);
    PlaceAt(_desMessage, worldPoint);
}

void TutorialMessage::OnHideDescMessage() {
    _desMessage->SetShown(false);
}

void TutorialMessage::OnShowFixedDescMessage(const std::string& message) {
    ShowWithText(_fixedDesMessage, message);
}

void TutorialMessage::OnHideFixedDescMessage() {
    _fixedDesMessage->SetShown(false);
}

void TutorialMessage::OnShowTitleMessage(const std::string& message) {
    // An empty text leaves the title as it is.
    if (!message.empty())
        ShowWithText(_titleMessage, message);
}

void TutorialMessage::OnShowRevivePopup(bool isMyTeam, const std::string& message) {
    ShowWithText(isMyTeam ? _myDeadMonsterMessage : _enemyDeadMonsterMessage, message);
}

// Hides both sides, so the caller need not remember whose popup was shown.
void TutorialMessage::OnHideRevivePopup() {
    _myDeadMonsterMessage->SetShown(false);
    _enemyDeadMonsterMessage->SetShown(false);
}

void TutorialMessage::OnShowStunMessage() {
    LabelOf(_stunMessage, "Title")->SetText(Translate("UI.InGame.MissionInfo.StunStateMessage.Title"));
    LabelOf(_stunMessage, "EffectText")
        ->SetText(
            Translate("UI.InGame.MissionInfo.StunStateMessage.Effect", Hud::StunInfo::DamagePercent() - 100));
    Foundation::CoroutineManager::StartCoroutine(this, ShowFor(_stunMessage, StunMessageSeconds));
}

Routine TutorialMessage::ShowFor(Panel panel, float duration) {
    panel->SetShown(true);
    co_yield Seconds{duration};
    panel->SetShown(false);
}

// Skills

void TutorialMessage::SetEnableSummonerSkillMessage(bool enable) {
    _summonerSkillMessage->SetShown(enable);
}

// Centres the hint over an icon of a row that is itself centred in the panel. With icons 100 wide,
// gaps of 30, a panel of 1000 and 3 icons, the row is 3 * 130 - 30 = 360 wide, and icon 0 is at
// (1000 - 360 + 100) / 2 = 370, icon 1 at 500. The index counts from 0.
void TutorialMessage::SetEnableSkillMessage(bool enable, int index, int count) {
    if (enable) {
        const float panel = _skillIconPanelRect->Transform.Size().x;
        const float hint = _skillMessageImageRect->Transform.Size().x;
        const float pitch = _skillIconWidth + _skillIconSpace;
        const float row = pitch * static_cast<float>(count) - _skillIconSpace;
        const float overIcon = (panel - row + _skillIconWidth) / 2 + pitch * static_cast<float>(index);
        Engine::Transform& place = _skillMessageRect->Transform;
        place.SetAnchoredPosition(
            {std::min(std::max(overIcon, (hint - _skillIconWidth) / 2), panel - hint / 2),
             place.AnchoredPosition().y});
    }
    // When disabling, index and count are ignored and the hint keeps its place.
    _skillMessageBase->SetShown(enable);
}

void TutorialMessage::OnShowSelectSkill(int index, bool force) {
    _selectSkill->OnShow(force);
    // Kept because OnHideSelectSkill gets no index, yet has to name the same icon to take the hand
    // away.
    _skillTutorialIndex = index;
    PointAtSkill(index, true);
}

void TutorialMessage::OnHideSelectSkill() {
    _selectSkill->OnHide();
    PointAtSkill(_skillTutorialIndex, false);
}

// The hint of a puzzle

void TutorialMessage::OnShowHintButton() {
    Show(_hintButton, true);
}

void TutorialMessage::OnHideHintButton() {
    Show(_hintButton, false);
    // The hand points at the button, so it must not stay behind without it.
    OnHideHintButtonHand();
}

void TutorialMessage::OnShowHintButtonHand() {
    _hintButtonHand->SetShown(true);
}

void TutorialMessage::OnHideHintButtonHand() {
    _hintButtonHand->SetShown(false);
}

}
