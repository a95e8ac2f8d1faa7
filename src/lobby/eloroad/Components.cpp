/*
 * Names the component classes of the lobby_eloroad room, one Add for each, in groups for leagues,
 * notices, the orb, achievements and the road. The league and notice classes are also named in a
 * DESCRIBE_COMPONENT beside their own code, so renaming or removing one means changing both
 * places.
 */
#include "engine/assets/ComponentClasses.h"
#include "lobby/eloroad/league/LeagueInfoPopup.h"
#include "lobby/eloroad/league/LeagueNotice.h"
#include "lobby/eloroad/league/TierWidgets.h"
#include "lobby/eloroad/notices/BestEloUpNoticePopup.h"
#include "lobby/eloroad/notices/GetSummonerPopup.h"
#include "lobby/eloroad/notices/LeagueRewardPopup.h"
#include "lobby/eloroad/orb/LevelInfoElement.h"
#include "lobby/eloroad/orb/MysticOrbButton.h"
#include "lobby/eloroad/orb/MysticOrbInfo.h"
#include "lobby/eloroad/orb/MysticOrbInfoPopup.h"
#include "lobby/eloroad/rewards/EloAchievementMissionInfo.h"
#include "lobby/eloroad/rewards/EloMissionNextInfo.h"
#include "lobby/eloroad/road/EloAchievementMissionInfoPopupElement.h"
#include "lobby/eloroad/road/EloInfoPopup.h"
#include "lobby/eloroad/road/EloInfoPopupBanners.h"
#include "lobby/eloroad/road/EloInfoPopupElement.h"

// The classes are in namespace Lobby, which the using directive opens for the whole list.
COMPONENTS_OF_ROOM(lobby_eloroad) {
    using namespace Lobby;

    // LeagueGradeElement, TierBackground and TierInfo share one header, TierWidgets.h, so there
    // are fewer league headers than entries.
    Add<LeagueGradeElement>();
    Add<LeagueInfoPopup>();
    Add<LeagueNotice>();
    Add<TierBackground>();
    Add<TierInfo>();

    Add<BestEloUpNoticePopup>();
    Add<GetSummonerPopup>();
    Add<LeagueRewardPopup>();

    Add<LevelInfoElement>();
    Add<MysticOrbButton>();
    Add<MysticOrbInfo>();
    Add<MysticOrbInfoPopup>();

    Add<EloAchievementMissionInfo>();
    Add<EloAchievementMissionInfoPopupElement>();
    Add<EloAchievementPopup>();
    Add<EloAchivementElementReward>();
    Add<EloMissionNextInfo>();

    Add<EloInfoPopup>();
    Add<EloInfoPopupElement>();
    Add<EloInfoPopupLeagueElement>();
    Add<EloInfoPopupTierElement>();
}
