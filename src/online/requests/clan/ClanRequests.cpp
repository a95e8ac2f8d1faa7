/*
 * Asks the lobby service about clans and turns its replies into events for the screens. Each
 * request goes out under a path, and the handler table leads the reply on that path back to the
 * method that answers it. The searches end in one shared event, whatever they asked. Information
 * about the player's own clan is stored through MyClan, and that same step connects the clan chat,
 * so founding a clan only records its id and then asks for the rest. A card request leaves its
 * refusal callback in _cardRefused, which is emptied when a card is shown or refused.
 */
#include "online/requests/clan/ClanRequests.h"

#include "engine/reflect/Describe.h"
#include "foundation/core/Debug.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/ClanEvents.h"
#include "foundation/shared/JsonText.h"
#include "foundation/util/NumberObfuscator.h"
#include "foundation/util/WordChecker.h"
#include "online/requests/Belongings.h"
#include "online/requests/chat/ParleyChatManager.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/requests/clan/ClanWarRequests.h"
#include "online/requests/clan/MyClan.h"
#include "online/requests/clan/ShowNetworkError.h"
#include "online/service/models/AccountModels.h"
#include "online/service/models/PlayerModels.h"
#include "online/service/web/WebClient.h"
#include "staticdata/records/lobby/ClanInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace Social {

using namespace Lobby;
namespace ClanPath = RestfulAPI::Clan;
using Events::EventAttributeType;
using Foundation::WordChecker;
using Outcome = Events::OnCreateOrUpdateClanParam::ErrorType;

namespace {

// The two upper limits stop a search before it is sent: 50 characters pass, 51 do not. The lower
// one only decides whether a keyword is also tried as a tag.
constexpr int longestKeyword = 50;
constexpr int longestLocation = 5;
constexpr int shortestTag = 4;

auto Rules() {
    return Common::StaticInfo::StaticInfoManager::Instance().GetClanInfo();
}

// 0 for what is no tag.
int ClanOfTag(const std::string& tag) try {
    // An Engine::Error from the decoder ends as 0, just like an empty tag, so callers need only
    // test for a number above 0.
    return tag.empty() ? 0 : static_cast<int>(Foundation::NumberObfuscator::DeobfuscateInt(tag));
} catch (const Engine::Error&) {
    return 0;
}

// None when it may not be used.
std::optional<std::string> Filtered(const std::string& description, bool isReplace) {
    std::string filtered;
    const auto result = ClanHandler::Instance()->wordChecker->CheckWord(description, 0, Rules()->DescLength,
                                                                        isReplace, filtered);
    if (result != WordChecker::CheckResult::Success)
        return std::nullopt;
    // With isReplace the checker's rewritten text comes back, otherwise the caller's own text
    // unchanged. CreateClan uses the first and UpdateClanInfo the second.
    return isReplace ? filtered : description;
}

// What UpdateClanInfo has sent. The form may open again before the clan's new state has come, and saves all
// that it shows.
void TakeSettings(const MessageData& sent, ClanModel& clan) {
    // A field that was not sent leaves its setting alone: after an update with only autoAccept and
    // badgeIndex, the other four stay as they were. The names must match those UpdateClanInfo puts
    // in its body.
    const auto take = [&](const char* field, auto& setting) {
        if (const auto value = sent.Get(field))
            Common::Utility::ReadJson(value->Json(), Engine::TypeOf<std::decay_t<decltype(setting)>>(),
                                      &setting);
    };
    take("badgeIndex", clan.BadgeIndex);
    take("description", clan.Descr);
    take("requireELO", clan.RequireElo);
    take("publicType", clan.PublicType);
    take("location", clan.Location);
    take("autoAccept", clan.AutoAccept);
}

void TellOutcome(EventAttributeType event, Outcome outcome) {
    Events::OnCreateOrUpdateClanParam param;
    param.ErrorCode = outcome;
    Events::Send(event, &param);
}

// The error code travels with the list, so the screens hear of a failed search through the same
// event.
void Show(const DefaultResponseModel& reply, std::vector<std::shared_ptr<ClanModel>> clans) {
    Events::OnSearchClanParam param;
    param.ErrorCode = reply.ErrorCode;
    param.ClanList = std::move(clans);
    Events::Send(EventAttributeType::OnSearchClan, &param);
}

}

const HttpMessageHandlers& ClanRequests::GetHttpMessageHandlers() const {
    // Built on the first call and shared from then on. A path that is sent from this class needs
    // its row here, with the method that takes that reply's type.
    static const HttpMessageHandlers handlers = {
        HttpMessage<&ClanRequests::OnSearchClan>(ClanPath::Search),
        HttpMessage<&ClanRequests::OnSimpleInfo>(ClanPath::SimpleInfo),
        HttpMessage<&ClanRequests::OnRecommandClan>(ClanPath::RecommandClan),
        HttpMessage<&ClanRequests::OnClanAllList>(ClanPath::AllList),
        HttpMessage<&ClanRequests::OnTrophyRankList>(ClanPath::TrophyRankList),
        HttpMessage<&ClanRequests::OnClanInfo>(ClanPath::ClanInfo),
        HttpMessage<&ClanRequests::OnMyClanInfo>(ClanPath::MyClanInfo),
        HttpMessage<&ClanRequests::OnCreateClan>(ClanPath::CreateClan),
        HttpMessage<&ClanRequests::OnUpdateClan>(ClanPath::UpdateClan),
        HttpMessage<&ClanRequests::OnGetParleyChatInfo>(RestfulAPI::ParleyChat::GetParleyChatInfo),
    };
    return handlers;
}

bool ClanRequests::SearchClan(const std::string& keyword, const std::string& location, int trophyPoint,
                              bool hasEmptySpace, PublicType publicType, bool isJoinableClan) {
    // Either of the two is enough for a search; only when both are missing is it refused here.
    if (keyword.empty() && location.empty()) {
        Debug::LogError("keyword, location is empty");
        return false;
    }
    if (LengthOf(keyword) > longestKeyword || LengthOf(location) > longestLocation) {
        Debug::Log(LengthOf(keyword) > longestKeyword ? "keyword is too long" : "location is too long");
        return false;
    }
    // The player's own rating goes along only when clans they can join are wanted; otherwise 0 is
    // sent.
    auto body = MessageData::Data("location", location, "myEloPoint", isJoinableClan ? Me().Elo() : 0,
                                  "hasEmptySpace", hasEmptySpace, "publicType", publicType, "trophyPoint",
                                  trophyPoint, "keyword", keyword);
    // A keyword may be a name or a tag. From 4 characters on it is also decoded, and a result
    // above 0 is added as oidClan while the keyword itself stays in the body.
    if (const int oidClan = LengthOf(keyword) >= shortestTag ? ClanOfTag(keyword) : 0; oidClan > 0)
        body.Add("oidClan", oidClan);
    return Send(ClanPath::Search, Gate::None, std::move(body)) != 0;
}

void ClanRequests::OnSearchClan(const SearchClanModel& reply) {
    Check("OnSearchClan", reply);
    Show(reply, reply.ClanList);
}

void ClanRequests::SearchClanTag(const std::string& tag) {
    // Text that does not decode to a number above 0 sends no question, so no OnSearchClan follows.
    if (const int oidClan = ClanOfTag(tag); oidClan > 0)
        Send(ClanPath::SimpleInfo, Gate::None, {}, oidClan);
}

void ClanRequests::OnSimpleInfo(const SimpleInfoModel& reply) {
    // The single clan is wrapped in a list so that it can take the way of every other search. A
    // failed or empty reply gives an empty list with the reply's code.
    std::vector<std::shared_ptr<ClanModel>> found;
    if (Check("OnSimpleInfo", reply) && reply.Model != nullptr)
        found.push_back(reply.Model);
    Show(reply, std::move(found));
}

bool ClanRequests::RecommandClanList() {
    return Send(ClanPath::RecommandClan, Gate::Interval) != 0;
}

void ClanRequests::OnRecommandClan(const SearchClanModel& reply) {
    Check("OnRecommandClan", reply);
    Show(reply, reply.ClanList);
}

bool ClanRequests::ClanAllList() {
    return Send(ClanPath::AllList, Gate::Interval) != 0;
}

void ClanRequests::OnClanAllList(const SearchClanModel& reply) {
    // Only a successful list resets the interval of this path; a failed one leaves it running.
    if (Check("OnClanAllList", reply))
        WebClient::Instance()->IntervalChecker.Reset(ClanPath::AllList);
    Show(reply, reply.ClanList);
}

bool ClanRequests::ClanTrophyRankList() {
    return Send(ClanPath::TrophyRankList, Gate::Interval) != 0;
}

void ClanRequests::OnTrophyRankList(const ClanTrophyRankListResponse& reply) {
    Events::OnClanTrophyRankListParam ranking;
    ranking.ErrorCode = reply.ErrorCode;
    ranking.Rank = reply.Rank;
    Events::Send(EventAttributeType::OnClanTrophyRankList, &ranking);
}

void ClanRequests::RequestClanInfo(int oidClan, Engine::Action<> refused) {
    // Stored before the branches, because the last of them shows the card at once and ShowCard
    // empties the callback again.
    _cardRefused = std::move(refused);
    // With clan 12 stored and fresh, asking for 12 shows the stored copy and asking for 15 goes to
    // the service. While nothing is stored, even the player's own clan is asked for by its id.
    if (Me().MyClanInfo == nullptr || oidClan != MyClan::Id())
        Send(ClanPath::ClanInfo, Gate::None, {}, oidClan);
    else if (Me().IsClanInfoDirty)
        RequestMyClanInfo();
    else
        ShowCard(Me().MyClanInfo);
}

void ClanRequests::RequestMyClanInfo() {
    Send(ClanPath::MyClanInfo, Gate::None);
}

bool ClanRequests::IsWhole(ClanInfoModel& reply) {
    // The verdict is written back into the reply, so that a success without Info becomes an error
    // and the callers can go by ErrorCode alone.
    reply.ErrorCode = ErrorOf(reply, reply.Info != nullptr);
    if (!Succeeded(reply))
        Debug::LogFormat("[OnClanInfo Result] ErrorCode : {}", CodeOf(reply));
    return Succeeded(reply);
}

void ClanRequests::ShowCard(const std::shared_ptr<ClanInfoModel>& clan) {
    // Emptied before the event goes out, so that a listener who opens another card keeps the
    // callback it sets.
    _cardRefused = {};
    Events::OnClanInfoParam param;
    param.ClanInfo = clan;
    Events::Send(EventAttributeType::OnClanInfo, &param);
}

void ClanRequests::RefuseCard(LobbyErrors code) {
    ShowErrorBox(code == LobbyErrors::NotFound ? "UI.Social.Search.NotFound" : NetworkErrorKey);
    // Taken out before it is called, for the callback may itself ask for a card and store a new
    // one.
    std::exchange(_cardRefused, {})();
}

void ClanRequests::OnClanInfo(const std::shared_ptr<ClanInfoModel>& reply) {
    if (!IsWhole(*reply))
        return RefuseCard(reply->ErrorCode);
    // The player's own clan can arrive this way when it was asked for by id before its information
    // was held. It is then stored and the chat connected, without announcing a join.
    if (MyClan::IdOnRecord() > 0 && reply->Info->OidClan == MyClan::IdOnRecord()) {
        MyClan::Take(reply);
        ClanHandler::Instance()->ConnectParleyChat(false);
    }
    ShowCard(reply);
}

void ClanRequests::OnMyClanInfo(const std::shared_ptr<ClanInfoModel>& reply) {
    if (!IsWhole(*reply)) {
        if (reply->ErrorCode == LobbyErrors::NeedJoinClan && MyClan::Id() != 0) {
            // Nobody is told of a refused card here, and no error box opens: the whole answer is
            // left to ForgetAndTell.
            _cardRefused = {};
            return MyClan::ForgetAndTell(); // the chat was away when it told of the kick
        }
        if (_cardRefused && Me().MyClanInfo != nullptr) // who has none merely asked whether they were let in
            RefuseCard(reply->ErrorCode);
        return;
    }
    // Read before Take changes what is held. It decides both whether the question is forgotten and
    // whether the war is asked for.
    const bool wasKnown = Me().MyClanInfo != nullptr;
    if (!wasKnown)
        WebClient::Instance()->ForgetQuestion(
            ClanPath::MyClanInfo); // others may still say that the player has no clan
    // The result becomes the joinClan of the chat connection, so a mere refresh is not announced
    // as a join.
    const bool isOther = MyClan::Take(reply);

    std::vector<std::string> friends;
    for (const auto& member : reply->Members)
        friends.push_back(std::to_string(member->OidAccount));
    ClanHandler::Instance()->ConnectParleyChat(isOther, std::move(friends));
    ShowCard(reply);
    if (MyClan::IsNews(reply->Info->OidClan)) // until the social screen has told the player
        Events::Send(EventAttributeType::OnJoinedClan, Events::LobbyErrorParam());
    // Only the first information asks for the war. OnClanWarInfo can itself ask for the clan
    // again, and without this condition the two could keep calling each other.
    if (!wasKnown)
        ClanHandler::Instance()->War().RequestClanWarInfo();
}

void ClanRequests::CreateClan(const std::string& name, int badgeIndex, const std::string& location,
                              const std::string& description, int requireELO, PublicType publicType,
                              bool isAutoAccept) {
    // Comes before the word checks, so while the request may not go out there is neither a check
    // nor an outcome event.
    if (!CanSend(ClanPath::CreateClan))
        return;
    if (ClanHandler::Instance()->wordChecker->CheckWord(name) != WordChecker::CheckResult::Success)
        return TellOutcome(EventAttributeType::OnCreateClan, Outcome::InvalidName);
    // The name must pass as it stands, while the description is sent in the checker's rewritten
    // form.
    const auto filtered = Filtered(description, true);
    if (!filtered)
        return TellOutcome(EventAttributeType::OnCreateClan, Outcome::InvalidDesc);
    Send(ClanPath::CreateClan, Gate::Lock,
         MessageData::Data("name", name, "badgeIndex", badgeIndex, "location", location, "description",
                           *filtered, "requireELO", requireELO, "publicType", publicType, "autoAccept",
                           isAutoAccept));
}

void ClanRequests::OnCreateClan(const CreateClanModel& reply) {
    Debug::LogFormat("[OnCreateClan Result] ErrorCode : {}", CodeOf(reply));
    if (reply.ErrorCode == LobbyErrors::AlreadyJoinClan) // a leader was quicker
        RequestMyClanInfo();
    // A success without a clan id counts as a failure, too. Apart from NotEnoughGold, every
    // failure reaches the form as InvalidName.
    if (const LobbyErrors error = ErrorOf(reply, reply.MyClanOid > 0); error != LobbyErrors::Success)
        return TellOutcome(EventAttributeType::OnCreateClan, error == LobbyErrors::NotEnoughGold
                                                                 ? Outcome::NotEnoughGold
                                                                 : Outcome::InvalidName);
    // The id goes on record first, so that the information asked for below meets a player who has
    // this clan.
    MyClan::Join(reply.MyClanOid);
    // The fee comes from the static rules, not from the reply: a cost of 1000 adds -1000.
    Belongings::AddGold(-Rules()->CreateGoldCost);
    RequestMyClanInfo();
    Me().Progresses.Apply(reply.ProgressChanges);
    // Told last, when id, gold and progress are up to date. The clan's full information is still
    // on its way.
    TellOutcome(EventAttributeType::OnCreateClan, Outcome::Success);
}

void ClanRequests::UpdateClanInfo(int badgeIndex, const std::optional<std::string>& desc, int requireELO,
                                  PublicType publicType, const std::string& location, bool isAutoAccept) {
    if (!MyClan::AmILeader())
        return;
    if (desc && !Filtered(*desc, false))
        return TellOutcome(EventAttributeType::OnUpdateClan, Outcome::InvalidDesc);
    // The body holds only what is to change. autoAccept has no value that means unchanged, so it
    // is always sent.
    auto body = MessageData::Data("autoAccept", isAutoAccept);
    if (badgeIndex >= 0)
        body.Add("badgeIndex", badgeIndex);
    if (desc)
        body.Add("description", *desc);
    if (requireELO >= 0)
        body.Add("requireELO", requireELO);
    if (publicType != PublicType::Unknown)
        body.Add("publicType", publicType);
    // A code that is not among the known regions is left out, and the other fields still go.
    if (!location.empty() &&
        std::ranges::count(Rules()->RegionInfos, location, &Common::StaticData::RegionInfo::Code) > 0)
        body.Add("location", location);
    Send(ClanPath::UpdateClan, Gate::Wait, std::move(body));
}

void ClanRequests::OnUpdateClan(const DefaultResponseModel& reply) {
    Debug::LogFormat("[OnUpdateClan Result] ErrorCode : {}", CodeOf(reply));
    if (!Succeeded(reply))
        return ShowNetworkError();
    // The player may have lost the clan while the question was out, so the stored copy is touched
    // only while there is one.
    if (MyClan::Id() != 0)
        TakeSettings(WebClient::Instance()->Answered().Fields, *Me().MyClanInfo->Info);
    ParleyChatManager::SendUpdateInfo();
    // The patched copy serves the form, but the next card of the own clan will be asked for anew.
    Me().IsClanInfoDirty = true;
    TellOutcome(EventAttributeType::OnUpdateClan, Outcome::Success);
}

void ClanRequests::GetParleyChatInfo(ReplyCallback<GetParleyChatInfoModel> doneCallback) {
    // The callback waits until OnGetParleyChatInfo hands the reply to Answer, whether it succeeded
    // or not.
    Ask(RestfulAPI::ParleyChat::GetParleyChatInfo, std::move(doneCallback), {}, {}, Gate::None);
}

void ClanRequests::OnGetParleyChatInfo(const GetParleyChatInfoModel& reply) {
    Answer(reply);
}

}
