/*
 * Covers skills and mana in the arena, mostly as a layer over _skillActivator that adds UI events,
 * input and target picking. InitSkill fills both decks and announces them. A choice passes through
 * ToggleSkill and SetReservedActiveSkillId, which opens a target pick for an instant skill;
 * CreateActiveInstantSkillInfo builds the request, and ActiveSkill plays the result. Choices are
 * let go through PostDeselected or LetGoOfChosenSkills, and both need the reserved list as it was
 * before the change.
 */
#include "battle/ai/AIController.h"
#include "battle/arena/ArenaEntity.h"
#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/skills/SkillActivator.h"
#include "battle/core/skills/SkillHelper.h"
#include "battle/core/world/StatusController.h"
#include "battle/core/world/Tables.h"
#include "battle/input/touch/InputHandler.h"
#include "foundation/core/Debug.h"
#include "foundation/core/WaitObjects.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/MatchEvents.h"
#include "foundation/events/battle/SkillEvents.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "online/player/MyInfo.h"
#include "protocol/battle/ActiveInstantSkill.pb.h"
#include "protocol/battle/ArenaInfo.pb.h"
#include "protocol/battle/ChangeMp.pb.h"
#include "protocol/battle/PlayerSyncInfo.pb.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/records/battle/MpInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "ui/Widgets.h"

#include <charconv>

namespace Battle {

using namespace Engine;
using Common::Types::ChangeMpReason;
using Common::Types::InstantSkillType;
using Common::Types::TeamType;
using Common::Types::ToggleSkillResult;
using Events::EventAttributeType;
using Lobby::MyInfo;
using Skill::Helper::FindRecord;
using SkillSlot = Events::OnInitSkillParam::SkillInfo;

namespace {

// A record with an owner actor marks a summoner's skill; an unknown id counts as an ordinary one.
bool IsSummonerSkill(int skillId) {
    const auto skill = FindRecord(skillId);
    return skill != nullptr && skill->OwnerActorId != 0;
}

// None for a skill that goes with a shot.
auto FindInstantSkill(int skillId) {
    const auto skill = FindRecord(skillId);
    return skill != nullptr && Skill::Helper::IsInstant(*skill) ? skill : nullptr;
}

// The summoner's skill comes first in the message and has no place on the skill bar: its index is -1.
std::vector<SkillSlot> AddDeck(SkillActivator& skills, IStatusController& rules, TeamType team,
                               const Wire::ArenaInfo_TeamContext& side) {
    const auto isSummonerSkill = [](const auto& skill) { return IsSummonerSkill(skill.id()); };
    // A summoner's skill plus A and B get -1, 0, 1; A and B alone get 0, 1. This rests on the
    // message's order: if the summoner's skill came later, the first skill would still get -1.
    int index = std::ranges::any_of(side.skills(), isSummonerSkill) ? -1 : 0;
    std::vector<SkillSlot> slots;
    for (const auto& skill : side.skills()) {
        // A skill that AddTeamSkill does not take gets no slot, but its index is used up: if the
        // second of three is refused, the others keep 0 and 2.
        if (const auto added = skills.AddTeamSkill(team, skill.id(), skill.level()))
            slots.push_back({added->Id, added->Level, index, rules.GetCoolTime(*added)});
        ++index;
    }
    return slots;
}

}

void ArenaEntity::InitSkill(const Wire::ArenaInfo& info) {
    // Both decks are emptied first, so a second call does not add to the skills of the first.
    _skillActivator->ClearTeamSkill(TeamType::Black);
    _skillActivator->ClearTeamSkill(TeamType::White);
    _skillActivator->Init(*_actorContainer, *_statusController, SceneObject::Create("Skills"));
    auto mine = AddDeck(*_skillActivator, *_statusController, TeamType::Black, info.team_black());
    auto theirs = AddDeck(*_skillActivator, *_statusController, TeamType::White, info.team_white());
    // Until here mine holds Black's deck and theirs White's. The swap makes the names true for a
    // player on White.
    if (!MyInfo::Instance()->IsOurTeam(TeamType::Black))
        std::swap(mine, theirs);

    // The room event goes out ahead of the skill events, as it does in InvalidateSkillUI.
    PostInitRoom(Tables().MpInfo()->StartPoint);
    for (const SkillSlot& slot : mine)
        Events::Send(EventAttributeType::OnInitSkill, Events::OnInitSkillParam(slot));
    Events::Send(EventAttributeType::OnInitEnemySkills, Events::OnInitEnemySkillParam(theirs));
    // The slot told the UI the cool time that the rules give the skill. This sets the running one,
    // the value Sync later overwrites, so our skills start out ready.
    for (const SkillSlot& slot : mine)
        _skillActivator->SetCoolTime(slot.Id, 0);
}

void ArenaEntity::PostInitRoom(int currentMp) const {
    Events::OnInitRoomParam room(RoomId, MyInfo::Instance(), Tables().MpInfo()->MaxPoint);
    room.SummonerCurrentMp = currentMp;
    // The event carries a pointer to a local, so receivers may use it during Send but must not
    // keep it.
    Events::Send(EventAttributeType::OnInitRoom, &room);
}

// Repeats the announcements of InitSkill for our UI in a battle under way: with the current mana
// instead of the start points, and without touching the running cool times.
void ArenaEntity::InvalidateSkillUI(TeamType team) {
    PostInitRoom(GetMp());
    int index = 0;
    for (const SkillLevelInfo& skill : GetTeamSkillList(team)) {
        Events::Send(
            EventAttributeType::OnInitSkill,
            Events::OnInitSkillParam({skill.Id, skill.Level, index, StatusController().GetCoolTime(skill)}));
        index += IsSummonerSkill(skill.Id) ? 0 : 1;
    }
}

void ArenaEntity::ChangeMp(const Wire::ChangeMp& change) {
    const auto team = static_cast<TeamType>(change.team());
    const auto reason = static_cast<ChangeMpReason>(change.reason());
    // Our own total goes into the activator, where GetMp reads it. The other side's is passed on
    // as an event and not stored here.
    if (MyInfo::Instance()->IsOurTeam(team)) {
        _skillActivator->ChangeMp(change.current(), reason);
    } else {
        Events::OnChangeMpParam theirs;
        theirs.Mp = change.current();
        theirs.MaxMp = Tables().MpInfo()->MaxPoint;
        theirs.Delta = change.delta();
        theirs.Reason = reason;
        theirs.Team = team;
        Events::Send(EventAttributeType::OnChangeMp, &theirs);
    }
    // For this reason param carries the id of the skill that earned the reward, as text.
    if (reason == ChangeMpReason::ActiveSkillReward)
        AnnounceMpReward(team, change.delta(), change.param());
}

void ArenaEntity::AnnounceMpReward(TeamType team, int delta, std::string_view skillId) {
    int id = 0;
    // The whole text has to be digits: "120" gives 120, while "12a" stops at the letter and
    // nothing is announced.
    const bool isNumber = std::from_chars(skillId.begin(), skillId.end(), id).ptr == skillId.end();
    if (const auto skill = FindRecord(id); isNumber && skill != nullptr)
        Run(Foundation::WaitAndAction::Do(skill->RewardMpDelayTime, [team, delta] {
            Events::Send(EventAttributeType::OnGainMp, Events::OnGainMpParam(team, delta));
        }));
}

void ArenaEntity::Sync(const Wire::PlayerSyncInfo& info) {
    // Just the listed skills are overwritten; one that the message leaves out keeps its cool time.
    for (const auto& pair : info.cool_times())
        _skillActivator->SetCoolTime(pair.id(), pair.cool_time());
    _skillActivator->ChangeMp(info.mana(), ChangeMpReason::Init);
}

int ArenaEntity::GetMp() const {
    return _skillActivator->MyMp();
}

void ArenaEntity::ClearMpIncreasement() {
    // Sends a zero for the coming turn; the mana itself stays as it is.
    Events::Send(EventAttributeType::OnChangeNextTurnMp,
                 Events::OnChangeNextTurnMpParam(MyInfo::Instance()->Team(), 0));
}

void ArenaEntity::AddSkill(TeamType team, int skillId, int level) {
    _skillActivator->AddTeamSkill(team, skillId, level);
}

void ArenaEntity::RemoveSkill(TeamType team, int skillId) {
    // Comes before the removal because PostDeselected sends its event only while the skill is
    // still in the reserved list.
    PostDeselected(skillId);
    _skillActivator->RemoveTeamSkill(team, skillId);
}

void ArenaEntity::RemoveAllSkill() {
    _skillActivator->RemoveAllTeamSkill(TeamType::Black);
    _skillActivator->RemoveAllTeamSkill(TeamType::White);
}

const std::vector<SkillLevelInfo>& ArenaEntity::GetTeamSkillList(TeamType team) const {
    return _skillActivator->GetTeamSkillList(team);
}

void ArenaEntity::ClearSkillCoolTimes() {
    _skillActivator->ClearCoolTimes();
}

void ArenaEntity::ForceEndAllSkills() {
    LetGoOfChosenSkills();
    _skillActivator->ForceEndAllSkills();
}

// Ends every pending choice. The instant skill goes first, since it may have a target pick open
// that has to be closed. The ids are copied because GetReservedSkillIds returns a reference into
// the activator, whose choice Clear then drops. The events go out afterwards with an empty list,
// as nothing is reserved any more.
void ArenaEntity::LetGoOfChosenSkills() {
    ReleaseInstanteSkill();
    const std::vector<int> chosen = GetReservedSkillIds();
    _skillActivator->Clear();
    for (const int skillId : chosen)
        Events::Send(EventAttributeType::OnToggleSkillResult,
                     Events::OnToggleSkillResultParam(skillId, ToggleSkillResult::Deselect, {}));
}

const std::vector<int>& ArenaEntity::GetReservedSkillIds() const {
    return _skillActivator->GetReservedSkillId();
}

int ArenaEntity::GetToggledInstantSkillId() const {
    return _skillActivator->ToggledInstantSkillId();
}

ToggleSkillResult ArenaEntity::ToggleSkill(int skillId) {
    const int missionId = MyInfo::Instance()->SelectedMissionId();
    if (missionId == 1 || missionId == 2) // the first lessons teach the shot alone
        return ToggleSkillResult::Locked;
    return _skillActivator->ToggleSkill(CurrentTurnActor(), skillId, false);
}

void ArenaEntity::SetReservedActiveSkillId(int skillId, ToggleSkillResult result) {
    // The AI brings its own target, so neither input nor the target pick is touched.
    if (IsAIPlaying()) {
        _aiController->OnActiveToggledInstantSkill(_aiController->SkillTargetSerial());
        return;
    }
    _skillActivator->SetReservedActiveSkillId(skillId, result == ToggleSkillResult::Select);
    if (!IsPlayerShooting())
        EnableInput();
    const auto instant = FindInstantSkill(skillId);
    // Selecting an instant skill opens the target pick and needs a current turn actor; deselecting
    // closes the pick. Any other result, or a skill that goes with a shot, leaves the pick alone.
    if (instant != nullptr && result == ToggleSkillResult::Select) {
        _skillActivator->InstantSkillPick(CurrentTurnActor()->Team(), skillId);
        SetTargetPick(instant->InstantSkillType());
    } else if (instant != nullptr && result == ToggleSkillResult::Deselect) {
        _skillActivator->CancelInstantSkillPick();
        SetTargetPick(InstantSkillType::None);
    }
}

// While a target is picked, nothing invites a shot.
void ArenaEntity::SetTargetPick(InstantSkillType targets) {
    // None is the way back: it ends the pick, shows the arrow and turns the shot effects on again.
    // Any other value does the reverse.
    Input().SetMonsterPickSkillType(targets);
    ShowTurnActorArrow(targets == InstantSkillType::None); // first: hiding it brings the marks back
    Actors().SetEnableShotableEffectCurrentTeam(targets == InstantSkillType::None, 0);
}

void ArenaEntity::ShowTurnActorArrow(bool shown) const {
    if (const Ref<Actor> shooter = CurrentTurnActor())
        shown ? shooter->ShowArrow() : shooter->HideArrow();
}

void ArenaEntity::ReleaseInstanteSkill() {
    const int skillId = GetToggledInstantSkillId();
    // No positive id means that no instant skill is toggled.
    if (skillId <= 0)
        return;
    // Must precede the deselection below: once the skill has left the reserved list,
    // PostDeselected would find nothing to erase and send no event.
    PostDeselected(skillId);
    SetReservedActiveSkillId(skillId, ToggleSkillResult::Deselect);
}

void ArenaEntity::PostDeselected(int skillId) const {
    // Works on a copy, so the activator's list stays as it is. With 11, 12 and 13 reserved,
    // letting go of 12 sends 11 and 13 as what is left; for 20 nothing is sent.
    std::vector<int> left = GetReservedSkillIds();
    if (std::erase(left, skillId) > 0)
        Events::Send(EventAttributeType::OnToggleSkillResult,
                     Events::OnToggleSkillResultParam(skillId, ToggleSkillResult::Deselect, std::move(left)));
}

// Returns null when the target cannot be found, so the caller has to check. While the AI plays,
// the skill id comes from its controller instead of the toggled skill.
std::unique_ptr<Wire::ActiveInstanceSkill> ArenaEntity::CreateActiveInstantSkillInfo(int targetSerial) const {
    const Ref<Actor> target = FindActor(targetSerial);
    if (!target) {
        Debug::LogErrorFormat("Actor not found, Serial : {}", targetSerial);
        return nullptr;
    }
    const int skillId = IsAIPlaying() ? _aiController->UseSkillId() : GetToggledInstantSkillId();
    return std::make_unique<Wire::ActiveInstanceSkill>(
        _skillActivator->CreateActiveInstantSkillInfo(target, skillId));
}

void ArenaEntity::ActiveSkill(const Wire::ActiveInstanceSkillResult& result) {
    if (const auto instant = FindInstantSkill(result.skill_id())) {
        SetTargetPick(InstantSkillType::None);
        if (!IsPlayerShooting())
            EnableInput();
        // Counts towards the turn's instant cost, which DoShotAnimation later adds to the cost of
        // the wind-up.
        _skillActivator->AddInstantSkillCost(instant->UsingCost);
    } else {
        ShowTurnActorArrow(true);
    }
    std::vector<Controllers::SkillResultInfo> steps;
    for (const auto& sent : result.results())
        steps.push_back(ToSkillResult(sent));
    _skillActivator->CancelInstantSkillPick();
    // The results go in together with the activation, unlike in a shot, where HandOverSkillResults
    // delivers them afterwards by serial.
    _skillActivator->ActiveSkill(FindActor(result.owner_serial()), result.skill_id(), result.skill_serial(),
                                 &steps);
    UI2::PlaySound(&Common::StaticData::SoundInfo::SkillTargetSelectSfxPath);
}

}
