#include "foundation/shared/Utf16.h"
#include "practice/lobby/families/Families.h"
#include "staticdata/records/lobby/ClanInfo.h"

#include <ranges>

namespace Practice::Service {

using enum Lobby::LobbyErrors;

namespace {

constexpr int longestNotice = 200;
constexpr int bannerCount = 5;

void RequireLength(const std::string& text, int most) {
    Require(!text.empty(), TooShort);
    Require(std::ssize(Common::Utility::ToUtf16(text)) <= most, TooLong);
}

Lobby::GetLastNoticeModel LastNotice(Call& call) {
    const auto& notices = Clans::Own(call).Notices;
    return {.LastNotice = notices.empty() ? nullptr : Shared(notices.back())};
}

Lobby::GetNoticeListModel Notices(Call& call) {
    Lobby::GetNoticeListModel reply;
    for (const auto& notice : Clans::Own(call).Notices)
        reply.NoticeList.push_back(Shared(notice));
    Require(!reply.NoticeList.empty(), NotFound);
    return reply;
}

Lobby::CreateNoticeModel CreateNotice(Call& call) {
    Clan& clan = Clans::Led(call);
    RequireLength(call.Body.Message, longestNotice);
    clan.Notices.push_back({clan.Id(), call.World.NewClanId(), call.Body.Message, call.Me.Pid, call.Now});
    return {.OidNotice = clan.Notices.back().OidNotice};
}

Lobby::DeleteNoticeModel DeleteNotice(Call& call) {
    const auto isNamed = [&](const auto& notice) { return notice.OidNotice == call.Body.OidNotice; };
    Require(std::erase_if(Clans::Led(call).Notices, isNamed) > 0, NotFound);
    return {};
}

Lobby::GetBannersResponseModel Banners(Call& call) {
    Lobby::GetBannersResponseModel reply;
    for (const ClanAd& ad : call.World.ClanAds | std::views::take(bannerCount)) {
        const auto& clan = Clans::Named(call, ad.ClanId).Settings;
        reply.Banners.push_back(
            Shared<Lobby::ClanAdBannerModel>({ad.Id, ad.Created, clan.Location, clan.ClanName, ad.Title}));
    }
    return reply;
}

Lobby::GetPageResponseModel Page(Call& call) {
    const int64_t page = call.Body.PageIndex, size = call.Data.GetClanAdSystemInfo()->PageItemCount;
    const int64_t all = std::ssize(call.World.ClanAds);
    Require(page >= 0, InvalidBounds);
    Lobby::GetPageResponseModel reply{.TotalPageNumber = int((all + size - 1) / size)};
    for (int64_t place = page * size; place < std::min((page + 1) * size, all); ++place) {
        const ClanAd& ad = call.World.ClanAds[place];
        const auto& clan = Clans::Named(call, ad.ClanId).Settings;
        reply.Items.push_back(Shared<Lobby::ClanAdPageItemModel>(
            {ad.Id, clan.Location, clan.ClanName, clan.TrophyPoint, ad.Title, ad.Created}));
    }
    return reply;
}

auto NamedAd(Call& call) {
    const auto ad = std::ranges::find(call.World.ClanAds, call.Body.OidAd, &ClanAd::Id);
    Require(ad != call.World.ClanAds.end(), NotFound);
    return ad;
}

Lobby::GetDetailResponseModel Detail(Call& call) {
    const auto ad = NamedAd(call);
    const Clan& clan = Clans::Named(call, ad->ClanId);
    const Lobby::ClanModel its = clan.Model();
    return {.ClanInfo = Shared<Lobby::ClanInfo>(
                {its.OidClan, its.ClanName, its.BadgeIndex, its.Location, its.PublicType, its.AutoAccept,
                 its.RequireElo, its.MemberCount, its.TrophyPoint, clan.WarTier > 0 ? clan.WarTier : -1}),
            .Title = ad->Title,
            .Desc = ad->Text};
}

Lobby::SetAdResponseModel SetAd(Call& call) {
    const auto rules = call.Data.GetClanAdSystemInfo();
    const Clan& clan = Clans::Own(call);
    RequireLength(call.Body.Title, rules->TitleLimit);
    RequireLength(call.Body.Desc, rules->DescLimit);
    call.Pay(0, rules->DefaultNeedJewel);
    auto& ads = call.World.ClanAds;
    ads.insert(ads.begin(), {call.World.NewClanId(), clan.Id(), call.Body.Title, call.Body.Desc, call.Now});
    return {.OidAd = ads.front().Id};
}

Lobby::DeleteAdResponseModel DeleteAd(Call& call) {
    const auto ad = NamedAd(call);
    Require(ad->ClanId == Clans::Led(call).Id(), NeedPermission);
    call.World.ClanAds.erase(ad);
    return {.OidAd = call.Body.OidAd};
}

}

Routes ClanBoards::Paths() {
    return {
        Serve<&LastNotice>(RestfulAPI::Clan::GetLastNotice),
        Serve<&Notices>(RestfulAPI::Clan::GetNoticeList),
        Serve<&CreateNotice>(RestfulAPI::Clan::CreateNotice),
        Serve<&DeleteNotice>(RestfulAPI::Clan::DeleteNotice),
        Serve<&Banners>(RestfulAPI::ClanAd::GetBanners),
        Serve<&Page>(RestfulAPI::ClanAd::GetPage),
        Serve<&Detail>(RestfulAPI::ClanAd::GetDetail),
        Serve<&SetAd>(RestfulAPI::ClanAd::SetAd),
        Serve<&DeleteAd>(RestfulAPI::ClanAd::DeleteAd),
    };
}

}
