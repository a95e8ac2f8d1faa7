/*
 * Sends the requests of the clan advertisement board and refuses on the spot those that cannot
 * succeed. Reading the board and setting an advertisement first pass MayAsk, which answers the
 * caller itself when it says no; SetAd then checks the advertisement with FaultOfAd. What passes
 * goes to Ask, and the reply handlers return it through Answer. Banners are also sent out as an
 * event.
 */
#include "online/requests/clan/ClanAdAPI.h"

#include "engine/base/WrittenText.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/ClanEvents.h"
#include "online/requests/clan/MyClan.h"
#include "online/service/models/AccountModels.h"
#include "online/service/models/PlayerModels.h"
#include "staticdata/records/lobby/ClanInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace Social {

using namespace Lobby;
namespace ClanAdPath = RestfulAPI::ClanAd;

const HttpMessageHandlers& ClanAdAPI::GetHttpMessageHandlers() const {
    static const HttpMessageHandlers handlers = {
        HttpMessage<&ClanAdAPI::OnGetBanners>(ClanAdPath::GetBanners),
        HttpMessage<&ClanAdAPI::OnGetPage>(ClanAdPath::GetPage),
        HttpMessage<&ClanAdAPI::OnGetDetail>(ClanAdPath::GetDetail),
        HttpMessage<&ClanAdAPI::OnSetAd>(ClanAdPath::SetAd),
        HttpMessage<&ClanAdAPI::OnDeleteAd>(ClanAdPath::DeleteAd),
    };
    return handlers;
}

// Takes `done` by reference, so that on true the caller still has it to move into Ask. A best Elo
// of 169 is refused with NotEnoughELOPoint, and 170 passes.
template <class Model>
bool ClanAdAPI::MayAsk(const char* path, const ReplyCallback<Model>& done) {
    // Asked before the Elo, so a path that cannot send now gets the quiet ClientFail and not an
    // error to show.
    if (!CanSend(path))
        RefuseAsClientFail(done);
    else if (Me().BestElo() < CLAN_OPEN_ELO_POINT)
        Refuse(done, LobbyErrors::NotEnoughELOPoint);
    else
        return true;
    return false;
}

void ClanAdAPI::GetBanners(ReplyCallback<GetBannersResponseModel> doneCallback) {
    if (MayAsk(ClanAdPath::GetBanners, doneCallback))
        Ask(ClanAdPath::GetBanners, std::move(doneCallback));
}

void ClanAdAPI::OnGetBanners(const GetBannersResponseModel& reply) {
    // The caller hears failures too, so this stands before the check; the event goes out only on
    // success.
    Answer(reply);
    if (!Succeeded(reply))
        return;
    Events::OnGetClanAdBannersParam param;
    param.Banners = reply.Banners;
    // `param` ends with this function, so a listener must copy what it wants to keep.
    Events::Send(Events::EventAttributeType::OnGetClanAdBanners, &param);
}

void ClanAdAPI::GetPage(int pageIndex, ReplyCallback<GetPageResponseModel> doneCallback) {
    if (MayAsk(ClanAdPath::GetPage, doneCallback))
        Ask(ClanAdPath::GetPage, std::move(doneCallback), MessageData::Data("pageIndex", pageIndex));
}

void ClanAdAPI::OnGetPage(const GetPageResponseModel& reply) {
    Answer(reply);
}

void ClanAdAPI::GetDetail(int64_t oidAd, ReplyCallback<GetDetailResponseModel> doneCallback) {
    // An id of zero or less belongs to no request and is answered as ClientFail. The empty braces
    // below leave the optional id unset, only to reach the gate, which is Wait here and not the
    // default Lock.
    if (oidAd <= 0)
        RefuseAsClientFail(doneCallback);
    else if (MayAsk(ClanAdPath::GetDetail, doneCallback))
        Ask(ClanAdPath::GetDetail, std::move(doneCallback), MessageData::Data("oidAd", oidAd), {},
            Gate::Wait);
}

void ClanAdAPI::OnGetDetail(const GetDetailResponseModel& reply) {
    Answer(reply);
}

// Returns the first fault in this order: jewels, blank text, length, clan. Somebody short of
// jewels who also left the title blank hears only NotEnoughJewel.
LobbyErrors ClanAdAPI::FaultOfAd(const std::string& title, const std::string& desc) {
    const auto rules = Common::StaticInfo::StaticInfoManager::Instance().GetClanAdSystemInfo();
    const auto& numbers = Me().NumericPlayerInfo();
    // Having exactly the needed jewels is enough. Missing player numbers count as too few.
    if (numbers == nullptr || numbers->Jewel < rules->DefaultNeedJewel)
        return LobbyErrors::NotEnoughJewel;
    if (Engine::WrittenText::IsBlank(title) || Engine::WrittenText::IsBlank(desc))
        return LobbyErrors::NotDone;
    // The limits themselves are allowed, and LengthOf counts UTF-16 units: with a limit of 10,
    // nine plain letters and one emoji of two units make 11, which is too long.
    if (LengthOf(title) > rules->TitleLimit || LengthOf(desc) > rules->DescLimit)
        return LobbyErrors::TooLong;
    return MyClan::Id() == 0 ? LobbyErrors::InvalidRequest : LobbyErrors::Success;
}

void ClanAdAPI::SetAd(const std::string& title, const std::string& desc,
                      ReplyCallback<SetAdResponseModel> doneCallback) {
    // MayAsk has already answered the caller, so answering here would call it twice.
    if (!MayAsk(ClanAdPath::SetAd, doneCallback))
        return;
    if (const LobbyErrors fault = FaultOfAd(title, desc); fault != LobbyErrors::Success)
        return Refuse(doneCallback, fault);
    Ask(ClanAdPath::SetAd, std::move(doneCallback),
        MessageData::Data("oidClan", MyClan::Id(), "title", title, "desc", desc));
}

void ClanAdAPI::OnSetAd(const SetAdResponseModel& reply) {
    Answer(reply);
}

// Skips MayAsk, so the Elo does not matter for deleting. If the request cannot go out, Ask itself
// answers with ClientFail.
void ClanAdAPI::DeleteAd(int64_t oidAd, ReplyCallback<DeleteAdResponseModel> doneCallback) {
    Ask(ClanAdPath::DeleteAd, std::move(doneCallback), MessageData::Data("oidAd", oidAd));
}

void ClanAdAPI::OnDeleteAd(const DeleteAdResponseModel& reply) {
    Answer(reply);
}

}
