/*
 * Fills the slots of the shared Openers with functions that open popups, so that the code raising
 * a reward or a reply need not know the popup classes. Card choice and mail are handed to Gains,
 * while rankings and league results open at once. LobbyManager calls this in Created, and a second
 * call merely replaces the functions.
 */
#include "lobby/shell/FillOpeners.h"

#include "collection/rewards/ExpeditionRewardPopup.h"
#include "collection/rewards/choice/ProductCardSelectPopup.h"
#include "lobby/mail/MessageBoxPopup.h"
#include "lobby/ranking/RankingPopup.h"
#include "lobby/ranking/info/GroupLeagueResultPopup.h"
#include "online/requests/Gains.h"
#include "online/requests/Openers.h"
#include "online/service/models/DeckModels.h"
#include "online/service/web/WebClient.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace UI2::Lobby {

using ::Common::StaticInfo::StaticInfoManager;
using ::Common::Types::MonsterGrade;

void FillOpeners() {
    ::Lobby::Openers& openers = ::Lobby::Openers::Instance();

    // Rewards and cards
    openers.Rewards.Open = [](const auto& rewards, const auto& cards, bool isBonus) {
        // Capturing by value copies the lists, so the function does not depend on the caller's
        // references.
        ExpeditionRewardPopup::Open([=](auto& popup) { popup.OnShow(rewards, cards, isBonus); });
    };
    openers.Cards.Open = [](const auto& cards) {
        const auto isKnown = [](const auto& card) {
            return StaticInfoManager::Instance().GetCardGrade(card->Id) != MonsterGrade::Unknown;
        };
        // One known card is enough, and then the whole list is passed on, unknown cards included.
        // An empty list opens nothing.
        if (std::ranges::any_of(cards, isKnown)) // those of newer content have nothing to show
            ExpeditionRewardPopup::Open([=](auto& popup) { popup.OnShowPellixs(cards); });
    };
    openers.CardSelect.Open = [](int rewardId) {
        ::Lobby::Gains::Show([rewardId, visit = ::Lobby::WebClient::Instance()->Visit()] {
            // The visit is noted when the choice is queued and compared when its turn comes: noted
            // in visit 3 and reached in visit 4, it is dropped.
            if (visit == ::Lobby::WebClient::Instance()->Visit()) // else the entry has brought it anew
                ProductCardSelectPopup::Instance()->OnShow(rewardId);
        });
    };

    // Mail
    openers.Mail.Open = [](int tab) {
        ::Lobby::Gains::GreetWithScreen([tab] { Mailbox::MessageBoxPopup::Instance()->OnShow(tab); });
    };

    // Leagues
    openers.Ranking.Open = [](int tab) { Ranking::RankingPopup::Instance()->Show(tab); };
    openers.LeagueResult.Open = [](int tier, const auto& players, int64_t myPid, int nextTier) {
        Ranking::GroupLeagueResultPopup::Instance()->OnShow(tier, players, myPid, nextTier);
    };
}

}
