#pragma once

#include "battle/core/skills/SkillScript.h"
#include "engine/base/Signal.h"
#include "engine/routine/Routine.h"
#include "engine/scene/Component.h"
#include "foundation/core/RoutineScope.h"
#include "presentation/effects/StoppableEffect.h"
#include "staticdata/tables/RecordPointer.h"

#include <vector>

namespace Battle {
class Actor;
class ActorContainer;
}
namespace Common::StaticData {
class VAHeader;
}
namespace Common::StaticData::Skill {
struct SkillInfo;
struct SkillTable;
}
namespace Presentation {
class ShakeHolder;
}

namespace Skill {

// How a kind deals its hits: {.By = Striker::Summoner, .Shakes = false}.
enum class Striker { Owner, Summoner };
struct HitRule {
    Striker By = Striker::Owner;
    bool Shakes = true;      // the camera, with each hit
    bool ShowsEffect = true; // the record's hit effect
    bool SparesTheDead = false;
    bool IsCounter = false;
};

// The base of every kind of skill: a component on the template that the skill's record names. One object
// stages one use at a time, from the results that the server scripted, and then waits in the activator's pool
// for the next. The actor that holds the use calls it in this order:
//
//     ActiveSkill, SetSkillResult       the use begins; a later shot may bring new results
//     UpdateAction, Hit, Arrived        during the shot, which does not end while IsDoing
//     DoIntervalAction                  when the server asks for it
//     CleanUp                           then the fallen are taken away and the summoner strikes
//     DoIntervalActionAfterSummonerAtk
//     TurnEnd, TurnStart
//
// A kind calls its base first in whatever it overrides, clears IsDoing when it has nothing left to play, and
// ends the use with SkillEnd: after one shot in CleanUp, or once RemainTurn is used up.
class SkillImpl : public Engine::Component {
public:
    using TeamType = Common::Types::TeamType;
    using ResultType = Common::Types::SkillResultParameterType;
    using Result = Controllers::SkillResultInfo;
    using Record = Common::StaticData::Skill::SkillInfo;

    int Id() const { return _id; }
    int Level() const { return _level; }
    int Serial() const { return _serial; } // of the use; 0 while the object is idle
    int RemainTurn() const { return _remainTurn; }
    Common::StaticInfo::RecordPointer<Record> Info() const;
    Engine::Ref<Battle::Actor> OwnerActor() const { return _ownerActor; }
    virtual TeamType GetTeam() const; // Gray before the first use

    bool IsDoing = false;
    Engine::Signal<Engine::Ref<SkillImpl>> OnSkillEnd;

    // Once, when the object is made.
    virtual void SetInfo(int id, int level, int serial);
    // Before each use.
    void Init(int level, int serial);

    // While the player chooses.
    virtual void ReadyToActive(Engine::Ref<Battle::Actor> target) {}
    virtual void CancelToActive() {}
    virtual Common::Types::ToggleSkillResult CanActive(Engine::Ref<Battle::Actor> owner,
                                                       Engine::Ref<Battle::Actor> enemyTarget);
    virtual std::vector<Engine::Ref<Battle::Actor>> GetPickableActors(Battle::ActorContainer& actorContainer,
                                                                      TeamType ownerTeam);
    // Whom an instant skill may be used on, by its record alone. The dead are among them.
    static std::vector<Engine::Ref<Battle::Actor>>
    GetPickableActorsDefault(const Record& skillInfo, Battle::ActorContainer& actorContainer,
                             TeamType ownerTeam);

    // The use.
    virtual void ActiveSkill(Engine::Ref<Battle::Actor> owner);
    virtual void SetSkillResult(const std::vector<Result>& infos);
    virtual void UpdateAction(int frameCount) {}
    virtual void Hit(Engine::Ref<Battle::ActorBase> defender) {} // its holder has dealt a normal hit
    virtual void Arrived() {}                                    // its holder has come to rest
    virtual Engine::Routine DoIntervalAction();
    virtual void CleanUp(TeamType currentTurnTeam);
    virtual Engine::Routine DoIntervalActionAfterSummonerAtk();
    virtual void TurnEnd(TeamType currentTurnTeam) {}
    virtual void TurnStart(TeamType currentTurnTeam) {}
    // Ends the use from outside, wherever it stands.
    virtual void ForceEnd();

    static bool IsAlive(Engine::Ref<Battle::ActorBase> actor); // false for none

protected:
    void SkillEnd();
    // The use is over, by SkillEnd or by ForceEnd: let go of listeners, effects and whatever else lasts.
    virtual void ReleaseUse() {}

    // The record as the kind's own class; an error when the table has it as another kind.
    template <class Kind>
    const Kind& InfoAs() const {
        if (const auto* record = dynamic_cast<const Kind*>(_intergrateInfo.get()))
            return *record;
        ThrowWrongKind(Engine::TypeName<Kind>());
    }
    // The row of this skill and level; none when there is none.
    Common::StaticInfo::RecordPointer<Common::StaticData::Skill::SkillTable>
    GetTable(Common::Types::SkillParamType paramType) const;

    // Puts each actor where the latest Position step that is due has it.
    virtual void UpdateMove(int frameCount) { _script.MoveActors(frameCount); }

    // Hits and marks: SkillImplHits.cpp. Whatever is given nobody, or no number, does nothing.
    void Strike(Engine::Ref<Battle::ActorBase> victim, float damage, HitRule rule);
    void Strike(const Result& step, HitRule rule);
    // Takes every step whose frame has come, and deals those that are Damage. True at the script's end.
    bool ApplyDueHits(int frameCount, HitRule rule);
    void ApplyRemainingHits(HitRule rule) { ApplyDueHits(SkillScript::BetweenTurns, rule); }
    // Those of the frame BetweenTurns, wherever they stand in the list.
    void ApplyIntervalHits(HitRule rule);
    // The skill's icon over an actor, which stays until PostAttack names that actor, or the use is over.
    void PostMarking(Engine::Ref<Battle::ActorBase> marked);
    void PostDueMarkings(std::vector<Result>& markings, int frameCount); // and takes them off the list
    // One that tells of a buff stays until PostAttack.
    void PostBuffMarking(Engine::Ref<Battle::ActorBase> marked, const std::string& buffId,
                         int stackCount = 1) const;
    void PostAttack(Engine::Ref<Battle::ActorBase> target);
    // At this use's level; a minion takes none.
    void GiveBuff(Engine::Ref<Battle::ActorBase> receiver, const std::string& buffId,
                  int stackCount = 1) const;
    void Heal(Engine::Ref<Battle::ActorBase> receiver, const Result& step) const; // by the step's value

    // The summoner of the owner's side; none when either is gone.
    Engine::Ref<Battle::Actor> Summoner() const;
    std::vector<Engine::Ref<Battle::Actor>> LivingMonsters() const; // of that side
    int OwnerSerial() const;                                        // 0 when it is gone
    bool IsMyTeam() const;
    // Keeps pace with the battle, and ends with this object.
    Engine::RoutineHandle Run(Engine::Routine routine);
    // The same, but it ends with this use.
    Engine::RoutineHandle RunInUse(Engine::Routine routine);

    // The summoner's part in it: animation, voice, speech bubble and effects.
    virtual void DoAttackSkillAction();
    // Waits the animation's delay, does the above as this class does, and waits until the blow falls.
    Engine::Routine WindUp();
    void PlaySummonerAttack(int animationIndex); // animation, voice and speech bubble alone
    void TurnSummonerToward(Engine::Ref<Battle::ActorBase> target) const;
    virtual Engine::Routine DoDirectingIntervalAction();
    Engine::Routine ShowSpeechBubble();
    Engine::Routine AttachEffect(float delay, Common::StaticData::VAHeader summonerEffect,
                                 Common::StaticData::VAHeader monsterEffect);
    std::shared_ptr<Presentation::ShakeHolder> DoHitCameraShake() const;
    std::shared_ptr<Presentation::ShakeHolder> DoNoHitCameraShake() const;

    SkillScript _script; // rewound when a use begins and at each clean-up
    float _time = 0;     // for the kind; 0 when a use begins
    int _remainTurn = 0;

private:
    [[noreturn]] void ThrowWrongKind(const std::string& expected) const;
    void PostSpeechBubble(std::string text) const;
    void TurnSummonerForward() const;
    void DetachActiveEffects();

    int _id = 0;
    int _level = 0;
    int _serial = 0;
    Engine::Ref<Battle::Actor> _ownerActor;
    std::shared_ptr<Record> _intergrateInfo;
    Foundation::RoutineScope _routinesOfUse;
    std::vector<Engine::Ref<Battle::ActorBase>> _marked; // who wear its icon
    Presentation::StoppableEffect _activeMonsterEffectSerial;
    Presentation::StoppableEffect _activeSummonerEffectSerial;
    Presentation::StoppableEffect _intervalActionSummonerEffectSerial;
};

}
