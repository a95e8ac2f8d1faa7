/*
 * Puts up cards, popups and bubbles about monsters and summoners, and takes them down after a
 * time, at a touch or at a game event. The card appears straight from OnInit and the monster's
 * bubble from Start, while the revive popup and the pick hint listen for events and wait for a
 * fitting turn of the player. Each kind remembers in a field what it has put up, and OnRelease
 * goes by that field to take it down. The two turn-driven kinds meet through an event: the revive
 * popup sends OnMonsterDeadExplain, which makes the pick hint hold back for a turn.
 */
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/world/Tables.h"
#include "battle/hud/messages/ActorExplain.h"
#include "battle/mission/overlay/TutorialMessage.h"
#include "battle/mission/steps/AbstractCondition.h"
#include "battle/mission/steps/FindById.h"
#include "engine/math/Random.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/TurnEvents.h"
#include "ui/CreateFromAsset.h"
#include "ui/Widgets.h"

#include <fmt/format.h>

// Kinds that explain a card, a rule or a monster.
namespace Battle::ConditionClass {

using namespace Engine;

// The card of a monster or summoner, until it is touched.
class PellixExplain final : public AbstractCondition {
    ConditionDescInfo GetDesc() const override {
        return {"몬스터 혹은 스킬의 일러스트와 설명을 띄웁니다.",
                ParamList{{"카드 Id", ParamType::Id, ValueType::Int}}};
    }

    void OnInit() override {
        using Common::Types::PellixType;
        const int id = ParamParser::GetInt(param, ParamType::Id);
        // An id of any other type ends the condition before input is blocked or a card is made, so
        // OnRelease finds _card empty.
        if (const PellixType kind = Tables().GetPellixType(id);
            kind != PellixType::Summoner && kind != PellixType::Monster)
            return Clear();
        BlockInput(true);
        _card = UI2::CreateFromAsset<Hud::ActorExplain>("ui2/common:ActorExplain");
        _card->Set(id);
        // The touch only ends the condition. Destroying the card is left to OnRelease, which also
        // serves a release without a touch.
        _card->OnTouch.Add({this, &PellixExplain::Clear});
    }

    void OnRelease() override {
        if (_card)
            SceneObject::Destroy(&_card->Owner());
    }

    Ref<Hud::ActorExplain> _card;
};
CONDITION_KIND(PellixExplain)

// When a turn of the player begins with a dead monster, until the message has once been up for its full time.
class MonsterReviveExplain final : public AbstractCondition {
public:
    MonsterReviveExplain() : AbstractCondition(ConditionType::OnlyFail) {}

private:
    static constexpr const char* MESSAGE_KEY = "UI.InGame.MissionInfo.MonsterRevive.Guide";
    static constexpr float HIDE_DELAY_TIME = 10;

    ConditionDescInfo GetDesc() const override { return {"몬스터 부활하는 것을 알리는 UI를 띄운다."}; }

    void OnInit() override {
        Hear(Event::OnChangeTurn, &MonsterReviveExplain::OnChangeTurn);
        // These take the popup down early and leave _isDone false. A press after 4 of the 10
        // seconds therefore means that the popup comes again, in full, at the next turn of the
        // player that begins with a dead monster.
        for (const Event event : {Event::OnInputPress, Event::OnSummonerSkillExplain, Event::OnSkillExplain,
                                  Event::OnResetMissionDone})
            Hear(event, &MonsterReviveExplain::DoStop);
    }

    void OnRelease() override { DoStop(); }

    void OnChangeTurn(const Events::OnChangeTurnParam& turn) {
        // none_of is true for an empty list, so a team without monsters gets no popup.
        if (_isDone || turn.Team != MyTeam() ||
            std::ranges::none_of(actorContainer->GetMonsters(MyTeam()), &Actor::IsDead))
            return;
        // Ends a run that is still waiting. Otherwise its timer would go on and take down the new
        // popup too early, and would set _isDone for it.
        DoStop();
        _onDo.Start(Do());
    }

    Routine Do() {
        // PickShotBubble hears this and starts its count of turns again, so that the two hints do
        // not crowd each other.
        Events::Send(Event::OnMonsterDeadExplain);
        _shownOn = TutorialMessage::Instance();
        _shownOn->OnShowRevivePopup(true, UI2::Translate(MESSAGE_KEY));
        co_yield Seconds{HIDE_DELAY_TIME};
        // Reached only if nothing stopped the routine during the wait. From now on OnChangeTurn
        // returns at its first test.
        _isDone = true;
        DoStop();
    }

    void DoStop() {
        _onDo.EndAll();
        // Presses come here with nothing up as well; the exchange leaves null behind, so the popup
        // is hidden once for each time it was shown.
        if (const auto overlay = std::exchange(_shownOn, nullptr))
            overlay->OnHideRevivePopup();
    }

    Ref<TutorialMessage> _shownOn;
    bool _isDone = false;
    Foundation::RoutineScope _onDo;
};
CONDITION_KIND(MonsterReviveExplain)

class MonsterSpeechBubble final : public AbstractCondition, public IStartableCondition {
    ConditionDescInfo GetDesc() const override {
        return {"몬스터 머리 위에 UI를 띄운다.",
                ParamList{{"몬스터 Id", ParamType::Id, ValueType::Int},
                          {"Locale", ParamType::Locale, ValueType::String},
                          {"딜레이 시간", ParamType::DelayTime, ValueType::Float},
                          {"출력 시간", ParamType::Time, ValueType::Float},
                          {"[Additional]샷 쐈을 때 없애려면[RemoveOnShot]", ParamType::Additional,
                           ValueType::String, true}}};
    }

    void OnInit() override {
        _monsterTeam = ParamParser::GetTeam(param);
        _monsterId = ParamParser::GetInt(param, ParamType::Id);
        _localeKey = ParamParser::GetString(param, ParamType::Locale);
        _delayTime = ParamParser::GetFloat(param, ParamType::DelayTime);
        _time = ParamParser::GetFloat(param, ParamType::Time);
        // Heard from the start, so a shot during the delay ends the condition before the bubble
        // has been up at all.
        if (HasSwitch("RemoveOnShot"))
            Hear(Event::OnShot, &MonsterSpeechBubble::Clear);
    }

    Routine Start() override {
        co_yield Seconds{_delayTime};
        // Searched after the delay, so that the list of monsters is the one of that moment and no
        // reference has to be kept through the wait.
        const Ref<Actor> monster = FindById(actorContainer->GetMonsters(_monsterTeam), _monsterId);
        if (!monster)
            co_return LogError(fmt::format("Monster not found, Id : {}", _monsterId));
        _shownOn = TutorialMessage::Instance();
        _shownOn->OnShowMonsterSpeechBubbleMessage(&monster->Owner(), _localeKey.GetValue());
        co_yield Seconds{_time};
        Clear();
    }

    void OnRelease() override {
        // The call does not say which bubble it means, so it is made only if this condition has
        // shown one. After a release during the delay the field is still null.
        if (_shownOn)
            _shownOn->OnHideSpeechBubbleMessage();
    }

    TeamType _monsterTeam{};
    int _monsterId = 0;
    Common::LocaleType _localeKey;
    float _delayTime = 0;
    float _time = 0;
    Ref<TutorialMessage> _shownOn;
};
CONDITION_KIND(MonsterSpeechBubble)

// Suggests once to fling another monster than the one that has the turn: by even chance in each turn of the
// player, but not in the first after another explanation.
class PickShotBubble final : public AbstractCondition {
    static constexpr float ShowSeconds = 5;

    ConditionDescInfo GetDesc() const override { return {"특정 조건 만족시 픽샷 해보라고 UI 띄운다."}; }

    void OnInit() override {
        Hear(Event::OnMonsterDeadExplain, &PickShotBubble::OnOtherExplain);
        Hear(Event::OnSummonerSkillExplain, &PickShotBubble::OnOtherExplain);
        Hear(Event::OnChangeTurn, &PickShotBubble::OnChangeTurn);
        // Presses and changes of the current actor also come while no hint is up. Hide ignores
        // those, so they do not end the condition before its hint.
        Hear(Event::OnInputPress, &PickShotBubble::Hide);
        Hear(Event::OnSetCurrentActor, &PickShotBubble::Hide);
    }

    void OnRelease() override {
        // Hides both the bubble and the mark on the monster, as ShowProcess puts up the two
        // together. Without a hint, or with the overlay gone, there is nothing to take down.
        if (const auto overlay = TutorialMessage::Current(); _activated && overlay) {
            overlay->OnHideSpeechBubbleMessage();
            overlay->OnHidePickMonster();
        }
    }

    // From 0 the next turn of the player counts as 1, which OnChangeTurn passes over; the one
    // after it counts as 2 and may bring the hint.
    void OnOtherExplain() { _turnCount = 0; }

    void OnChangeTurn(const Events::OnChangeTurnParam& turn) {
        // The order of the tests matters, as the first that holds ends the line. Turns of the
        // enemy are not counted, and no number is drawn in the first counted turn. A draw of 0
        // only puts the hint off: the count stays above 1, so the next turn of the player draws
        // again.
        if (_activated || turn.Team != MyTeam() || ++_turnCount <= 1 || Random::Int(0, 2) == 0)
            return;
        auto candidates = actorContainer->GetMonsters(MyTeam());
        std::erase_if(candidates, [this](Ref<Actor> monster) {
            return monster == actorContainer->CurrentTurnActor() || monster->IsDead() ||
                   !monster->IsShotable();
        });
        // Left before _activated is set, so a later turn can still bring the hint. It also means
        // that Pick has at least one monster to choose from.
        if (candidates.empty())
            return;
        Events::Send(Event::OnPickShotExplain);
        // Bars a second hint, and lets Hide and OnRelease act from here on.
        _activated = true;
        Run(ShowProcess(&Random::Pick(candidates)->Owner()));
    }

    Routine ShowProcess(Ref<SceneObject> monster) {
        TutorialMessage::Instance()->OnShowPickShotSpeechBubble(
            monster, UI2::Translate("UI.InGame.MissionInfo.MonsterPick.Guide"));
        TutorialMessage::Instance()->OnShowPickMonster(monster);
        co_yield Seconds{ShowSeconds};
        Hide();
    }

    void Hide() {
        if (_activated)
            Clear();
    }

    bool _activated = false;
    int _turnCount = 0;
};
CONDITION_KIND(PickShotBubble)

}
