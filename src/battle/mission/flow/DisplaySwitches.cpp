/*
 * Each kind reads its parameters in OnInit and passes them on at once, as an event or, for the UI
 * camera and the named panel, directly to the object. The plain on/off kinds share DisplaySwitch,
 * which reads the flag, calls the kind's Switch and clears the condition; the others go through
 * similar steps in an OnInit of their own. EnableStepCount is different: it keeps its two numbers
 * and hands them over in AddStepText, without clearing itself.
 */
#include "battle/core/actors/ActorContainer.h"
#include "battle/mission/steps/AbstractCondition.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/FadeGroup.h"
#include "engine/world/Camera.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/AimEvents.h"
#include "foundation/events/battle/MonsterEvents.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "foundation/events/battle/TurnEvents.h"
#include "presentation/camera/CameraManager.h"
#include "staticdata/locale/LocaleType.h"

#include <fmt/format.h>

// Kinds that switch a part of the battle screen. It stays so after they have gone.
namespace Battle::ConditionClass {

using namespace Engine;
using namespace Events;

namespace {

// A new on/off kind needs only GetDesc and Switch. OnInit is final, so the order holds for every
// derived kind: switch first, then clear. Switch should therefore be done with its work when it
// returns.
class DisplaySwitch : public AbstractCondition {
protected:
    // Fits a kind whose one parameter is Enable. A kind that reads more, such as
    // EnableDeadMonsterIcon, builds the list itself.
    static ConditionDescInfo Describe(std::string description, std::string label = "사용 여부") {
        return {std::move(description), ParamList{{std::move(label), ParamType::Enable, ValueType::Bool}}};
    }
    virtual void Switch(bool enable) = 0;

private:
    void OnInit() final {
        Switch(ParamParser::GetBool(param, ParamType::Enable));
        Clear();
    }
};

}

class EnableDeadMonsterIcon final : public DisplaySwitch {
    ConditionDescInfo GetDesc() const override {
        return {"부활 턴 수 아이콘 사용 여부를 제어한다.",
                ParamList{{"사용 여부", ParamType::Enable, ValueType::Bool},
                          {"팀", ParamType::Team, ValueType::TeamType}}};
    }

    void Switch(bool enable) override {
        // Without a Team parameter one event goes out for Black and one for White; with it, a
        // single event for that team.
        const auto teams = HasParam(ParamType::Team) ? std::vector{ParamParser::GetTeam(param)}
                                                     : std::vector{TeamType::Black, TeamType::White};
        for (const TeamType team : teams)
            Send(Event::OnEnableDeadMonsterIcon, OnEnableDeadMonsterIconParam(enable, team));
    }
};
CONDITION_KIND(EnableDeadMonsterIcon)

class EnableDamageFont final : public DisplaySwitch {
    ConditionDescInfo GetDesc() const override { return Describe("데미지 폰트 사용 여부를 제어한다."); }

    void Switch(bool enable) override {
        // The event names one actor by its serial, so this reaches the actors that are in the
        // container at this moment. An actor that joins later gets no event from here; to cover it
        // too, the script has to use this kind after that actor has come in.
        for (const TeamType team : {TeamType::Black, TeamType::White})
            for (const Ref<ActorBase>& actor : actorContainer->GetActors(team))
                Send(Event::OnEnableDamageFont, OnEnableDamageFontParam(actor->Serial(), enable));
    }
};
CONDITION_KIND(EnableDamageFont)

class EnableSummonerSpeechBubble final : public DisplaySwitch {
    ConditionDescInfo GetDesc() const override {
        return Describe("소환사 대사(스킬 쓸 때 말풍선 같은) 사용 여부를 제어한다.");
    }

    void Switch(bool enable) override {
        Send(Event::OnEnableSummonerSpeechBubble, OnEnableSummonerSpeechBubbleParam(enable));
    }
};
CONDITION_KIND(EnableSummonerSpeechBubble)

class EnableMonsterPickShotTurn final : public DisplaySwitch {
    ConditionDescInfo GetDesc() const override { return Describe("몬스터 픽샷턴 수 표시 여부", "표시 여부"); }

    void Switch(bool enable) override {
        Send(Event::OnEnableMonsterPickShotTurn, OnEnableMonsterPickShotTurnParam(enable));
    }
};
CONDITION_KIND(EnableMonsterPickShotTurn)

class EnableChangeTurnMessage final : public DisplaySwitch {
    ConditionDescInfo GetDesc() const override {
        return Describe("MyTurn, EnemyTurn 메세지 사용 여부를 설정한다.");
    }

    void Switch(bool enable) override {
        Send(Event::OnEnableChangeTurnMessage, OnEnableChangeTurnMessageParam(enable));
    }
};
CONDITION_KIND(EnableChangeTurnMessage)

class EnableUICamera final : public DisplaySwitch {
    ConditionDescInfo GetDesc() const override { return Describe("UI Camera 사용 여부를 설정한다."); }

    void Switch(bool enable) override {
        // Switching off leaves the camera in place but with an empty layer mask, so it has no
        // layer to draw. Switching on sets the mask to the UI layer alone, whatever it held
        // before.
        Presentation::CameraManager::Instance()->UiCamera()->SetLayerMask(enable ? Layers::Mask({"UI"}) : 0);
    }
};
CONDITION_KIND(EnableUICamera)

class EnableUiPanel final : public AbstractCondition {
    ConditionDescInfo GetDesc() const override {
        return {"UI Panel 표시 여부를 설정한다.",
                ParamList{{"Panel 이름", ParamType::Name, ValueType::String},
                          {"표시 여부", ParamType::Enable, ValueType::Bool}}};
    }

    void OnInit() override {
        const std::string& name = ParamParser::GetString(param, ParamType::Name);
        const bool enable = ParamParser::GetBool(param, ParamType::Enable);
        const Ref<SceneObject> panel = Scenes::Find(name);
        // An object that has no Canvas on it or above it is treated like a missing one. The return
        // comes before Clear, so with a wrong name the condition is logged and stays uncleared.
        if (!panel || !panel->GetFromParents<Canvas>())
            return LogError("UI panel not found, Name : " + name);
        // Only the alpha changes; the object is not deactivated, and its scripts are left as they
        // are. A panel without a FadeGroup gets one on first use, so the script can name panels
        // that were not prepared for this.
        panel->GetOrAdd<FadeGroup>()->SetAlpha(enable ? 1 : 0);
        Clear();
    }
};
CONDITION_KIND(EnableUiPanel)

class SetBoss final : public AbstractCondition {
    ConditionDescInfo GetDesc() const override {
        return {"몬스터 헤더 보스 표시", ParamList{{"Team", ParamType::Team, ValueType::TeamType},
                                                   {"Id", ParamType::Id, ValueType::Int},
                                                   {"Index", ParamType::Index, ValueType::Int}}};
    }

    void OnInit() override {
        // Team, Id and Index go out as they were read; no monster is looked up here.
        Send(Event::OnSetBoss,
             OnSetBossParam(ParamParser::GetTeam(param), ParamParser::GetInt(param, ParamType::Id),
                            ParamParser::GetInt(param, ParamType::Index)));
        Clear();
    }
};
CONDITION_KIND(SetBoss)

// Heads the text of its step's goal with the step's number.
class EnableStepCount final : public AbstractCondition {
public:
    // This kind never calls Clear, which is why it passes OnlyFail to the base.
    EnableStepCount() : AbstractCondition(ConditionType::OnlyFail) {}

private:
    ConditionDescInfo GetDesc() const override {
        return {"Step Count 지정",
                ParamList{{"enable", ParamType::Enable, ValueType::Bool},
                          {"[0] Current StepIndex [1] Total StepIndex", ParamType::Count, ValueType::Int}}};
    }
    void AddStepText(StepText& text) const override {
        // Counts of 2 and 5 give "Step 2 / 5". The newline at the end puts the goal's own text on
        // the line below. The assignment replaces a prefix that was set before.
        text.Prefix = fmt::format("<b><size=50><color=#F1D757>Step {} / {}</color></size></b>\n",
                                  CurrentCount, TotalCount);
    }

    void OnInit() override {
        std::vector<int> counts = ParamParser::GetIntAll(param, ParamType::Count);
        // Makes both reads below valid for a list of any length: {2} is filled up to 2 and 0, and
        // {2, 5, 9} is cut to 2 and 5.
        counts.resize(2);
        CurrentCount = counts[0];
        TotalCount = counts[1];
    }

    int CurrentCount = 0;
    int TotalCount = 0;
};
CONDITION_KIND(EnableStepCount)

class ChangeFailPickMonsterMessage final : public AbstractCondition {
    ConditionDescInfo GetDesc() const override {
        return {"픽 실패 문구 수정", ParamList{{"Locale", ParamType::Locale, ValueType::String}}};
    }

    void OnInit() override {
        // The parameter goes through LocaleType, and listeners get the outcome of GetValue, not
        // the string from the script.
        const Common::LocaleType message = ParamParser::GetString(param, ParamType::Locale);
        Send(Event::SetFailPickMonsterMessage, SetFailPickMonsterMessageParam(message.GetValue()));
        Clear();
    }
};
CONDITION_KIND(ChangeFailPickMonsterMessage)

class InGameInfoShowMotion final : public AbstractCondition {
    ConditionDescInfo GetDesc() const override { return {"위아래 숨어있는 UI들을 나오게 한다"}; }

    void OnInit() override {
        // The one kind here without parameters: it can bring the panels in but has no setting to
        // hide them again.
        Send(Event::OnInGameInfoShowMotion);
        Clear();
    }
};
CONDITION_KIND(InGameInfoShowMotion)

}
