/*
 * Registers the component classes of the ranking room with the engine, one Add for each type. The
 * first group holds the button, the rows and the popup with two of its views, the second the group
 * league's parts, and the third its information and result popups.
 */
#include "engine/assets/ComponentClasses.h"
#include "lobby/ranking/RankingButton.h"
#include "lobby/ranking/RankingElement.h"
#include "lobby/ranking/RankingPopup.h"
#include "lobby/ranking/RankingPopupClanView.h"
#include "lobby/ranking/RankingPopupGroupLeagueView.h"
#include "lobby/ranking/RankingPopupPersonalView.h"
#include "lobby/ranking/group/ClubTutorial.h"
#include "lobby/ranking/group/GroupLeagueInProgress.h"
#include "lobby/ranking/group/GroupLeagueListElement.h"
#include "lobby/ranking/group/GroupLeagueNotices.h"
#include "lobby/ranking/group/GroupLeaguePreparing.h"
#include "lobby/ranking/group/GroupLeagueTierPointInfo.h"
#include "lobby/ranking/info/GroupLeagueAllInfoPopup.h"
#include "lobby/ranking/info/GroupLeagueAllInfoPopupElement.h"
#include "lobby/ranking/info/GroupLeagueInfoPopup.h"
#include "lobby/ranking/info/GroupLeagueResultPopup.h"
#include "lobby/ranking/info/GroupLeagueResultViews.h"

COMPONENTS_OF_ROOM(lobby_ranking) {
    using namespace Ranking;

    Add<RankingButton>();
    Add<RankingElement>();
    // Declared in RankingElement.h beside its base class. Both are added because each is a
    // component of its own, with its own description and its own use as a row.
    Add<ClanRankingElement>();
    Add<RankingPopup>();
    Add<RankingPopupClanView>();
    Add<RankingPopupPersonalView>();

    Add<ClubTutorial>();
    Add<GroupLeagueInProgress>();
    Add<GroupLeagueListElement>();
    Add<GroupLeagueLock>();
    Add<GroupLeagueMaintenance>();
    Add<GroupLeagueCounting>();
    Add<GroupLeaguePreparing>();
    Add<GroupLeagueTierPointInfoElement>();
    Add<GroupLeagueTierPointInfo>();
    // Listed with the group league, although its header lies next to those of the popup's other
    // views.
    Add<RankingPopupGroupLeagueView>();

    Add<GroupLeagueAllInfoPopup>();
    Add<GroupLeagueAllInfoPopupElement>();
    Add<PointElement>();
    Add<GroupLeagueInfoPopup>();
    Add<GroupLeagueResultPopup>();
    Add<GroupLeagueResultPopupRankResultView>();
    Add<GroupLeagueResultPopupLeagueResultView>();
}
