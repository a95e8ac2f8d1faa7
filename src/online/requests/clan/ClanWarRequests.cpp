/*
 * Carries the requests of the clan war and keeps what is known of it in the one MyClanWarInfo,
 * from which the other methods read. RequestClanWarInfo replaces that state as a whole; later
 * replies change parts of it, and new point totals pass through ChangeClanWarPoint, which also
 * tells the screens. Deck changes are shown before the service has agreed: one runs at a time,
 * marked by IsRequestUpdateDeck, and is undone when it fails or when the family is released.
 * Callbacks for points and level-ups are kept only once their question has gone out.
 */
#include "online/requests/clan/ClanWarRequests.h"

#include "engine/base/Clock.h"
#include "engine/base/StableSort.h"
#include "foundation/core/Debug.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/ClanWarEvents.h"
#include "online/player/MyClanWarInfo.h"
#include "online/requests/Belongings.h"
#include "online/requests/MatchAPI.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/requests/clan/ClanRequests.h"
#include "online/requests/clan/MyClan.h"
#include "online/service/web/WebClient.h"
#include "staticdata/records/lobby/ClanWarInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace Social {

using namespace Lobby;
namespace ClanWarPath = RestfulAPI::ClanWar;
using Events::EventAttributeType;

namespace {

MyClanWarInfo& War() {
    return MyClanWarInfo::Instance();
}

// The line is for when it does not.
bool Holds(bool condition, const char* otherwise) {
    // In a chain of && only the first condition that fails is logged, and the later ones are not
    // evaluated, so they may build on those before them.
    if (!condition)
        Debug::Log(otherwise);
    return condition;
}

int MyPrivateCDP() {
    // For replies that bring only the public total: the private one is passed on to
    // ChangeClanWarPoint as it was, or as 0 while nothing is known of the player.
    return War().MyInfo != nullptr ? War().MyInfo->PrivateCDP : 0;
}

MessageData SeasonBody(bool isPrevSeason) {
    return MessageData::Data("isPrevSeasonRank", isPrevSeason);
}

bool IsDeckFree() {
    // Without a deck there is nothing to change, and while a change waits for its reply a second
    // one would overwrite the slots kept for undoing the first.
    return War().Deck != nullptr && !War().Deck->IsRequestUpdateDeck;
}

// The flag is up before anybody hears of the change, and down before they hear of its end.
void BeginDeckChange(std::map<int, int> slots) {
    const auto deck = War().Deck;
    // When slot 2 goes from monster 7 to 9, SlotData holds 9 at once and PrevSlotData keeps 7
    // until the reply.
    deck->PrevSlotData = std::exchange(deck->SlotData, std::move(slots));
    deck->IsRequestUpdateDeck = true;
    Events::Send(EventAttributeType::OnChangeClanWarDeckOk, Events::OnChangeClanWarDeckOkParam(deck));
}

void EndDeckChange(bool isDone, const char* operation) {
    Debug::LogFormat("{} {}", operation, isDone ? "Update done." : "Failed to update deck.");
    const auto deck = War().Deck;
    // The order matters: the flag must come down on success as well, so it is exchanged before
    // isDone is looked at. A deck whose flag is not up has nothing to undo.
    if (deck == nullptr || !std::exchange(deck->IsRequestUpdateDeck, false) || isDone)
        return;
    // The old slots are back before the same event as at the start goes out, so the screens draw
    // them again.
    deck->ApplyPrevSlotData();
    Events::Send(EventAttributeType::OnChangeClanWarDeckOk, Events::OnChangeClanWarDeckOkParam(deck));
}

void RememberHonours(const ClanWarMemberRankResponse& reply) {
    auto& stars = reply.IsPrevSeason ? War().PrevSeasonMembersCollectAllStars : War().MembersCollectAllStars;
    auto& order = reply.IsPrevSeason ? War().PrevSeasonMembersPublicCdpRank : War().MembersPublicCdpRank;
    // Cleared first, so that members who are no longer in the ranking do not linger.
    stars.clear();
    order.clear();
    // A copy is sorted, so the event still carries the service's order. Equal points keep that
    // order: rows with 30, 50 and 30 become the second, the first, the third.
    auto rows = reply.Rank;
    Engine::StableSort(rows, std::greater(), &ClanWarMemberRankModel::PublicCDP);
    for (const auto& row : rows) {
        stars[row->OidAccount] = row->HasAllStars();
        order.push_back(row->OidAccount);
    }
}

}

const HttpMessageHandlers& ClanWarRequests::GetHttpMessageHandlers() const {
    static const HttpMessageHandlers handlers = {
        HttpMessage<&ClanWarRequests::OnClanWarInfo>(ClanWarPath::ClanWarInfo),
        HttpMessage<&ClanWarRequests::OnJoinClanWar>(ClanWarPath::JoinClanWars),
        HttpMessage<&ClanWarRequests::OnClanWarMemberRank>(ClanWarPath::MemberRank),
        HttpMessage<&ClanWarRequests::OnClanWarPointRank>(ClanWarPath::PointRank),
        HttpMessage<&ClanWarRequests::OnClanWarPublicCDPRank>(ClanWarPath::PublicCDPRank),
        HttpMessage<&ClanWarRequests::OnClanWarPointInfo>(ClanWarPath::PointInfo),
        HttpMessage<&ClanWarRequests::OnLevelUpMonster>(ClanWarPath::LevelUpMonster),
        HttpMessage<&ClanWarRequests::OnUpdateDeck>(ClanWarPath::UpdateDeck),
        HttpMessage<&ClanWarRequests::OnSwapDeck>(ClanWarPath::SwapDeck),
        HttpMessage<&ClanWarRequests::OnResetAllMonster>(ClanWarPath::ResetAllMonster),
    };
    return handlers;
}

void ClanWarRequests::Release() {
    ClanFamily::Release();
    // A change still waiting is undone here as EndDeckChange would do it, but without an event.
    // Lowering the flag also lets the next change begin.
    if (const auto deck = War().Deck; deck != nullptr && std::exchange(deck->IsRequestUpdateDeck, false))
        deck->ApplyPrevSlotData();
}

void ClanWarRequests::RequestClanWarInfo() {
    Send(ClanWarPath::ClanWarInfo, Gate::Lock);
}

void ClanWarRequests::OnClanWarInfo(const MyClanWarInfoModel& reply) {
    // A failed reply leaves the stored state as it was, and no event is sent.
    if (!Succeeded(reply))
        return Debug::LogErrorFormat("[OnClanWarInfo] Error : {}, Text : {}", CodeOf(reply), reply.ErrorText);
    MyClanWarInfo& war = War();
    // Must be compared before the new id is stored below. The first information has no SeasonInfo
    // to compare with and does not count as a change; later, going from season 4 to 5 does.
    if (war.SeasonInfo != nullptr && war.LastRewardSeasonId != reply.LastRewardSeasonId)
        ClanHandler::Instance()->Clans().RequestMyClanInfo(); // a war has ended, and changed its trophies
    war.SeasonInfo = reply.SeasonInfo;
    war.ClanInfo = reply.ClanWarClan;
    // These two pass through Present, as they do wherever ChangeClanWarPoint writes to them. The
    // deck does not, which is why its users test it for null.
    Present(war.PointInfo = reply.PointInfo);
    Present(war.MyInfo = reply.MyInfo);
    war.Deck = reply.Deck;
    war.Monsters = reply.Monsters;
    war.LastUpdateTime = Engine::Clock::UtcNow();
    war.LastRewardSeasonId = reply.LastRewardSeasonId;
    // Sent when the whole state is in place, so listeners can read any part of it.
    Tell(EventAttributeType::OnClanWarInfo, LobbyErrors::Success);
}

void ClanWarRequests::JoinClanWar() {
    if (MyClan::IdOnRecord() < 1 || !CanSend(ClanWarPath::JoinClanWars))
        return;
    // These two refusals are answered here with an event and no question goes out. Having no clan,
    // or a request that cannot be sent now, ends without an event.
    if (!War().IsInApplyTime())
        return Tell(EventAttributeType::OnJoinClanWar, LobbyErrors::InvalidRequest);
    if (War().IsJoinCurrentSeason())
        return Tell(EventAttributeType::OnJoinClanWar, LobbyErrors::ProcessedAlready);
    Send(ClanWarPath::JoinClanWars, Gate::Lock);
}

void ClanWarRequests::OnJoinClanWar(const ClanWarJoinResponse& reply) {
    // A clan that is already in the war counts as joined, so ProcessedAlready from the service
    // goes on like a success.
    if (!Succeeded(reply) && reply.ErrorCode != LobbyErrors::ProcessedAlready)
        return Tell(EventAttributeType::OnJoinClanWar, reply.ErrorCode);
    War().ClanInfo = reply.ClanWarClan;
    Tell(EventAttributeType::OnJoinClanWar, LobbyErrors::Success);
    // The reply only updates the war's clan; the rest of the state is asked for again.
    RequestClanWarInfo();
}

bool ClanWarRequests::ClanWarMemberRank(bool isPrevSeason) {
    return MyClan::IdOnRecord() >= 1 && Send(ClanWarPath::MemberRank, Gate::None, SeasonBody(isPrevSeason));
}

void ClanWarRequests::OnClanWarMemberRank(const ClanWarMemberRankResponse& reply) {
    // A ranking without rows counts as a failure, and the event for it carries no code.
    if (!Succeeded(reply) || reply.Rank.empty())
        return Events::Send(EventAttributeType::OnClanWarMemberRankFailed);
    // A total of 0 is not taken over. Otherwise only the clan's total changes: the player's public
    // points get 0 added and the private ones are passed back unchanged.
    if (reply.PublicCDP != 0)
        ChangeClanWarPoint(reply.PublicCDP, 0, MyPrivateCDP());
    // Done before the event, so that who hears of the ranking can already look up the stars and
    // the order.
    RememberHonours(reply);
    Events::Send(EventAttributeType::OnClanWarMemberRank,
                 Events::OnClanWarMemberRankParam(reply.Rank, reply.IsPrevSeason));
}

void ClanWarRequests::ChangeClanWarPoint(int totalCubePoint, int deltaCubePoint, int totalPrivateCDP) {
    MyClanWarInfo& war = War();
    // Read before the points are written, since they can change the level. The event carries both
    // levels, so listeners can tell whether it rose.
    const int prevLevel = war.GetDeckLevel();
    Present(war.PointInfo).PublicCDP = totalCubePoint;
    ClanWarMemberModel& member = Present(war.MyInfo);
    // The delta is added while the totals replace: with a delta of 20, the member's 100 public
    // points become 120, whatever the clan's total is.
    member.PublicCDP = Belongings::Sum(member.PublicCDP, deltaCubePoint);
    member.PrivateCDP = totalPrivateCDP;
    Events::Send(
        EventAttributeType::OnChangeClanWarPreparePoint,
        Events::OnChangeClanWarPointParam(prevLevel, war.GetDeckLevel(), totalCubePoint, totalPrivateCDP));
}

// Each season has a gate of its own.
bool ClanWarRequests::ClanWarPointRank(bool isPrevSeason, ReplyCallback<ClanWarGroupRankResponse> done) {
    auto& gates = WebClient::Instance()->IntervalChecker;
    const Foundation::PathVariables season{isPrevSeason ? "True" : "False"};
    // When this returns false, `done` is not called.
    if (MyClan::IdOnRecord() < 1 || !gates.CanRequest(ClanWarPath::PointRank, season))
        return false;
    // The gate is kept by hand here, with the season as its key, so Ask gets none. It is updated
    // only once the question has been asked.
    Ask(ClanWarPath::PointRank, std::move(done), SeasonBody(isPrevSeason), {}, Gate::None);
    gates.Update(ClanWarPath::PointRank, season);
    return true;
}

// The ranking lags behind the battles; last season's is final.
void ClanWarRequests::OnClanWarPointRank(const ClanWarGroupRankResponse& reply) {
    // The one who asked hears of every reply, failed ones too; the event below is only for a
    // success.
    Answer(reply);
    if (!Succeeded(reply))
        return;
    // The list is a copy, so sorting leaves the reply's order alone. Its rows are shared with the
    // reply, however, and a point raised below shows there as well.
    auto rank = reply.Rank;
    const auto found = std::ranges::find(rank, MyClan::IdOnRecord(), &ClanWarClanRankModel::OidClan);
    const auto own = found != rank.end() ? *found : nullptr;
    const auto& known = War().PointInfo;
    // If the service says 900 where 950 is already known, the own row is raised to 950 and the
    // list sorted again, which puts it above a clan with 930. A higher value from the service
    // stands.
    if (!reply.IsPrevSeason && own != nullptr && known != nullptr && own->CombatPoint < known->CombatPoint) {
        own->CombatPoint = known->CombatPoint;
        Engine::StableSort(rank, std::greater(), &ClanWarClanRankModel::CombatPoint);
    }
    // A clan that is not in the ranking is reported with 0 points.
    Events::Send(EventAttributeType::OnClanWarPointRank,
                 Events::OnClanWarPointRankParam(rank, reply.IsPrevSeason, own ? own->CombatPoint : 0,
                                                 own ? own->PublicCDP : 0, reply.Tier));
}

void ClanWarRequests::ClanWarPublicCDPRank(bool isPrevSeason) {
    if (MyClan::IdOnRecord() >= 1)
        Send(ClanWarPath::PublicCDPRank, Gate::Lock, SeasonBody(isPrevSeason));
}

void ClanWarRequests::OnClanWarPublicCDPRank(const ClanWarGroupRankResponse& reply) {
    if (Succeeded(reply))
        Events::Send(EventAttributeType::OnClanWarPublicCDPRank,
                     Events::OnClanWarPublicCDPRankParam(reply.Rank, reply.IsPrevSeason, reply.Tier));
}

void ClanWarRequests::RequestClanWarPointInfo(Engine::Action<> requestCallback,
                                              Engine::Action<> getPointInfoCallback,
                                              Engine::Action<> failedCallback) {
    // Send comes last, so nothing goes out unless the other conditions hold. On any refusal
    // failedCallback is called at once and the stored callbacks stay untouched.
    if (!CanSend(ClanWarPath::PointInfo) ||
        !Holds(War().IsJoinCurrentSeason(), "[RequestClanWarPointInfo]e not join clanwar") ||
        !Holds(War().IsCurrentSeasonMember(), "[RequestClanWarPointInfo]e not join clanwar member") ||
        !Send(ClanWarPath::PointInfo, Gate::Interval))
        return failedCallback();
    _getPointInfoCallback = std::move(getPointInfoCallback);
    _pointInfoFailedCallback = std::move(failedCallback);
    requestCallback();
}

void ClanWarRequests::OnClanWarPointInfo(const ClanWarPointResponse& reply) {
    // Both are taken out before either is called, so a callback that asks again does not have its
    // new pair wiped.
    const auto done = std::exchange(_getPointInfoCallback, {});
    const auto failed = std::exchange(_pointInfoFailedCallback, {});
    if (!Succeeded(reply))
        return failed();
    // The points are stored and told first, so `done` finds the new values.
    ChangeClanWarPoint(reply.PublicCDP, 0, reply.PrivateCDP);
    done();
}

bool ClanWarRequests::MayLevelUp() {
    const MyClanWarInfo& war = War();
    return MyClan::IdOnRecord() >= 1 &&
           Holds(war.IsJoinCurrentSeason(), "[LevelUpMonster] no join current season.") &&
           Holds(war.IsCurrentSeasonMember(), "[LevelUpMonster] no join current season member.") &&
           Holds(war.Deck != nullptr, "[LevelUpMonster] deck info null.") &&
           Holds(war.MyInfo->ConsumeCDP < war.GetDeckPoint(), "[LevelUpMonster] not enough point");
}

void ClanWarRequests::LevelUpMonster(int monsterId, Engine::Action<> failedCallback) {
    // The callback is kept only when the question is out; otherwise it is called right away and an
    // earlier one stays in place.
    if (MayLevelUp() && Send(ClanWarPath::LevelUpMonster, Gate::Lock, {}, monsterId))
        _levelUpFailedCallback = std::move(failedCallback);
    else
        failedCallback();
}

void ClanWarRequests::OnLevelUpMonster(const std::shared_ptr<ClanWarMonsterLevelUpResponse>& reply) {
    const auto failed = std::exchange(_levelUpFailedCallback, {});
    MyClanWarInfo& war = War();
    // Without the player's own entry there is nowhere to book the points, so even a success from
    // the service ends as a failure here.
    if (!Succeeded(*reply) || war.MyInfo == nullptr)
        return failed();
    // The reply gives the total used so far, which replaces the old number instead of adding to
    // it.
    war.MyInfo->ConsumeCDP = reply->ConsumePoint;
    // A monster that is not in the list yet is added with the level from the reply.
    const auto card = std::ranges::find(war.Monsters, reply->MonsterId, &ClanWarMonsterModel::NumMonsterId);
    if (card != war.Monsters.end())
        (*card)->NumMonsterLevel = reply->MonsterLevel;
    else
        war.Monsters.push_back(std::make_shared<ClanWarMonsterModel>(reply->MonsterId, reply->MonsterLevel));
    Events::Send(EventAttributeType::OnClanWarMonsterLevelUp, Events::OnClanWarMonsterLevelUpParam(reply));
}

void ClanWarRequests::UpdateDeck(int slot, int monsterId) {
    if (!IsDeckFree())
        return;
    Debug::LogFormat("UpdateDeck : {}, {}", slot, monsterId);
    // Sent before anything is shown: if the question does not go out, the deck stays as it is.
    if (!Send(ClanWarPath::UpdateDeck, Gate::None,
              MessageData::Data("SlotIndex", slot, "MonsterId", monsterId)))
        return;
    // The change is made on a copy, because BeginDeckChange needs the old slots still in the deck
    // to keep them. A slot that had no entry gets one.
    auto slots = War().Deck->SlotData;
    slots[slot] = monsterId;
    BeginDeckChange(std::move(slots));
}

void ClanWarRequests::OnUpdateDeck(const DefaultResponseModel& reply) {
    EndDeckChange(Succeeded(reply), "DeckUpdateOK");
}

void ClanWarRequests::SwapDeck(int slot1, int slot2) {
    if (!IsDeckFree() || !War().IsJoinCurrentSeason() || !War().IsCurrentSeasonMember())
        return;
    auto slots = War().Deck->SlotData;
    // Tested before sending, so a pair of slots that cannot be swapped costs no request and
    // changes nothing.
    if (!Deck::CanSwap(slots, slot1, slot2))
        return Debug::LogFormat("SwapDeck slot error : {}/{}", slot1, slot2);
    if (!Send(ClanWarPath::SwapDeck, Gate::None, MessageData::Data("slot1", slot1, "slot2", slot2)))
        return;
    // Slots 1 and 3 with monsters 7 and 9 become 9 and 7; the service gets only the slot numbers.
    std::swap(slots[slot1], slots[slot2]);
    BeginDeckChange(std::move(slots));
}

void ClanWarRequests::OnSwapDeck(const DefaultResponseModel& reply) {
    EndDeckChange(Succeeded(reply), "ClanWarOnSwapDeck");
}

void ClanWarRequests::ResetAllMonster() {
    const MyClanWarInfo& war = War();
    const auto interval = Engine::TimeSpan::FromSeconds(
        Common::StaticInfo::StaticInfoManager::Instance().GetClanWar()->DeckResetIntervalSeconds);
    // A refusal leaves at most a log line and sends no event. The time test is inclusive: with an
    // interval of 3600 seconds, a deck reset at 10:00 may be reset again from 11:00 on.
    if (CanSend(ClanWarPath::ResetAllMonster) &&
        Holds(war.Deck != nullptr, "[ResetAllMonster] not set infos") &&
        Holds(war.IsJoinCurrentSeason(), "[ResetAllMonster] not join clanwar") &&
        Holds(war.IsCurrentSeasonMember(), "[ResetAllMonster] not join clanwar member") &&
        Holds(war.MyInfo->DeckResetTime + interval <= Engine::Clock::UtcNow(),
              "[ResetAllMonster] reset timer"))
        Send(ClanWarPath::ResetAllMonster, Gate::Lock);
}

void ClanWarRequests::OnResetAllMonster(const ClanWarDeckResetResponse& reply) {
    // A success without a deck counts as an error, since the deck below would be replaced by
    // nothing.
    if (const LobbyErrors error = ErrorOf(reply, reply.Deck != nullptr); error != LobbyErrors::Success)
        return Tell(EventAttributeType::OnClanWarDeckReset, error);
    MyClanWarInfo& war = War();
    war.Deck = reply.Deck;
    war.Monsters = reply.Monsters;
    // Goes through Present first; the next line then uses MyInfo directly.
    Present(war.MyInfo).DeckResetTime = reply.DeckResetTime;
    war.MyInfo->ConsumeCDP = 0;
    Tell(EventAttributeType::OnClanWarDeckReset, LobbyErrors::Success);
    // Comes after the reset has been told, so the level in its event is worked out with the new
    // deck already in place.
    ChangeClanWarPoint(reply.PublicCDP, 0, MyPrivateCDP());
}

void ClanWarRequests::RequestBattle() {
    // A war battle goes through the same queue as other matches, told apart by its type. Nothing
    // about the season or membership is tested here.
    MatchAPI::Enqueue(Common::Types::ArenaMatchType::ClanWarMatch);
}

}
