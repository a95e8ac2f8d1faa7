/*
 * Feeds one side's recorded messages to the dispatcher in order, and between them waits for the
 * recorded gap, a shortened one or the arena itself. After each message it works out what the
 * record leaves out about the side at the top, its mana and cool times, and sends these as events.
 * A turn message sets the state that later charges depend on, so the records must pass through in
 * their own order. A second routine, started when a turn begins, spreads the picking of skills
 * over the time left until the shot.
 */
#include "battle/session/replay/ReplayMessageController.h"

#include "battle/arena/ArenaEntity.h"
#include "battle/core/skills/SkillHelper.h"
#include "battle/core/world/Tables.h"
#include "engine/math/Random.h"
#include "engine/scene/Time.h"
#include "foundation/core/CoroutineManager.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/SkillEvents.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "online/link/dispatch/LocalMessageDispatcher.h"
#include "online/player/MyInfo.h"
#include "protocol/battle/ActiveInstantSkill.pb.h"
#include "protocol/battle/ArenaInfo.pb.h"
#include "protocol/battle/BeginNextTurn.pb.h"
#include "protocol/battle/ChangeShotActor.pb.h"
#include "protocol/battle/ShotResult.pb.h"
#include "protocol/battle/SnappingResult.pb.h"
#include "protocol/battle/SyncArrow.pb.h"
#include "staticdata/records/battle/MpInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"

#include <algorithm>

namespace Net {

namespace Wire = Common::Protocol::Battle;
using namespace Engine;
using namespace Common::Types;
using Events::EventAttributeType;
using Lobby::MyInfo;

namespace {

// These three stand in for recorded gaps when TermSkip is set.
constexpr float AfterTurnStartSeconds = 1.5f;
constexpr float AfterTouchSeconds = 0.1f;
constexpr float AfterInstantSkillSeconds = 0.5f;
constexpr float LongestWaitSeconds = 120; // no server waits longer for anybody: more is a damaged time

// A record dated before its predecessor gives no negative wait: from 12 s back to 10 s is 0, and a
// gap of 500 s is cut to 120.
float SecondsBetween(const ReplayRecord& earlier, const ReplayRecord& later) {
    return std::clamp(later.Time - earlier.Time, 0.f, LongestWaitSeconds);
}

// Other aim states fail this test, so GetWaitTime leaves the movement between press and release at
// its recorded pace.
bool IsPressOrRelease(const ReplayRecord& record) {
    const auto* aim = record.As<Wire::SyncArrow>();
    return aim != nullptr && (aim->state() == static_cast<int>(SyncArrowState::Press) ||
                              aim->state() == static_cast<int>(SyncArrowState::Release));
}

void AnnounceCoolTime(int skillId, int turns) {
    Events::Send(EventAttributeType::OnSkillCoolTimeChange,
                 Events::OnSkillCoolTimeChangeParam(MyInfo::ReplayTopTeam, skillId, turns));
}

}

Routine ReplayMessageController::Do(std::shared_ptr<LocalMessageDispatcher> dispatcher) {
    co_yield NextFrame{};
    for (size_t index = 0; index < _list.size(); ++index) {
        const ReplayRecord& record = _list[index];
        // A message that cannot be taken yet holds back all later ones, which keeps their order.
        // Gaps are counted between records and not against a clock, so time lost here shifts the
        // rest and is not caught up.
        while (!dispatcher->CanDispatch(record.Message, record.Id))
            co_yield NextFrame{};
        dispatcher->AddMessage(record.Message, record.Id);
        PostProcess(record);
        ProcessSkillRandomPick(index);

        // After an ArenaInfo the recorded gap gives way to OnGameStartReady. Of 10 records, those
        // at 0 to 7 otherwise use GetWaitTime, while 8 and 9 wait until the dispatcher is empty
        // and the turn is over. The wait after 8 is what holds back the last record.
        if (record.As<Wire::ArenaInfo>() != nullptr)
            co_yield While{[this] { return !_replayReady; }};
        else if (index + 2 < _list.size())
            co_yield Seconds{GetWaitTime(record, _list[index + 1])};
        else // the result comes when the last shot has been played, whatever its time says
            co_yield While{[&] { return dispatcher->HasWaitingMessage() || _arena->IsTurnProcessing(); }};
    }
}

float ReplayMessageController::GetWaitTime(const ReplayRecord& current, const ReplayRecord& next) const {
    if (!TermSkip)
        return SecondsBetween(current, next);
    // A snapping result right after the turn start takes over the pause, so the two together cost
    // 1.5 s and not 3.
    if (current.As<Wire::BeginNextTurn>())
        return next.As<Wire::SnappingResult>() ? 0 : AfterTurnStartSeconds;
    if (current.As<Wire::SnappingResult>())
        return AfterTurnStartSeconds;
    if (IsPressOrRelease(current) || current.As<Wire::ChangeShotActor>())
        return AfterTouchSeconds;
    if (current.As<Wire::ActiveInstanceSkill>() || current.As<Wire::ActiveInstanceSkillResult>())
        return AfterInstantSkillSeconds;
    return SecondsBetween(current, next);
}

void ReplayMessageController::PostProcess(const ReplayRecord& record) {
    if (const auto* turn = record.As<Wire::BeginNextTurn>())
        PostProcessByBeginTurn(*turn);
    else if (const auto* instant = record.As<Wire::ActiveInstanceSkillResult>())
        ChargeTopTeam(instant->skill_id());
    else if (const auto* shot = record.As<Wire::ShotResult>())
        for (const auto& skill : shot->active_skill_infos())
            ChargeTopTeam(skill.id());
}

void ReplayMessageController::PostProcessByBeginTurn(const Wire::BeginNextTurn& turn) {
    // Set for both sides, because ChargeTopTeam asks it whose skill it sees.
    _currentTeam = static_cast<TeamType>(turn.current_turn_team());
    if (_currentTeam != MyInfo::ReplayTopTeam)
        return;
    ReduceSkillCoolTimes();
    // Taken afresh at each turn of the top side, so the charges made since its last turn do not
    // add up.
    _topTeamMp = std::max(0, _currentTeam == TeamType::Black ? turn.black_team_mp() : turn.white_team_mp());
}

void ReplayMessageController::ReduceSkillCoolTimes() {
    // A cool time of 3 is announced as 3 on use, then as 2, 1 and 0 at the top side's next turns.
    // At 0 the entry stays but is silent.
    for (auto& [skillId, turns] : _topTeamCoolTimes)
        if (turns > 0)
            AnnounceCoolTime(skillId, --turns);
}

// The arena charges the side at the bottom itself, as it would a player. A refused skill has no record.
void ReplayMessageController::ChargeTopTeam(int skillId) {
    const auto skill = Skill::Helper::FindRecord(skillId);
    if (skill == nullptr || _currentTeam == MyInfo::ReplayBottomTeam)
        return;
    _topTeamCoolTimes[skillId] = skill->CoolTimeTurn;
    AnnounceCoolTime(skillId, skill->CoolTimeTurn);

    // Mp is the balance after paying and Delta the cost itself: 7 mana and a cost of 3 send 4 and
    // 3.
    _topTeamMp -= skill->UsingCost;
    Events::OnChangeMpParam paid;
    paid.Mp = _topTeamMp;
    paid.MaxMp = ::Battle::Tables().MpInfo()->MaxPoint;
    paid.Delta = skill->UsingCost;
    paid.Reason = ChangeMpReason::ActiveSkill;
    paid.Team = _currentTeam;
    Events::Send(EventAttributeType::OnChangeMp, &paid);
}

void ReplayMessageController::ProcessSkillRandomPick(size_t index) {
    // The search from an earlier turn without a shot may have run past this one. With turns at 5
    // and 9 and the shot at 14, the turn at 5 starts the picks and the one at 9 is passed over.
    if (index < _processingIndex || _list[index].As<Wire::BeginNextTurn>() == nullptr)
        return;
    size_t shotIndex = index;
    float duration = 0; // as it is played: with the thinking cut short, the recorded one outlasts the shot
    // With TermSkip, a turn start, snapping, press, release and shot add up to 0 + 1.5 + 0.1 + 0.1
    // = 1.7 s. A turn with no shot after it gets no picks.
    for (; _list[shotIndex].As<Wire::ShotResult>() == nullptr; ++shotIndex) {
        if (shotIndex + 1 == _list.size())
            return;
        duration += GetWaitTime(_list[shotIndex], _list[shotIndex + 1]);
    }
    _processingIndex = shotIndex;
    // The routine keeps a reference into _list, which is const, so the shot stays in place as long
    // as the controller lives.
    Foundation::CoroutineManager::StartCoroutine(
        this, UpdateRandomPick(*_list[shotIndex].As<Wire::ShotResult>(), duration));
}

// They begin with the turn, which is announced only when the dead have revived: the skill bar forgets then
// what was chosen before.
Routine ReplayMessageController::UpdateRandomPick(const Wire::ShotResult& shot, float duration) const {
    const double start = Time::Now();
    co_yield NextFrame{};
    co_yield While{[this] { return _arena->IsChangeTurnProcessing(); }};
    // The wait for the turn change has used up part of the time before the shot. If it took all of
    // it, the picks follow without delay.
    duration = std::max(0.f, duration - static_cast<float>(Time::Now() - start));
    std::vector<int> selected;
    for (const auto& skill : shot.active_skill_infos()) {
        // Each wait is a quarter to three quarters of an even share of what is left. With 4 s and
        // two skills the first comes after 0.5 to 1.5 s; if that was 1 s, the second takes 0.75 to
        // 2.25 of the remaining 3, and so still precedes the shot.
        const auto toCome = static_cast<float>(shot.active_skill_infos_size() - std::ssize(selected));
        const float wait = Random::Float(0.25f, 0.75f) * duration / toCome;
        co_yield Seconds{wait};
        duration -= wait;
        selected.push_back(skill.id());
        Events::Send(EventAttributeType::OnToggleSkillResult,
                     Events::OnToggleSkillResultParam(skill.id(), ToggleSkillResult::Select, selected));
    }
}

}
