/*
 * Tracks which skills each side may use and turns a choice into a running skill. A deck entry
 * gives the right to a skill, and a pool object with serial 0 sleeps until it is needed. Choosing,
 * picking and using all fetch such an object through GetSleepSkill, which makes one if none is
 * there. ActiveSkill then wakes it with the deck's level and a serial, and hands it to the actor.
 * Mana and cool times are charged for the player's own side alone. Init must run before anything
 * is picked or used.
 */
#include "battle/core/skills/SkillActivator.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/skills/SkillHelper.h"
#include "battle/core/skills/SkillImpl.h"
#include "battle/core/world/IStatusController.h"
#include "battle/core/world/Tables.h"
#include "engine/base/Contains.h"
#include "engine/base/EraseFirst.h"
#include "foundation/core/Debug.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/SkillEvents.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "online/player/MyInfo.h"
#include "protocol/battle/ActiveInstantSkill.pb.h"
#include "staticdata/records/FindRow.h"
#include "staticdata/records/battle/MpInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "ui/CreateFromAsset.h"

namespace Battle {

using namespace Engine;
using Common::Types::ChangeMpReason;
using Common::Types::InstantSkillType;
using Common::Types::TeamType;
using Common::Types::ToggleSkillResult;
using Events::EventAttributeType;
using Skill::Helper::CanPick;
using Skill::Helper::FindRecord;
using SkillRef = SkillActivator::SkillRef;
using SkillRecord = Common::StaticData::Skill::SkillInfo;

namespace {

constexpr int MpOfAFreeChoice = 999;

TeamType MyTeam() {
    return Lobby::MyInfo::Instance()->Team();
}

bool PicksEnemies(const SkillRecord& skill) {
    return CanPick(skill, InstantSkillType::Enemy_Monster) ||
           CanPick(skill, InstantSkillType::Enemy_Summoner);
}

bool PicksOwn(const SkillRecord& skill) {
    return CanPick(skill, InstantSkillType::MyTeam_Monster) ||
           CanPick(skill, InstantSkillType::MyTeam_Summoner);
}

// An actor may still hold it.
void EndAndDestroy(SkillRef skill) {
    skill->ForceEnd();
    SceneObject::Destroy(&skill->Owner());
}

}

SkillActivator::SkillActivator() = default;
SkillActivator::~SkillActivator() = default;

void SkillActivator::Init(ActorContainer& actorContainer, IStatusController& statusController,
                          Ref<SceneObject> skillParent) {
    // Only the addresses are kept, so both objects must outlive this one.
    _actorContainer = &actorContainer;
    _statusController = &statusController;
    _skillParent = skillParent;
    _pickSkillMask.Load();
}

SkillActivator::Side& SkillActivator::SideOf(TeamType team) {
    // The team's number is the index; at() throws for one outside the two sides.
    return _sides.at(static_cast<size_t>(team));
}

const SkillActivator::Side& SkillActivator::SideOf(TeamType team) const {
    return _sides.at(static_cast<size_t>(team));
}

const std::vector<SkillLevelInfo>& SkillActivator::GetTeamSkillList(TeamType team) const {
    return SideOf(team).Deck;
}

// The result points into the deck, so it holds only until that deck is changed.
const SkillLevelInfo* SkillActivator::FindInDeck(TeamType team, int skillId) const {
    return Common::StaticData::FindRow(SideOf(team).Deck, &SkillLevelInfo::Id, skillId);
}

std::optional<SkillLevelInfo> SkillActivator::AddTeamSkill(TeamType team, int id, int level) {
    const auto record = Tables().SkillInfos()[id];
    if (record == nullptr)
        return std::nullopt;
    auto& deck = SideOf(team).Deck;
    // A skill with an owner goes to the front: adding 5, 7 and then the summoner's 9 gives 9, 5,
    // 7. The caller gets a copy, which later changes to the deck don't touch. Nothing here stops
    // an id from being added twice.
    return *deck.insert(record->OwnerActorId != 0 ? deck.begin() : deck.end(), {team, id, level});
}

void SkillActivator::ClearTeamSkill(TeamType team) {
    SideOf(team).Deck.clear();
}

void SkillActivator::RemoveTeamSkill(TeamType team, int skillId) {
    auto& [deck, pool] = SideOf(team);
    if (const auto entry = std::ranges::find(deck, skillId, &SkillLevelInfo::Id); entry != deck.end())
        deck.erase(entry);
    _coolTimeController.Remove(skillId);
    SetReservedActiveSkillId(skillId, false);
    const auto object = std::ranges::find_if(pool, [&](SkillRef skill) { return skill->Id() == skillId; });
    if (object == pool.end())
        return;
    // Copied before the erase, which makes the iterator invalid.
    const SkillRef removed = *object;
    pool.erase(object);
    EndAndDestroy(removed);
}

void SkillActivator::RemoveAllTeamSkill(TeamType team) {
    ClearTeamSkill(team);
    _coolTimeController.RemoveAll();
    // The pool is already empty while the skills end; the loop walks the list that was taken out.
    for (const SkillRef& skill : std::exchange(SideOf(team).Pool, {}))
        EndAndDestroy(skill);
}

// Takes the new total, not a difference, and does not hold it to the maximum that it announces.
void SkillActivator::ChangeMp(int mp, ChangeMpReason reason) {
    _myMp = mp;
    Events::OnChangeMpParam change;
    change.Mp = mp;
    change.MaxMp = Tables().MpInfo()->MaxPoint;
    change.Reason = reason;
    change.Team = MyTeam();
    Events::Send(EventAttributeType::OnChangeMp, &change);
}

// Announces the stored value rather than the argument, because negative ones are raised to 0:
// setting -1 reports 0.
void SkillActivator::SetCoolTime(int id, int coolTime) {
    _coolTimeController.Set(id, coolTime);
    Events::Send(EventAttributeType::OnSkillCoolTimeChange,
                 Events::OnSkillCoolTimeChangeParam(MyTeam(), id, GetCoolTime(id)));
}

void SkillActivator::ClearCoolTimes() {
    for (const int id : _coolTimeController.GetAll())
        SetCoolTime(id, 0);
}

// Cool times pass only when the player's own side begins a turn, so 2 becomes 1 and then 0 over
// two of its turns. Going through SetCoolTime announces each change, which DecreaseAll would not.
void SkillActivator::TurnStart(TeamType currentTurnTeam) {
    _postDelay = 0;
    if (currentTurnTeam == MyTeam())
        for (const int id : _coolTimeController.GetAll())
            SetCoolTime(id, GetCoolTime(id) - 1);
}

// The deck is asked first because the record is used unchecked, and AddTeamSkill lets no unknown
// id into a deck. Reserved costs are not counted here: with 5 mana, two skills that cost 3 are
// both usable, though ToggleSkill won't grant the second after the first.
bool SkillActivator::CanUseSkill(int skillId) const {
    return FindInDeck(MyTeam(), skillId) != nullptr && _coolTimeController.CanUse(skillId) &&
           _myMp >= FindRecord(skillId)->UsingCost;
}

bool SkillActivator::CanUseAnySkill() const {
    return !GetUsableSkills(false).empty();
}

std::vector<int> SkillActivator::GetUsableSkills(bool withoutSummonerSkills) const {
    std::vector<int> ids;
    for (const SkillLevelInfo& skill : SideOf(MyTeam()).Deck)
        if (CanUseSkill(skill.Id) && !(withoutSummonerSkills && FindRecord(skill.Id)->OwnerActorId != 0))
            ids.push_back(skill.Id);
    return ids;
}

ToggleSkillResult SkillActivator::ToggleSkill(Ref<Actor> target, int id, bool ignoreCost) {
    const SkillRef skill =
        target && _coolTimeController.CanUse(id) ? GetSleepSkill(target->Team(), id) : nullptr;
    if (!skill)
        return ToggleSkillResult::Error;
    // Comes before the checks for picking and for mana, so a choice can be taken back when either
    // would refuse a new one.
    if (IsReserved(id)) {
        skill->CancelToActive();
        return ToggleSkillResult::Deselect;
    }
    if (_toggledInstantSkillId != 0)
        return ToggleSkillResult::Error;
    // With 7 mana and 4 reserved, a skill may cost 3 at most. A free choice ignores what is
    // reserved and adds 999 instead. The sum is made in 64 bits so that it can't overflow.
    if (skill->Info()->UsingCost > int64_t{_myMp} + (ignoreCost ? MpOfAFreeChoice : -ReservedCost()))
        return ToggleSkillResult::Not_Enough_Mana;
    skill->ReadyToActive(target);
    return ToggleSkillResult::Select;
}

bool SkillActivator::IsReserved(int skillId) const {
    return Contains(_reservedActiveSkills, skillId);
}

// Each reserved id must have a record, since it is used unchecked.
int SkillActivator::ReservedCost() const {
    int cost = 0;
    for (const int id : _reservedActiveSkills)
        cost += FindRecord(id)->UsingCost;
    return cost;
}

// Duplicates are not filtered: an id reserved twice is also counted twice by ReservedCost, and one
// release takes off one of them.
void SkillActivator::SetReservedActiveSkillId(int skillId, bool isActive) {
    if (isActive)
        _reservedActiveSkills.push_back(skillId);
    else
        EraseFirst(_reservedActiveSkills, skillId);
}

// The list must be emptied after the loop, which asks it which sleeping skills to cancel.
void SkillActivator::Clear() {
    _instantSkillCostInThisTurn = 0;
    for (const Side& side : _sides)
        for (const SkillRef& skill : side.Pool) // one that was never used may still show something for it
            if (skill && skill->Serial() == 0 && IsReserved(skill->Id()))
                skill->CancelToActive();
    _reservedActiveSkills.clear();
    Events::Send(EventAttributeType::OnClearSkillList);
}

void SkillActivator::InstantSkillPick(TeamType team, int skillId) {
    const SkillRef skill = GetSleepSkill(team, skillId);
    if (!skill)
        return;
    // From here until CancelInstantSkillPick, ToggleSkill refuses new choices. A skill that could
    // not be fetched has returned before this, leaving the state as it was.
    _toggledInstantSkillId = skillId;
    _pickSkillMask.Show(skill->GetPickableActors(*_actorContainer, team));
}

void SkillActivator::CancelInstantSkillPick() {
    _toggledInstantSkillId = 0;
    _pickSkillMask.Hide();
}

// The skill must have been reserved before. Whether the target is friend or foe is judged from the
// side of the actor whose turn it is.
bool SkillActivator::CanActiveInstantSkill(Ref<Actor> target, int id) {
    const auto record = FindRecord(id);
    const Ref<Actor> shooter = _actorContainer->CurrentTurnActor();
    if (!IsReserved(id) || record == nullptr || !target || !shooter)
        return false;
    if (!(target->Team() == shooter->Team() ? PicksOwn(*record) : PicksEnemies(*record)))
        return false;
    // A skill that can pick enemies belongs to the shooter's summoner; any other belongs to the
    // picked actor itself. CreateActiveInstantSkillInfo makes the same choice, and the two must
    // stay alike.
    const Ref<Actor> owner = PicksEnemies(*record) ? _actorContainer->GetSummoner(shooter->Team()) : target;
    const SkillRef skill = owner ? GetSleepSkill(owner->Team(), id) : nullptr;
    return skill && skill->CanActive(owner, nullptr) == ToggleSkillResult::Select;
}

// Checks nothing itself: target, record, current actor and summoner must exist, so ask
// CanActiveInstantSkill first.
Common::Protocol::Battle::ActiveInstanceSkill SkillActivator::CreateActiveInstantSkillInfo(Ref<Actor> target,
                                                                                           int id) const {
    Common::Protocol::Battle::ActiveInstanceSkill request;
    request.set_pid(Lobby::MyInfo::Instance()->Pid);
    request.set_skill_id(id);
    if (PicksEnemies(*FindRecord(id))) {
        request.set_owner_serial(
            _actorContainer->GetSummoner(_actorContainer->CurrentTurnActor()->Team())->Serial());
        request.set_enemy_serial(target->Serial());
    } else {
        request.set_owner_serial(target->Serial());
    }
    return request;
}

// Serial 0 marks an object as free. The deck is consulted only when no free one is found, and a
// new object stays in the pool for later calls.
SkillRef SkillActivator::GetSleepSkill(TeamType team, int skillId) {
    auto& pool = SideOf(team).Pool;
    for (const SkillRef& skill : pool)
        if (skill->Serial() == 0 && skill->Id() == skillId)
            return skill;
    if (FindInDeck(team, skillId) == nullptr) {
        Debug::LogErrorFormat("Skill is not in the deck, Id : {}", skillId);
        return nullptr;
    }
    // Level 1 is provisional; ActiveSkill passes the deck's level to Init.
    const SkillRef made = CreateSkill(skillId, 1, 0);
    if (made)
        pool.push_back(made);
    return made;
}

SkillRef SkillActivator::CreateSkill(int id, int level, int serial) const {
    const std::string& path = FindRecord(id)->PrefabPath;
    const Ref<SceneObject> object = path.empty() ? nullptr : UI2::CreateFromAsset(path, _skillParent);
    const SkillRef skill = object ? object->Get<::Skill::SkillImpl>() : nullptr;
    if (!skill) {
        Debug::LogWarningFormat("Skill has nothing to stage it, Id : {}", id);
        // An object without a SkillImpl is of no use and must not stay in the scene.
        SceneObject::Destroy(object);
        return nullptr;
    }
    skill->SetInfo(id, level, serial);
    return skill;
}

SkillRef SkillActivator::ActiveSkill(Ref<Actor> target, int skillId, int serial,
                                     const std::vector<Controllers::SkillResultInfo>* resultInfos) {
    // Serial 0 is refused because it means asleep: GetSleepSkill could hand out the same object
    // again, and GetActiveSkill would not find it.
    if (!target || serial == 0) {
        Debug::LogErrorFormat("Skill has no owner or no serial, Id : {}", skillId);
        return nullptr;
    }
    const SkillRef skill = GetSleepSkill(target->Team(), skillId);
    const SkillLevelInfo* entry = FindInDeck(target->Team(), skillId);
    // Both are needed: a sleeping object can outlast its deck entry, as ClearTeamSkill leaves the
    // pool alone.
    if (!skill || entry == nullptr)
        return nullptr;
    skill->Init(entry->Level, serial);
    ActiveSkill(*target, *skill);
    if (resultInfos != nullptr)
        skill->SetSkillResult(*resultInfos);
    return skill;
}

void SkillActivator::ActiveSkill(Actor& target, ::Skill::SkillImpl& skill) {
    target.ActiveSkill(&skill);
    // Mana and cool times exist here for the player's side only. With 10 mana, a skill that costs
    // 3 leaves 7; whether there is enough is not checked again.
    if (target.Team() == MyTeam()) {
        ChangeMp(_myMp - skill.Info()->UsingCost, ChangeMpReason::ActiveSkill);
        SetCoolTime(skill.Id(), _statusController->GetCoolTime(skill));
    }
    SetReservedActiveSkillId(skill.Id(), false);
}

SkillRef SkillActivator::GetActiveSkill(int serial) const {
    for (const Side& side : _sides)
        for (const SkillRef& skill : side.Pool)
            if (serial != 0 && skill->Serial() == serial)
                return skill;
    return nullptr;
}

std::vector<SkillRef> SkillActivator::GetDoingSkills() const {
    std::vector<SkillRef> doing;
    for (const Side& side : _sides)
        std::ranges::copy_if(side.Pool, std::back_inserter(doing),
                             [](SkillRef skill) { return skill->IsDoing; });
    return doing;
}

// More than a question: while exactly one skill runs, its delay is noted for PostDelay, so this
// must be called while skills are still running. If A and B run and A ends, the next call notes
// B's. A delay other than 0 then stays until TurnStart; if both end between two calls, none is
// noted.
bool SkillActivator::IsAllEnd() {
    int count = 0;
    SkillRef last;
    for (const Side& side : _sides)
        for (const SkillRef& skill : side.Pool)
            if (skill->IsDoing) {
                ++count;
                last = skill;
            }
    if (count == 1 && _postDelay == 0)
        _postDelay = last->Info()->PostDelay;
    return count == 0;
}

// Walks the pools themselves, so ending a skill must not add to them or take from them. The
// objects stay in their pools.
void SkillActivator::ForceEndAllSkills() {
    for (const Side& side : _sides)
        for (const SkillRef& skill : side.Pool)
            skill->ForceEnd();
    Clear();
}

void SkillActivator::RemoveOwnerSkills(const Actor& owner) {
    for (const SkillRef& skill : SideOf(owner.Team()).Pool)
        skill->ForceEnd();
}

}
