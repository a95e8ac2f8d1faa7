/*
 * Shows how the previous season ended, then leads on to the news of the league. OfferOnce opens
 * the popup unseen and OnShow asks for the ranking; the answer goes through Gains::Greet to
 * ShowResult, which reveals and fills it. _isShowSeaonEndResult parts the unseen wait from the
 * visible stage, and the refusal callback, the event handler and Close all depend on it.
 */
#include "lobby/social/war/ranks/ClanWarSeasonEndResult.h"

#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/events/lobby/ClanWarEvents.h"
#include "lobby/social/war/ClanWarRules.h"
#include "lobby/social/war/guide/ClanWarNextSeasonLeagueInfo.h"
#include "lobby/social/war/ranks/ClanWarBattleRankList.h"
#include "lobby/social/war/ranks/ClanWarBattleRankListAni.h"
#include "lobby/social/war/ranks/ClanWarSeasonEndResultClanTrophy.h"
#include "lobby/social/war/ranks/ClanWarSeasonEndResultMyReward.h"
#include "lobby/social/war/ranks/WarRanking.h"
#include "online/player/MyClanWarInfo.h"
#include "online/requests/Gains.h"
#include "online/requests/clan/MyClan.h"
#include "online/service/models/ClanWarModels.h"
#include "ui/Widgets.h"
#include "ui/popups/OpenPopups.h"
#include "ui/widgets/Reveal.h"

DESCRIBE_COMPONENT(Social::ClanWarSeasonEndResult, (UI2::PagePopup),
                   (_rankList, _title, _mark, _clanTrophy, _myReward), ())

namespace Social {

using Lobby::MyClanWarInfo;
using UI2::SetLabel;
using UI2::Show;

void ClanWarSeasonEndResult::OfferOnce() {
    if (MyClanWarInfo::Instance().IsShowClanWarResult() && !IsOpen())
        Instance()->OnShow();
}

void ClanWarSeasonEndResult::NoteAsOffered() {
    Engine::SettingsStore::Shared().Set(MyClanWarInfo::LastRewardSeasonIdKey,
                                        MyClanWarInfo::Instance().LastRewardSeasonId);
}

const Events::EventHandlers& ClanWarSeasonEndResult::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&ClanWarSeasonEndResult::OnClanWarPointRank>(
            Events::EventAttributeType::OnClanWarPointRank),
    };
    return handlers;
}

void ClanWarSeasonEndResult::Created() {
    WithEvents::Created();
    UI2::Reveal(Owner(), false);
    UI2::OpenPopups::Remove(&Owner()); // the back key and the tabs belong to what the player sees
}

void ClanWarSeasonEndResult::OnShow() {
    // A refusal closes the popup only while it is still unseen; a result already on screen stays.
    const auto closeIfRefused = [this](const Lobby::ClanWarGroupRankResponse& reply) {
        if (reply.ErrorCode != Lobby::LobbyErrors::Success && !_isShowSeaonEndResult)
            Close();
    };
    StartRoutine(WarRanking::AskForClans(true, {this, closeIfRefused}));
}

void ClanWarSeasonEndResult::OnClanWarPointRank(const Events::OnClanWarPointRankParam& ranking) {
    if (ranking.IsPrevSeason)
        Lobby::Gains::Greet([popup = Engine::Ref(this), ranking] {
            if (popup && !popup->_isShowSeaonEndResult)
                popup->ShowResult(ranking);
        });
}

void ClanWarSeasonEndResult::ShowResult(const Events::OnClanWarPointRankParam& ranking) {
    using Clan = Lobby::ClanWarClanRankModel;
    // Noted before the total is checked, so a season without any points is also marked as offered.
    NoteAsOffered();
    // The flag is still false here, so Close ends the popup without opening the league news.
    if (WarRanking::Total(ranking.Rank, &Clan::PublicCDP) <= 0)
        return Close();
    _isShowSeaonEndResult = true;
    _currentTier = ranking.Tier;
    UI2::Reveal(Owner(), true);
    UI2::OpenPopups::Add(&Owner());
    _mark->SetSprite(ClanWarRules::MarkOf(_currentTier));
    SetLabel(_title, ClanWarRules::NameOf(_currentTier));

    const auto own = std::ranges::find(ranking.Rank, MyClan::Id(), &Clan::OidClan);
    Show(_clanTrophy, own != ranking.Rank.end());
    if (own != ranking.Rank.end()) {
        _clanTrophy->OnSetData((*own)->TrophyPoint, (*own)->LastTrophyPoint);
        // The distance from the beginning counts from 0 and RewardOf is given a place from 1: the
        // own clan at index 2 asks for the reward of place 3.
        _myReward->OnSetData(ClanWarRules::RewardOf(_currentTier, int(own - ranking.Rank.begin()) + 1).get());
    }
    Get<ClanWarBattleRankListAni>()->OnShowAni(_rankList->OnSetData(ranking.Rank, _currentTier));
}

void ClanWarSeasonEndResult::Close() {
    // Both members are copied before the base class closes the popup, so nothing after that call
    // has to read them.
    const bool wasSeen = _isShowSeaonEndResult;
    const int tier = _currentTier;
    PagePopup::Close();
    if (wasSeen)
        ClanWarNextSeasonLeagueInfo::Instance()->OnShow(tier);
}

}
