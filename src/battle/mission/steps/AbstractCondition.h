#pragma once

#include "battle/mission/steps/ConditionContext.h"
#include "battle/mission/steps/ConditionDescInfo.h"
#include "engine/base/Action.h"
#include "engine/routine/Routine.h"
#include "foundation/core/RoutineScope.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/events/EventHandler.h"
#include "protocol/Messages.h"
#include "staticdata/records/mission/ParamParser.h"

namespace Battle {

namespace ParamParser = Common::Utility::ParamParser;

// Two bits.
enum class ConditionType {
    None = 0,              // its step waits for it
    OnlyFail = 1,          // its step does not wait for it
    ManualDestruction = 2, // it outlives its step, and resets
    OnlyInstance = 3,      // both
};

// What the conditions of a step put into the text of its goal.
struct StepText {
    std::string Prefix;
    std::vector<std::string> Arguments;
};

// One rule of a mission's script: a goal, a switch, a line of dialogue, a pointing hand. It hears the battle
// and reports to whoever made it. A kind lives in one source file and is named in ConditionKinds.inc:
//
//     class WaitForShot final : public AbstractCondition {
//         ConditionDescInfo GetDesc() const override { return {"..."}; }
//         void OnInit() override { Hear(Event::OnShot, &WaitForShot::Clear); }
//     };
//     CONDITION_KIND(WaitForShot)
//
// Its maker keeps it until the battle ends, also once it is released: `this` stays good after any report.
class AbstractCondition : public Engine::Object {
public:
    using TeamType = Common::Types::TeamType;
    using EndMissionType = Common::Types::EndMissionType;
    using ConditionInfo = Common::StaticData::Mission::ConditionInfo;

    ConditionType Type = ConditionType::None;
    bool BlocksStep() const { return (static_cast<int>(Type) & 1) == 0; }
    bool OutlivesStep() const { return (static_cast<int>(Type) & 2) != 0; }

    // Its reports. One that nobody has bound does nothing.
    Engine::Action<AbstractCondition&> OnClearCondition;
    Engine::Action<int> OnResetMission; // to that step
    Engine::Action<int, const std::vector<std::string>&> OnResetMissionWithParam;
    Engine::Action<EndMissionType> OnEndMission;
    Engine::Action<const Common::Protocol::Message&> OnSend;
    Engine::Action<bool> OnStopTurnEnd; // true holds the end of the turn, false lets it go

    int TypeSerial() const { return context.TypeSerial; }
    const std::shared_ptr<const ConditionInfo>& Info() const { return context.Info; } // none in guidance

    virtual ConditionDescInfo GetDesc() const = 0;
    // Throws for a parameter that is missing or malformed. It may report already.
    void Init(const ConditionParams& initParam, const ConditionContext& initContext);
    // Runs the routine of an IStartableCondition, unless it is released. An error in it clears the condition.
    void StartIfStartable();
    // Once: it hears nothing more, its routines stop, it leaves the queue of hands, gives back the input that
    // it has blocked and releases its sub-conditions.
    void Release();
    bool IsReleased() const { return _isReleased; }

    // The script moves on to a later step. Both are passed on to the sub-conditions.
    virtual void OnClearStep();
    virtual void OnOtherConditionCleared(AbstractCondition& condition);
    virtual void AddStepText(StepText& text) const {}

    // Hears an event of MissionEventHandler's list until the release. The handler takes the record by
    // reference, by pointer if it may be missing, or not at all.
    template <class Kind, class... Record>
    void Hear(Events::EventAttributeType event, void (Kind::*handler)(Record...)) {
        AddEventHandler(event, [kind = static_cast<Kind*>(this), handler](Events::EventParamType* packet) {
            (kind->*handler)(Unpack<Record>(packet)...);
        });
    }
    void Clear() { OnClearCondition(*this); }

protected:
    using Event = Events::EventAttributeType;
    using ParamType = Common::Types::ConditionParamType;
    using ValueType = ParamValueType;
    using ParamList = ConditionDescInfo::ParamList;

    explicit AbstractCondition(ConditionType type = ConditionType::None) : Type(type) {}

    // Reads the parameters and begins to listen.
    virtual void OnInit() {}
    // Takes away what it shows. Also after an OnInit that threw, and while the battle is torn down.
    virtual void OnRelease() {}

    // Stops with the release; a routine that clears its own condition runs on to its next wait.
    Engine::RoutineHandle Run(Engine::Routine routine);
    // Goes on after the release, until the battle ends.
    Engine::RoutineHandle RunToEnd(Engine::Routine routine);
    // Keeps the player's touches from the arena, until the release at the latest.
    void BlockInput(bool blocked);

    bool HasParam(ParamType type) const;
    int IntOr(ParamType type, int absent) const;
    float FloatOr(ParamType type, float absent) const;
    bool HasSwitch(std::string_view word) const { return ParamParser::AdditionalExists(param, word); }
    // With the mission and the step.
    void LogError(std::string_view message) const;

    static TeamType MyTeam();
    static TeamType EnemyTeam();

    // Not yet initialised, and with no report bound. None for an unknown kind.
    AbstractCondition* CreateSubCondition(const std::shared_ptr<const ConditionInfo>& info);
    static void InitSubCondition(AbstractCondition& condition);

    ConditionParams param;
    ConditionContext context;
    Engine::Ref<MissionEventHandler> eventHandler;
    Engine::Ref<ActorContainer> actorContainer;
    Engine::Ref<SkillActivator> skillActivator; // only in the guidance of ordinary battles
    Engine::Ref<StepController> stepController; // only in missions
    std::vector<std::unique_ptr<AbstractCondition>> subConditions;

private:
    template <class Record>
    static Record Unpack(Events::EventParamType* packet) {
        using Bare = std::remove_cvref_t<std::remove_pointer_t<Record>>;
        Bare* record = Events::Detail::RecordAs<Bare>(packet);
        if constexpr (std::is_pointer_v<Record>) {
            return record;
        } else {
            if (record == nullptr)
                Events::Detail::ThrowMissingRecord(Engine::TypeName<Bare>());
            return *record;
        }
    }
    void AddEventHandler(Event event, std::function<void(Events::EventParamType*)> handler);
    Engine::Routine ClearOnError(Engine::Routine routine);

    Foundation::RoutineScope _routines;
    bool _isReleased = false;
};

// A kind that does its work over time. Its routine is started right after Init.
class IStartableCondition {
public:
    virtual ~IStartableCondition() = default;
    virtual Engine::Routine Start() = 0;
};

// A kind that names a moment: its step ends only while the flag is up.
class IFlagableCondition {
public:
    virtual ~IFlagableCondition() = default;
    bool Flag() const { return _flag; }
    Engine::Action<> OnFlag;

protected:
    void RaiseFlag();

private:
    bool _flag = false;
};

// A kind whose work the server does when it sets the arena up for the step.
class ServerSideCondition : public AbstractCondition {
protected:
    using AbstractCondition::AbstractCondition;
    void OnInit() override { Clear(); }
};

}

// After the class of a kind, in the namespace Battle::ConditionClass: the maker that the factory calls.
#define CONDITION_KIND(Kind)                                                                                 \
    std::unique_ptr<AbstractCondition> Make##Kind() {                                                        \
        return std::make_unique<Kind>();                                                                     \
    }
