/*
 * Shows the messages a caller waits for and settles when each is over. AddPending shows a panel,
 * raises the blank and stores a task in _tasks; a touch then ends it through NextStep, or a timer
 * through DelayHide. Whichever comes first wins, since both leave an ended task alone. Lines of
 * dialogue use both ways at once, with their own panel as the button. The turn banner's events
 * fade the layer of bubbles, and the arena's result destroys the overlay, which ends what is still
 * pending.
 */
#include "battle/mission/overlay/TutorialMessage.h"

#include "battle/core/world/Tables.h"
#include "battle/hud/screen/Widgets.h"
#include "battle/mission/overlay/TutorialMessageNpcMessage.h"
#include "battle/mission/overlay/TutorialMessageSelectSkill.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/core/CoroutineManager.h"
#include "foundation/events/EventAttributeType.h"
#include "services/LoadAllSprite.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/records/battle/MpInfo.h"
#include "ui/CreateFromAsset.h"
#include "ui/buttons/ButtonController.h"
#include "ui/buttons/UIButton.h"

// Nothing in the class's code assigns these fields, yet Created uses _blank at once, so they have
// to be filled before it runs. _tasks, _followers and the other running state are left out.
DESCRIBE_COMPONENT(Battle::TutorialMessage, (),
                   (_blank, _directionTextField, _popupTitleTextField, _popupTextField, _popupImage,
                    _mySpeechBubble, _enemySpeechBubble, _monsterSpeechBubble, _monsterGaugeDelta,
                    _npcMessage, _directionMessage, _popupMessage, _speechBubbleMessage, _selectSkill,
                    _pickMark, _monsterDeadGauge, _myDeadMonsterMessage, _enemyDeadMonsterMessage,
                    _myRangeModeMessage, _enemyRangeModeMessage, _summonerSkillMessage, _skillIconPanelRect,
                    _skillMessageRect, _skillMessageImageRect, _skillMessageBase, _popMessgaeMessage,
                    _stunMessage, _joystickmessage, _monsterSelectHand, _desMessage, _fixedDesMessage,
                    _titleMessage, _hintButton, _hintButtonHand, _skillIconSpace, _skillIconWidth),
                   ())

namespace Battle {

using namespace Engine;
using namespace Common::Types;
using Common::StaticData::SoundInfo;
using Foundation::CoroutineManager;
using Foundation::WaitForTask;
using UI2::PlaySound;
using UI2::Translate;
using UI2::WithLineBreaks;

namespace {

// Counted in game time, as OnShowDirectionMessage asks OnShow for no real-time wait.
constexpr float DirectionSeconds = 2.2f;

// The damage part of the gauge: its bar, and the glow around it.
constexpr float GaugeWidth = 575;
constexpr float GaugeLeft = 172;
// Added to the width whatever the damage is, so a share of 0 still leaves 200.
constexpr float GaugeGlow = 200;

// Nothing resets this when the overlay is destroyed: Instance relies on the reference then testing
// as empty to make a new one for the next battle.
Ref<TutorialMessage> currentMessage;

}

Ref<TutorialMessage> TutorialMessage::Instance() {
    if (!currentMessage)
        currentMessage = UI2::CreateFromAsset<TutorialMessage>("ui2/tutorial:TutorialMessage");
    return currentMessage;
}

Ref<TutorialMessage> TutorialMessage::Current() {
    return currentMessage;
}

void TutorialMessage::Created() {
    Events::EventComponent::Created();
    UI2::Show(_blank, false);
}

// A lesson that waits for a tap would keep the time frozen.
void TutorialMessage::Destroyed() {
    OnHide();
    Events::EventComponent::Destroyed();
}

// The table can be static because it names member functions and holds no object. The arena's
// result goes to OnClose, which leads on to Destroyed and OnHide.
const Events::EventHandlers& TutorialMessage::GetEventHandlers() const {
    using namespace Events;
    static const EventHandlers handlers = {
        Handler<&TutorialMessage::OnTutorialJoystick>(EventAttributeType::OnTutorialJoystick),
        Handler<&TutorialMessage::OnInputPress>(EventAttributeType::OnInputPress),
        Handler<&TutorialMessage::OnClose>(EventAttributeType::OnArenaResult),
        Handler<&TutorialMessage::OnStartChangeTurnAnim>(EventAttributeType::OnStartChangeTurnAnim),
        Handler<&TutorialMessage::OnFinishChangeTurnAnim>(EventAttributeType::OnFinishChangeTurnAnim),
    };
    return handlers;
}

void TutorialMessage::OnTutorialJoystick() {
    _joystickmessage->SetShown(true);
}

void TutorialMessage::OnInputPress() {
    _joystickmessage->SetShown(false);
}

// Bubbles come with the turn, and must not peep out from behind its banner. One that waits for a tap is seen
// at once, since it may freeze the banner.
void TutorialMessage::OnStartChangeTurnAnim() {
    const bool isAwaited = std::ranges::count(_tasks, _speechBubbleMessage, &Pending::Shown) > 0;
    // The layer is hidden by alpha and not by SetShown, so a bubble shown during the banner keeps
    // its state and appears once OnFinishChangeTurnAnim sets 1 again.
    _speechBubbleMessage->Get<FadeGroup>()->SetAlpha(isAwaited ? 1 : 0);
}

void TutorialMessage::OnFinishChangeTurnAnim() {
    _speechBubbleMessage->Get<FadeGroup>()->SetAlpha(1);
}

void TutorialMessage::OnClose() {
    SceneObject::Destroy(&Owner());
}

void TutorialMessage::OnHide() {
    // The list is emptied first, so whatever runs on SetEnd finds nothing pending here. A
    // DelayHide that wakes later sees its task ended and stops.
    for (const Pending& pending : std::exchange(_tasks, {}))
        pending.Done->SetEnd();
}

// Pending messages

TutorialMessage::Task TutorialMessage::AddPending(Panel panel, bool awaitsTouch) {
    panel->SetShown(true);
    // The banner may have left the bubbles at alpha 0, and one with a task has to be seen now.
    if (panel == _speechBubbleMessage)
        OnFinishChangeTurnAnim();
    UI2::Show(_blank, true);
    return _tasks.emplace_back(std::make_shared<WaitForTask>(), panel, awaitsTouch).Done;
}

TutorialMessage::Task TutorialMessage::OnShowButtonNextMessage(Panel panel) {
    const Task task = AddPending(panel, true);
    _blank->CancelDown();
    // Earlier handlers are not cleared here, as their messages may still be waiting. One whose
    // task is over does nothing, thanks to the first test in NextStep.
    _blank->OnButtonDown.Add({this, [this, panel, task] { NextStep(panel, task); }});
    return task;
}

// Ends a message by touch or on request. With two touch messages pending, ending the first keeps
// the blank and its handlers for the second; after the last one the blank goes down and the
// handlers are dropped.
void TutorialMessage::NextStep(Panel sender, const Task& task) {
    if (task->IsEnd())
        return;
    task->SetEnd();
    std::erase_if(_tasks, [&](const Pending& pending) { return pending.Done == task; });
    sender->SetShown(false);
    if (std::ranges::any_of(_tasks, &Pending::AwaitsTouch))
        return; // only a touch of the blank can end that one
    UI2::Show(_blank, false);
    _blank->OnButtonDown.Clear();
}

void TutorialMessage::Withdraw(const Task& task) {
    // Looks in _tasks alone, so a null or ended task falls through. NextStep takes the panel by
    // value, which matters because it erases this very entry.
    if (const auto pending = std::ranges::find(_tasks, task, &Pending::Done); pending != _tasks.end())
        NextStep(pending->Shown, task);
}

TutorialMessage::Task TutorialMessage::OnShow(Panel target, float time, bool isRealTime) {
    // Passing false means the blank catches touches but gets no handler for this message, so
    // touching it does not shorten the time.
    const Task task = AddPending(target, false);
    CoroutineManager::StartCoroutine(this, DelayHide(target, task, time, isRealTime));
    return task;
}

// Takes its own copies of the panel and the task, since the routine outlives the call that started
// it. A tap, Withdraw or OnHide may end the task during the wait; the routine then touches neither
// panel nor blank, which may serve a newer message by now.
Routine TutorialMessage::DelayHide(Panel target, Task task, float time, bool isRealTime) {
    if (isRealTime)
        co_yield RealSeconds{time};
    else
        co_yield Seconds{time};
    if (task->IsEnd())
        co_return;
    std::erase_if(_tasks, [&](const Pending& pending) { return pending.Done == task; });
    if (_tasks.empty())
        UI2::Show(_blank, false);
    // The dialogue panel is not hidden at once: the caller may answer the end of this task with
    // another line, and the panel would blink between the two.
    if (target == &_npcMessage->Owner())
        CoroutineManager::StartCoroutine(this, DelayHideNpcMessag());
    else
        target->SetShown(false);
    // Ending comes last, so the list and the blank are settled before a waiting caller goes on to
    // its next message.
    task->SetEnd();
}

Routine TutorialMessage::DelayHideNpcMessag() {
    co_yield Seconds{0.01f};
    const Panel panel = &_npcMessage->Owner();
    if (std::ranges::count(_tasks, panel, &Pending::Shown) > 0)
        co_return; // the next line is up already
    // A line that found the panel open closes it with the shrinking motion; one that opened it
    // hides it at once. The exchange resets the flag for the next conversation.
    if (std::exchange(isShowNpcMessage, false))
        _npcMessage->OnHide();
    else
        panel->SetShown(false);
}

// Dialogue

TutorialMessage::Task TutorialMessage::OnShowNpcMessage(const std::string& message,
                                                        SpeakerNpcType speakerType, NpcFaceType faceType,
                                                        NpcMessageAnimationType animationType, float time,
                                                        bool blackBackground, bool isLeft, bool isContinue) {
    // Has to be read before OnShow, which shows the panel and would make this true for a first
    // line too.
    isShowNpcMessage = _npcMessage->Owner().IsShown();
    _npcMessage->OnShow(message, speakerType, faceType, animationType, blackBackground, isLeft, isContinue);
    return AwaitNpcLine(time);
}

TutorialMessage::Task TutorialMessage::OnShowNpcMessage(const std::string& message, float time) {
    isShowNpcMessage = _npcMessage->Owner().IsShown();
    _npcMessage->OnShow(message);
    return AwaitNpcLine(time);
}

// Gives a line both its endings, the timer and a tap on the panel. The old click handler is
// cleared, so a tap ends the current line and not one it replaced. The replaced line still ends by
// its own timer, and DelayHideNpcMessag then leaves the panel up for the newer one.
TutorialMessage::Task TutorialMessage::AwaitNpcLine(float time) {
    PlaySound(&SoundInfo::NPCPopupSfxPath);
    const Panel panel = &_npcMessage->Owner();
    const Task task = OnShow(panel, time, false);
    auto& clicked = panel->Get<Button>()->Clicked;
    clicked.Clear();
    clicked.Add({this, [this, panel, task] { NextStep(panel, task); }});
    return task;
}

// Other messages

TutorialMessage::Task TutorialMessage::OnShowDirectionMessage(const std::string& message) {
    PlaySound("CraftAtlas_Cube_Platinum");
    _directionTextField->SetText(WithLineBreaks(message));
    return OnShow(_directionMessage, DirectionSeconds, false);
}

TutorialMessage::Task TutorialMessage::OnShowPopupMessage(PopupType type) {
    std::string title, body;
    if (type == PopupType::ComboAction || type == PopupType::SummonerStun) {
        const bool isCombo = type == PopupType::ComboAction;
        // ComboAction, for example, gives UI.InGame.MissionInfo.PopupWindow.ComboAction.Title, and
        // the same key with .Desc for the body.
        const std::string key =
            std::string("UI.InGame.MissionInfo.PopupWindow.") + (isCombo ? "ComboAction" : "SummonerStun");
        title = Translate(key + ".Title");
        body = Translate(key + ".Desc");
        _popupImage->SetSprite(LoadAllSprite::Instance().GetLoadImage(
            isCombo ? "LoadImages_TutorialPopup02" : "LoadImages_TutorialPopup05"));
    }
    PlaySound(&SoundInfo::CommonPopupShowSfxPath);
    _popupTitleTextField->SetText(WithLineBreaks(title));
    _popupTextField->SetText(WithLineBreaks(body));
    _popupMessage->SetShown(true);

    const Task task = std::make_shared<WaitForTask>();
    // The button stays from one showing to the next, so an earlier handler is cleared before this
    // task's is added.
    auto& clicked = _popupMessage->Find("Button")->Get<Button>()->Clicked;
    clicked.Clear();
    clicked.Add({this, [this, task] {
                     NextStep(_popupMessage, task);
                     PlaySound(&SoundInfo::CommonPopupHideSfxPath);
                 }});
    return task;
}

TutorialMessage::Task TutorialMessage::OnShowRageModePopup(bool isMyTeam, const std::string& message) {
    const Panel panel = isMyTeam ? _myRangeModeMessage : _enemyRangeModeMessage;
    const auto mana = Tables().MpInfo();
    // The threshold is multiplied by 100 to read as a percentage: 0.5 becomes 50.
    Hud::LabelOf(panel, "Text")
        ->SetText(
            Foundation::FormatText(message, mana->RageModeHpThreshold * 100, mana->RageModeAdditionalPoint));
    return OnShowButtonNextMessage(panel);
}

TutorialMessage::Task TutorialMessage::OnShowSummonerActionPopup(bool isMyTeam, const std::string& message) {
    // Opens one team's bubble inside the layer. The touch hides just the layer; the bubble itself
    // stays marked as shown until the next ShowBubble or OnHideSpeechBubbleMessage.
    ShowBubble(isMyTeam ? _mySpeechBubble : _enemySpeechBubble, message);
    return OnShowButtonNextMessage(_speechBubbleMessage);
}

TutorialMessage::Task TutorialMessage::OnMonsterDeadDamage(int maxHp, int currentHp, int damage,
                                                           bool touchHidable) {
    _monsterDeadGauge->SetShown(true);
    // The width follows the damage and the place follows the HP. With shares of 0.2 for the damage
    // and 0.3 for the HP, the width is 0.2 * 575 + 200 = 315 and x is 0.3 * 575 + 172 = 344.5; y
    // is kept.
    Engine::Transform& delta = _monsterGaugeDelta->Transform;
    delta.SetWidth(UI2::ShareOf(damage, maxHp) * GaugeWidth + GaugeGlow);
    delta.SetLocalPosition(
        {UI2::ShareOf(currentHp, maxHp) * GaugeWidth + GaugeLeft, delta.LocalPosition().y, 0});
    return touchHidable ? OnShowButtonNextMessage(_monsterDeadGauge) : std::make_shared<WaitForTask>();
}

}
