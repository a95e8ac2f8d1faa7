/*
 * Presents the player's current rating as either a new tier or a new league. OnShow reads the
 * rating itself, so MyInfo has to be up to date before the call. One flag, isInLeague, picks the
 * title, the button and the text; only a tier gets a list of unlocked cards. The two button
 * handlers close this popup and lead on to the road or to the ranking.
 */
#include "lobby/eloroad/notices/BestEloUpNoticePopup.h"

#include "collection/marks/Marks.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "lobby/eloroad/Tiers.h"
#include "lobby/eloroad/orb/MysticOrbInfo.h"
#include "lobby/eloroad/road/EloInfoPopup.h"
#include "online/player/MyInfo.h"
#include "online/requests/Openers.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Lobby::BestEloUpNoticePopup, (UI2::ClosablePopup),
                   (_mysticOrbInfo, _tierTitle, _leagueTitle, _desc, _mysticorbInfoButton, _rankButton,
                    _card),
                   (OnShowEloAchievementPopup, OnShowRankPopup))

namespace Lobby {

using Common::StaticInfo::StaticInfoManager;
using UI2::Show;
using UI2::Translate;

constexpr int tierLeagueTab = 1;

UI2::ClosablePopup::Manners BestEloUpNoticePopup::GetManners() const {
    return {.ShowSound = &SoundInfo::BestEloUpNoticeSfxPath, .HideSound = &SoundInfo::Expedition_Exit};
}

void BestEloUpNoticePopup::OnShow() {
    const int elo = MyInfo::Instance()->Elo();
    const auto league = StaticInfoManager::Instance().GetTierLeagueGrade(elo);
    const bool isInLeague = league != Tiers::ConsumeGrade::Unknown;
    Show(_tierTitle, !isInLeague);
    Show(_mysticorbInfoButton, !isInLeague);
    // Hides the whole container, as the template and its copies both sit in it.
    Show(_card->Parent(), !isInLeague);
    Show(_leagueTitle, isInLeague);
    Show(_rankButton, isInLeague);
    UI2::SetLabel(_desc, Translate(isInLeague ? "UI.ArenaUp.League.Desc" : "UI.ArenaUp.Normal.Desc"));
    // Takes the rating, not the tier, and is set in both cases.
    _mysticOrbInfo->OnSetLevel(elo);

    // The member is emptied as the old copies are taken out. In a league nothing refills it, so it
    // would otherwise keep references to destroyed objects.
    for (const auto& card : std::exchange(_cards, {}))
        Engine::SceneObject::Destroy(card);
    if (isInLeague)
        UI2::SetLabel(_leagueTitle, Translate("UI.ArenaUp.League", UI2::Marks::TierLeagueName(league)));
    else
        _cards = Tiers::AddCardsOf(StaticInfoManager::Instance().GetTier(elo), _card);
}

void BestEloUpNoticePopup::OnShowEloAchievementPopup() {
    Close();
    EloInfoPopup::Instance()->OnShow();
}

void BestEloUpNoticePopup::OnShowRankPopup() {
    Close();
    Openers::Instance().Ranking(tierLeagueTab);
}

}
