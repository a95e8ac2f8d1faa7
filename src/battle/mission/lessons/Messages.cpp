/*
 * Puts texts, banners and a boss alarm on the screen. Most of the work is done in Start, after a
 * delay where the kind takes one; the top message can wait for a team's turn instead, and the turn
 * banner is sent straight from OnInit. How long a thing stays is set by the stage's time or by an
 * event of its animation, and its end then clears the condition. Kinds that create a screen object
 * keep it in a field for OnRelease to destroy, so it also goes when the condition is released
 * early.
 */
#include "battle/arena/ArenaEntity.h"
#include "battle/hud/messages/ScreenText.h"
#include "battle/mission/steps/MissionStateMessage.h"
#include "battle/mission/steps/StepController.h"
#include "battle/mission/steps/TimedMessage.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/TurnEvents.h"
#include "foundation/util/AnimationEventReceiver.h"
#include "staticdata/records/SoundInfo.h"
#include "ui/CreateFromAsset.h"
#include "ui/Widgets.h"

// Kinds by which a stage puts a text or a banner on the screen.
namespace Battle::ConditionClass {

using namespace Engine;

// Its text is filled with the numbers of the step's goals.
class ShowTopMessage final : public TimedMessage {
public:
    ShowTopMessage() : TimedMessage(ConditionType::OnlyFail) {}

private:
    ConditionDescInfo GetDesc() const override {
        return {"메세지를 출력한다.",
                ParamList{{"Locale", ParamType::Locale, ValueType::String},
                          {"딜레이 시간", ParamType::DelayTime, ValueType::Float},
                          {"출력 시간", ParamType::Time, ValueType::Float},
                          {"[Additional]샷 쏘면 없앨지?[RemoveOnShot]", ParamType::Additional,
                           ValueType::String, true},
                          {"출력 위치", ParamType::Position, ValueType::Vector3, true},
                          {"[Additional]띄우는 시점 지정[ShowWhenChangeToTargetTurn]", ParamType::Additional,
                           ValueType::String, true},
                          {"ShowWhenChangeToTargetTurn 이 있을 때, 어떤 팀의 턴이 되었을 때 띄울지",
                           ParamType::Team, ValueType::TeamType}}};
    }

    void OnInit() override {
        TimedMessage::OnInit();
        // Without the switch _teamType stays empty, and that is how Start knows that it has to
        // show the message itself.
        if (!HasSwitch("ShowWhenChangeToTargetTurn"))
            return;
        _teamType = ParamParser::GetTeam(param);
        Hear(Event::OnChangeTurn, &ShowTopMessage::OnChangeTurn);
    }

    Routine Start() override {
        // With a team to wait for, Start ends at once without showing anything, and OnChangeTurn
        // runs the same base routine later. Without this test the message would come up twice.
        if (!_teamType)
            co_yield TimedMessage::Start();
    }

    void OnChangeTurn(const Events::OnChangeTurnParam& turn) {
        // The base routine is started afresh, so whatever delay it keeps counts from the beginning
        // of that turn and not from the start of the step.
        if (turn.Team == _teamType)
            Run(TimedMessage::Start());
    }

    void Show() override {
        // Built at the moment of showing, so the numbers come from the step's conditions as they
        // are then, not as they were at OnInit.
        ShowLine(MissionStateMessage::BuildMessage(_localeKey, stepController->Conditions()));
    }
    // Taking the message down is also what ends this condition.
    void Hide() override { Clear(); }

    std::optional<TeamType> _teamType; // whose turn it waits for
};
CONDITION_KIND(ShowTopMessage)

class ShowMissionMessage final : public AbstractCondition, public IStartableCondition {
public:
    ShowMissionMessage() : AbstractCondition(ConditionType::OnlyFail) {}

private:
    ConditionDescInfo GetDesc() const override {
        return {"상단에 미션 메세지를 띄운다.",
                ParamList{{"Locale", ParamType::Locale, ValueType::String},
                          {"딜레이 시간", ParamType::DelayTime, ValueType::Float, true}}};
    }

    Routine Start() override {
        co_yield Seconds{FloatOr(ParamType::DelayTime, 0)};
        // The routine ends here without Clear: it sets the message and leaves both the message and
        // the condition standing.
        MissionStateMessage::Instance()->OnSetMessage(
            "", UI2::Translate(ParamParser::GetString(param, ParamType::Locale)));
    }
};
CONDITION_KIND(ShowMissionMessage)

class ScreenText final : public AbstractCondition, public IStartableCondition {
    ConditionDescInfo GetDesc() const override {
        return {"화면에 텍스트를 출력합니다.",
                ParamList{{"Locale", ParamType::Locale, ValueType::String},
                          {"Time", ParamType::Time, ValueType::Float},
                          {"DelayTime", ParamType::DelayTime, ValueType::Float, true}}};
    }

    Routine Start() override {
        // With a delay of 0, or none given, the yield is left out and the text is made without any
        // wait.
        if (const float delay = FloatOr(ParamType::DelayTime, 0); delay > 0)
            co_yield Seconds{delay};
        _text = UI2::CreateFromAsset<Hud::ScreenText>("ui2/in_game:ScreenText");
        _text->Show(UI2::Translate(ParamParser::GetString(param, ParamType::Locale)));
        co_yield Seconds{ParamParser::GetFloat(param, ParamType::Time)};
        Clear();
    }

    void OnRelease() override {
        // _text is empty if the release comes during the delay. If it comes while the text is up,
        // the text goes before its time.
        if (_text)
            SceneObject::Destroy(&_text->Owner());
    }

    Ref<Hud::ScreenText> _text;
};
CONDITION_KIND(ScreenText)

class ShowChangeTurnMessage final : public AbstractCondition {
    ConditionDescInfo GetDesc() const override { return {"즉시 ChangeTurnMessage를 출력한다."}; }

    void OnInit() override {
        Events::OnShowChangeTurnMessageParam banner;
        // No turn has changed here, so the team is asked of the arena: the banner names whoever
        // has the turn now.
        banner.Team = stepController->ArenaEntity().CurrentTurnTeam();
        banner.Force = HasSwitch("Force");
        // The parameter is a local passed by its address. It lives only until this method returns,
        // so a listener that needs it later has to copy it.
        Events::Send(Event::OnShowChangeTurnMessage, &banner);
        Clear();
    }
};
CONDITION_KIND(ShowChangeTurnMessage)

// The banner's animation says how long it stays.
class BossAlarm final : public AbstractCondition, public IStartableCondition {
    ConditionDescInfo GetDesc() const override { return {"BOSS!!를 출력한다.", ParamList{}}; }

    Routine Start() override {
        UI2::PlaySound(&Common::StaticData::SoundInfo::BossWarningSfxPath);
        _receiver = UI2::CreateFromAsset<Foundation::AnimationEventReceiver>("ui2/in_game:BossText");
        // Clear does not ask which event it was, so the first one that the animation raises ends
        // the alarm. An event placed earlier in the animation would shorten it.
        _receiver->OnAnimationEvent.Add({this, &BossAlarm::Clear});
        // Nothing is waited for, but a co_ statement is what makes this function a coroutine;
        // without it there would be no Routine to return.
        co_return;
    }

    void OnRelease() override {
        // Also takes the banner down if the condition is released before the animation has raised
        // its event.
        if (_receiver)
            SceneObject::Destroy(&_receiver->Owner());
    }

    Ref<Foundation::AnimationEventReceiver> _receiver;
};
CONDITION_KIND(BossAlarm)

}
