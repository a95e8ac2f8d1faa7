/*
 * Carries one use of a skill from its start to its end, and stages the summoner's share in it. The
 * owner given at the start leads to everything else: the side, the summoner and the monsters are
 * looked up through it at each call. The serial number tells whether a use is running, so the ends
 * and the delayed effects test it before they act. Staging runs in coroutines that wait between
 * animation, speech bubble and effects; the effects are kept in members, so that the clean-up or a
 * forced end can stop them.
 */
#include "battle/core/skills/SkillImpl.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/looks/AnimationController.h"
#include "battle/core/skills/SkillHelper.h"
#include "battle/core/world/Tables.h"
#include "engine/math/Rotation.h"
#include "foundation/core/CoroutineManager.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/SkillEvents.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "foundation/util/TypesHelper.h"
#include "online/player/MyInfo.h"
#include "presentation/camera/CameraShaker.h"
#include "staticdata/records/battle/DirectingInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/records/battle/skills/SkillTables.h"
#include "ui/Widgets.h"

namespace Skill {

using namespace Engine;
using Battle::Actor;
using Battle::Parameters;
using Battle::Tables;
using Common::StaticData::VAHeader;
using Common::StaticInfo::RecordPointer;
using Common::Types::InstantSkillType;
using Events::EventAttributeType;

namespace {

constexpr float TurnSeconds = 0.5f;

float SpeechBubbleDelay() {
    return Tables().DirectingInfo()->Skill().SpeechBubbleDelay;
}

void Speak(const Actor& summoner, const Common::StaticData::IdAudioCollection<int>& voices) {
    UI2::PlaySound(voices.Get(summoner.Id()));
}

}

RecordPointer<SkillImpl::Record> SkillImpl::Info() const {
    return _intergrateInfo;
}

// InfoAs also comes here while there is no record at all, since a dynamic_cast of null gives null.
void SkillImpl::ThrowWrongKind(const std::string& expected) const {
    throw InvalidOperationError(fmt::format("The record of skill {} is no {}", _id, expected));
}

// The key is id, level and parameter type together, and the mono stage decides which parameters
// are searched.
RecordPointer<Common::StaticData::Skill::SkillTable>
SkillImpl::GetTable(Common::Types::SkillParamType paramType) const {
    return Parameters(Lobby::MyInfo::Instance()->IsMonoStage()).SkillTable().TryGet({_id, _level, paramType});
}

SkillImpl::TeamType SkillImpl::GetTeam() const {
    return _ownerActor ? _ownerActor->Team() : TeamType::Gray;
}

bool SkillImpl::IsMyTeam() const {
    return Lobby::MyInfo::Instance()->IsOurTeam(_ownerActor);
}

Ref<Actor> SkillImpl::Summoner() const {
    return _ownerActor ? _ownerActor->GetActorContainer().GetSummoner(_ownerActor->Team()) : nullptr;
}

// Goes by the virtual GetTeam, whereas Summoner takes the owner's own team: a kind that overrides
// GetTeam changes this list and the turn count in CleanUp, but not its summoner.
std::vector<Ref<Actor>> SkillImpl::LivingMonsters() const {
    std::vector<Ref<Actor>> monsters;
    if (_ownerActor)
        std::ranges::copy_if(_ownerActor->GetActorContainer().GetMonsters(GetTeam()),
                             std::back_inserter(monsters), IsAlive);
    return monsters;
}

bool SkillImpl::IsAlive(Ref<Battle::ActorBase> actor) {
    return actor && !actor->IsDead();
}

int SkillImpl::OwnerSerial() const {
    return _ownerActor ? _ownerActor->Serial() : 0;
}

RoutineHandle SkillImpl::Run(Routine routine) {
    return Foundation::CoroutineManager::StartCoroutine(this, std::move(routine));
}

RoutineHandle SkillImpl::RunInUse(Routine routine) {
    return _routinesOfUse.Start(std::move(routine));
}

// The record is looked up here; Init changes only level and serial, so an object that is used
// again keeps its id and record.
void SkillImpl::SetInfo(int id, int level, int serial) {
    _id = id;
    _intergrateInfo = Tables().SkillInfos()[id];
    Init(level, serial);
}

void SkillImpl::Init(int level, int serial) {
    _level = level;
    _serial = serial;
}

Common::Types::ToggleSkillResult SkillImpl::CanActive(Ref<Actor> owner, Ref<Actor> enemyTarget) {
    return Common::Types::ToggleSkillResult::Select;
}

std::vector<Ref<Actor>> SkillImpl::GetPickableActors(Battle::ActorContainer& actorContainer,
                                                     TeamType ownerTeam) {
    return GetPickableActorsDefault(*Info(), actorContainer, ownerTeam);
}

std::vector<Ref<Actor>> SkillImpl::GetPickableActorsDefault(const Record& skillInfo,
                                                            Battle::ActorContainer& actorContainer,
                                                            TeamType ownerTeam) {
    std::vector<Ref<Actor>> actors;
    const auto offer = [&](TeamType team, InstantSkillType monsters, InstantSkillType summoner) {
        if (Helper::CanPick(skillInfo, monsters))
            std::ranges::copy(actorContainer.GetMonsters(team), std::back_inserter(actors));
        if (Helper::CanPick(skillInfo, summoner) && actorContainer.GetSummoner(team))
            actors.push_back(actorContainer.GetSummoner(team));
    };
    offer(ownerTeam, InstantSkillType::MyTeam_Monster, InstantSkillType::MyTeam_Summoner);
    offer(Common::Types::Helper::GetEnemyTeam(ownerTeam), InstantSkillType::Enemy_Monster,
          InstantSkillType::Enemy_Summoner);
    // A limit of 0 means no limit. With a limit of 3, an actor that has 2 stacks of this skill
    // stays and one with 3 is dropped, on either side.
    if (skillInfo.AvailableStackCount != 0)
        std::erase_if(actors, [&](Ref<Actor> actor) {
            return actor->GetSkillStackCount(skillInfo.Id) >= skillInfo.AvailableStackCount;
        });
    return actors;
}

void SkillImpl::ActiveSkill(Ref<Actor> owner) {
    // Set before the event below, because IsMyTeam asks for the owner.
    _ownerActor = owner;
    _time = 0;
    _script.Rewind();
    _script.Clear(); // the last use's: a use for which the server scripts nothing gets no list
    if (Helper::IsInstant(*Info()))
        Events::Send(EventAttributeType::OnInstantSkillActive,
                     Events::OnInstantSkillActiveParam(_id, IsMyTeam()));
}

void SkillImpl::SetSkillResult(const std::vector<Result>& infos) {
    _script.Replace(infos);
    // An empty list leaves IsDoing as it was, so a script with nothing to play does not by itself
    // hold up the shot.
    if (!infos.empty())
        IsDoing = true;
}

Routine SkillImpl::DoIntervalAction() {
    co_yield NextFrame{};
}

Routine SkillImpl::DoIntervalActionAfterSummonerAtk() {
    co_yield NextFrame{};
}

void SkillImpl::CleanUp(TeamType currentTurnTeam) {
    _script.Rewind();
    TurnSummonerForward();
    // Only turns of the own side count. From 2, the own turn leaves 1, the enemy's leaves it
    // there, and the next own turn leaves 0, which takes the effects off. The use itself goes on
    // until the kind calls SkillEnd.
    if (currentTurnTeam == GetTeam())
        --_remainTurn;
    if (_remainTurn < 1)
        DetachActiveEffects();
    _intervalActionSummonerEffectSerial.Stop();
}

void SkillImpl::SkillEnd() {
    if (_serial == 0)
        return;
    // Cleared before anything is released, so that a further SkillEnd or ForceEnd from a callback
    // below returns at once instead of ending the use twice.
    _serial = 0;
    IsDoing = false; // nobody steps an idle object, so it would hold the turn for ever
    _routinesOfUse.EndAll();
    ReleaseUse();
    // The list is moved out first because PostAttack erases from _marked, which would upset a loop
    // over it.
    for (const Ref<Battle::ActorBase>& marked : std::exchange(_marked, {})) // and never attacked
        PostAttack(marked);
    OnSkillEnd(this);
}

void SkillImpl::ForceEnd() {
    if (_serial == 0)
        return;
    // SkillEnd stops none of the effects, so they are stopped here.
    DetachActiveEffects();
    _intervalActionSummonerEffectSerial.Stop();
    if (Summoner()) {
        TurnSummonerForward();
        // With no turns left, a kind whose TurnEnd watches the count can finish in its own way. If
        // that already calls SkillEnd, the serial is 0 and the call below does nothing.
        _remainTurn = 0;
        TurnEnd(GetTeam());
    }
    SkillEnd();
}

void SkillImpl::TurnSummonerForward() const {
    if (const Ref<Actor> summoner = Summoner())
        summoner->RotateForward(TurnSeconds);
}

void SkillImpl::DetachActiveEffects() {
    _activeMonsterEffectSerial.Stop();
    _activeSummonerEffectSerial.Stop();
}

void SkillImpl::TurnSummonerToward(Ref<Battle::ActorBase> target) const {
    if (const Ref<Actor> summoner = Summoner(); summoner && target)
        summoner->RotateInSeconds(LookRotation(target->Position() - summoner->Position()), TurnSeconds);
}

void SkillImpl::PlaySummonerAttack(int animationIndex) {
    const auto& staging = Info()->ShotAction();
    if (const Ref<Actor> summoner = Summoner()) {
        if (summoner->Animation())
            summoner->Animation()->Skill_Attack(animationIndex);
        Speak(*summoner, staging.SpeechSoundCollection());
    }
    // Outside the test, so the bubble is posted even without a summoner.
    Run(ShowSpeechBubble());
}

void SkillImpl::DoAttackSkillAction() {
    const auto& staging = Info()->ShotAction();
    PlaySummonerAttack(Info()->SummonerSkillAttackAnimationIndex);
    Run(AttachEffect(staging.SkillAtk_StartTime, staging.SkillAtk_Summoner_Effect_Path,
                     staging.SkillAtk_Monster_Effect_Path));
}

// With a delay of 0.5 and a start time of 0.3, the animation begins at 0.5 s, and at about 0.8 s
// the effects appear and this routine ends, as AttachEffect waits the same start time.
Routine SkillImpl::WindUp() {
    const auto staging = Info()->ShotAction();
    co_yield Seconds{staging.SkillAtk_Animation_DelayTime};
    // The class name skips virtual dispatch, so an override of DoAttackSkillAction that runs
    // WindUp is not called again from here.
    SkillImpl::DoAttackSkillAction();
    co_yield Seconds{staging.SkillAtk_StartTime};
}

Routine SkillImpl::DoDirectingIntervalAction() {
    const auto staging = Info()->IntervalAction();
    if (const Ref<Actor> summoner = Summoner()) {
        if (summoner->Animation())
            summoner->Animation()->Skill_Attack(staging.SummonerAnimationIndex);
        Speak(*summoner, staging.SpeechSoundCollection());
        _intervalActionSummonerEffectSerial.Attach(*summoner, staging.Summoner_Effect);
    }
    co_yield Seconds{SpeechBubbleDelay()};
    // Unlike ShowSpeechBubble, this has no fallback to the skill's name: without a key the bubble
    // is posted with an empty text.
    PostSpeechBubble(staging.SpeechText.Key.empty() ? "" : staging.SpeechText.GetValue());
}

Routine SkillImpl::ShowSpeechBubble() {
    co_yield Seconds{SpeechBubbleDelay()};
    const std::string speech = Info()->SpeechText.Key.empty() ? "" : Info()->SpeechText.GetValue();
    PostSpeechBubble(speech.empty() ? Info()->Name.GetValue() : speech);
}

void SkillImpl::PostSpeechBubble(std::string text) const {
    using Speech = Events::OnShowSpeechBubbleParam;
    Events::Send(EventAttributeType::OnShowSpeechBubble,
                 Speech(Speech::SpeechType::Skill, _id, IsMyTeam(), std::move(text), Info()->ActionMessage));
}

// Both headers are taken by value, since the coroutine goes on after the caller's arguments are
// gone.
Routine SkillImpl::AttachEffect(float delay, VAHeader summonerEffect, VAHeader monsterEffect) {
    co_yield Seconds{delay};
    if (_serial == 0) // it has ended meanwhile, and nobody would take them off again
        co_return;
    if (const Ref<Actor> summoner = Summoner(); summoner && !summonerEffect.Key.empty())
        _activeSummonerEffectSerial.Attach(*summoner, summonerEffect);
    if (_ownerActor && !monsterEffect.Key.empty())
        _activeMonsterEffectSerial.Attach(*_ownerActor, monsterEffect);
}

std::shared_ptr<Presentation::ShakeHolder> SkillImpl::DoHitCameraShake() const {
    return Presentation::CameraShaker::Instance()->StartShake(Info()->HitCameraShakeId);
}

std::shared_ptr<Presentation::ShakeHolder> SkillImpl::DoNoHitCameraShake() const {
    return Presentation::CameraShaker::Instance()->StartShake(Info()->NoHitCameraShakeId);
}

}
