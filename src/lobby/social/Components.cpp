/*
 * Registers the component classes of the social screens for one room, with an Add for each class,
 * grouped much like the folders of the headers. Add takes the class as a template argument, so the
 * header that declares it has to be included above. A class that shares a header with another
 * still needs an Add of its own. The compiler does not notice a class that is left out, so a new
 * component needs its line here as well as its DESCRIBE_COMPONENT.
 */
#include "engine/assets/ComponentClasses.h"
#include "lobby/social/ClanApplyGuidPopup.h"
#include "lobby/social/SocialManager.h"
#include "lobby/social/board/ClanAdBannerView.h"
#include "lobby/social/board/ClanAdBoardPopup.h"
#include "lobby/social/board/ClanAdBoardView.h"
#include "lobby/social/board/ClanAdDetailPopup.h"
#include "lobby/social/board/ClanAdDetailPopupView.h"
#include "lobby/social/board/ClanAdEditPopup.h"
#include "lobby/social/board/ClanAdElement.h"
#include "lobby/social/board/ClanAdManager.h"
#include "lobby/social/board/ClanAdView.h"
#include "lobby/social/chat/ChattingItemRenderer.h"
#include "lobby/social/chat/ClanChatView.h"
#include "lobby/social/chat/ContentRectUpdater.h"
#include "lobby/social/chat/CreateClanNoticePopup.h"
#include "lobby/social/chat/elements/BattleMessageElement.h"
#include "lobby/social/chat/elements/BattleMessageResult.h"
#include "lobby/social/chat/elements/EmoticonElement.h"
#include "lobby/social/chat/elements/NomalMessageElement.h"
#include "lobby/social/chat/elements/ShareDeckElement.h"
#include "lobby/social/chat/elements/SystemMessageElement.h"
#include "lobby/social/chat/notices/ClanNoticeFoldableView.h"
#include "lobby/social/chat/notices/ClanNoticeItemView.h"
#include "lobby/social/chat/notices/ClanNoticeListPopup.h"
#include "lobby/social/clan/ClanInfoPopup.h"
#include "lobby/social/clan/ClanInfoView.h"
#include "lobby/social/clan/ClanMemberCount.h"
#include "lobby/social/clan/ClanMemberListView.h"
#include "lobby/social/clan/ClanMemberRenderer.h"
#include "lobby/social/clan/ClanOutPopup.h"
#include "lobby/social/clan/ClanSettingPopup.h"
#include "lobby/social/clan/RequestJoinListElement.h"
#include "lobby/social/clan/RequestJoinListPopup.h"
#include "lobby/social/profile/MyProfileButton.h"
#include "lobby/social/profile/PlayerInfo.h"
#include "lobby/social/profile/ProfileClanView.h"
#include "lobby/social/profile/ProfileDeck.h"
#include "lobby/social/profile/ProfilePopup.h"
#include "lobby/social/profile/RenameMessgeBox.h"
#include "lobby/social/search/ClanCreateView.h"
#include "lobby/social/search/ClanDetailSearchPopup.h"
#include "lobby/social/search/ClanEmblemPopup.h"
#include "lobby/social/search/ClanInputView.h"
#include "lobby/social/search/ClanRegionPopup.h"
#include "lobby/social/search/ClanSearchElement.h"
#include "lobby/social/search/ClanSearchView.h"
#include "lobby/social/search/RegionButton.h"
#include "lobby/social/sharing/BattleMessagePopup.h"
#include "lobby/social/sharing/BattleResultPopup.h"
#include "lobby/social/sharing/ClanChatEmoticonElement.h"
#include "lobby/social/sharing/ClanChatEmoticonPopup.h"
#include "lobby/social/sharing/ShareDeckCard.h"
#include "lobby/social/sharing/ShareDeckPopup.h"
#include "lobby/social/sharing/SharedDeckView.h"
#include "lobby/social/spare/SocialTopTab.h"
#include "lobby/social/war/ClanWarCardReward.h"
#include "lobby/social/war/ClanWarLinks.h"
#include "lobby/social/war/cards/ClanWarCardInfoPopup.h"
#include "lobby/social/war/cards/ClanWarCardInfoPopupElementLock.h"
#include "lobby/social/war/cards/ClanWarCardInfoPopupElementUnLock.h"
#include "lobby/social/war/cards/ClanWarCardTile.h"
#include "lobby/social/war/cards/ClanWarLevelInfoElement.h"
#include "lobby/social/war/cards/ClanWarLevelInfoPopup.h"
#include "lobby/social/war/cards/ClanWarLevelUpMotion.h"
#include "lobby/social/war/cards/ClanWarLevelUpPopups.h"
#include "lobby/social/war/cards/ClanWarSummonerTooltip.h"
#include "lobby/social/war/cards/ClanWarTooltip.h"
#include "lobby/social/war/cards/ClanWarTooltipUseButton.h"
#include "lobby/social/war/cards/ClanWarUpgradeButton.h"
#include "lobby/social/war/deck/ClanDeckPointBox.h"
#include "lobby/social/war/deck/ClanWarCurrentDeck.h"
#include "lobby/social/war/deck/ClanWarDeckPopView.h"
#include "lobby/social/war/deck/ClanWarDeckTopInfoView.h"
#include "lobby/social/war/deck/ClanWarDeckView.h"
#include "lobby/social/war/deck/ClanWarElement.h"
#include "lobby/social/war/deck/ClanWarElementContainerList.h"
#include "lobby/social/war/deck/ClanWarElementGauge.h"
#include "lobby/social/war/deck/ClanWarResetMessageBox.h"
#include "lobby/social/war/deck/ClanWarSelect.h"
#include "lobby/social/war/guide/ClanLeagueInfoPopup.h"
#include "lobby/social/war/guide/ClanLeagueRewardInfoPopup.h"
#include "lobby/social/war/guide/ClanWarGuidePopup.h"
#include "lobby/social/war/guide/ClanWarNextSeasonLeagueInfo.h"
#include "lobby/social/war/guide/ClanWarTierInfoPopup.h"
#include "lobby/social/war/ranks/ClanPreviousWarView.h"
#include "lobby/social/war/ranks/ClanWarBattleRankList.h"
#include "lobby/social/war/ranks/ClanWarBattleRankListAni.h"
#include "lobby/social/war/ranks/ClanWarBattleRankPopupElement.h"
#include "lobby/social/war/ranks/ClanWarContributionRankElement.h"
#include "lobby/social/war/ranks/ClanWarContributionRankList.h"
#include "lobby/social/war/ranks/ClanWarContributionRankPopupTotalInfo.h"
#include "lobby/social/war/ranks/ClanWarContributionRankView.h"
#include "lobby/social/war/ranks/ClanWarRankListView.h"
#include "lobby/social/war/ranks/ClanWarRankPopup.h"
#include "lobby/social/war/ranks/ClanWarSeasonEndResult.h"
#include "lobby/social/war/ranks/ClanWarSeasonEndResultClanTrophy.h"
#include "lobby/social/war/ranks/ClanWarSeasonEndResultMyReward.h"
#include "lobby/social/war/season/ClanWarApply.h"
#include "lobby/social/war/season/ClanWarApplyComplete.h"
#include "lobby/social/war/season/ClanWarApplyNeedCondition.h"
#include "lobby/social/war/season/ClanWarApplyPopup.h"
#include "lobby/social/war/season/ClanWarBattle.h"
#include "lobby/social/war/season/ClanWarBattleButton.h"
#include "lobby/social/war/season/ClanWarClock.h"
#include "lobby/social/war/season/ClanWarLock.h"
#include "lobby/social/war/season/ClanWarMain.h"
#include "lobby/social/war/season/ClanWarPrepareNextRewardView.h"
#include "lobby/social/war/season/ClanWarPreparePointView.h"
#include "lobby/social/war/season/ClanWarReady.h"
#include "lobby/social/war/season/ClanWarSeasonInfoUpdateController.h"
#include "lobby/social/war/season/ClanWarTimeBar.h"
#include "lobby/social/war/season/ClanWarTimer.h"
#include "lobby/social/widgets/OnOffButton.h"
#include "lobby/social/widgets/SliderButton.h"
#include "lobby/social/widgets/SpecialClanName.h"
#include "lobby/social/widgets/TopClanInfoView.h"
#include "lobby/social/widgets/TrophyPointView.h"

// The argument names the room whose classes the body lists. The using directive inside holds for
// this body alone and lets the classes of Social stand without a qualifier.
COMPONENTS_OF_ROOM(lobby_social) {
    using namespace Social;

    // Of the shared bases, AbstractClanView cannot be listed: its OnActive is pure virtual, so no
    // object of it can exist. AbstractPopup is likewise left to the popups that derive from it.
    Add<ClanApplyGuidPopup>();
    Add<SocialManager>();

    // SocialTab and SocialTopTab are two classes, and both lines are needed. SocialTab has no
    // include under its own name; its declaration comes in through another header.
    Add<OnOffButton>();
    Add<SliderButton>();
    Add<SocialTab>();
    Add<SocialTopTab>();
    Add<SpecialClanName>();
    Add<TopClanInfoView>();
    Add<TrophyPointView>();

    // The emblem and region popups each have a renderer class beside them. A renderer is a
    // component type in its own right, so adding its popup does not cover it. Neither renderer has
    // an include of its own name, so removing a popup's include may take the renderer's
    // declaration with it.
    Add<ClanCreateView>();
    Add<ClanDetailSearchPopup>();
    Add<ClanEmblemRenderer>();
    Add<ClanEmblemPopup>();
    Add<ClanInputView>();
    Add<ClanRegionRenderer>();
    Add<ClanRegionPopup>();
    Add<ClanSearchElement>();
    Add<ClanSearchView>();
    Add<RegionButton>();

    // ClanInfoPopup and ClanInfoView are separate classes in spite of their names, as are the join
    // list's popup and its element. SocialManager closes ClanInfoPopup when the player joins a
    // clan and when a notice has been created.
    Add<ClanInfoPopup>();
    Add<ClanInfoView>();
    Add<ClanMemberCount>();
    Add<ClanMemberListView>();
    Add<ClanMemberRenderer>();
    Add<ClanOutPopup>();
    Add<ClanSettingPopup>();
    Add<RequestJoinListElement>();
    Add<RequestJoinListPopup>();

    // ClanAdDetailPopup and ClanAdDetailPopupView differ by one word, and each needs its line.
    // SocialManager closes the detail popup and the board popup once the player has joined a clan.
    Add<ClanAdBannerView>();
    Add<ClanAdBoardPopup>();
    Add<ClanAdBoardView>();
    Add<ClanAdDetailPopup>();
    Add<ClanAdDetailPopupView>();
    Add<ClanAdEditPopup>();
    Add<ClanAdElement>();
    Add<ClanAdManager>();
    Add<ClanAdView>();

    // SocialManager keeps the ClanChatView in a described field and calls it directly with clan
    // information, notices and join requests, besides showing it as a page.
    Add<ChattingItemRenderer>();
    Add<ClanChatView>();
    Add<ContentRectUpdater>();
    Add<CreateClanNoticePopup>();

    // Each kind of chat entry is a class of its own, so a new kind needs another line here. The
    // battle message takes two, its element and its result.
    Add<BattleMessageElement>();
    Add<BattleMessageResult>();
    Add<EmoticonElement>();
    Add<NomalMessageElement>();
    Add<ShareDeckElement>();
    Add<SystemMessageElement>();

    Add<ClanNoticeFoldableView>();
    Add<ClanNoticeItemView>();
    Add<ClanNoticeListPopup>();

    // BattleResultSide has no include of its own name, yet it needs its line next to
    // BattleResultPopup.
    Add<BattleMessagePopup>();
    Add<BattleResultSide>();
    Add<BattleResultPopup>();
    Add<ClanChatEmoticonElement>();
    Add<ClanChatEmoticonPopup>();
    Add<ShareDeckCard>();
    Add<ShareDeckPopup>();
    Add<SharedDeckView>();

    Add<MyProfileButton>();
    Add<PlayerInfo>();
    Add<ProfileClanView>();
    Add<ProfileDeck>();
    Add<ProfilePopup>();
    // This class lives in UI2 although its header is in the social folder. The using directive
    // above covers Social alone, hence the qualifier.
    Add<UI2::RenameMessgeBox>();

    Add<ClanWarCardReward>();
    Add<ClanWarLinks>();

    // The views of a war season, from applying to the battle. ClanWarBattleMyCombatPointView is
    // the one here without an include of its own name. SocialManager closes ClanWarApplyPopup when
    // the player's membership ends.
    Add<ClanWarApply>();
    Add<ClanWarApplyComplete>();
    Add<ClanWarApplyNeedCondition>();
    Add<ClanWarApplyPopup>();
    Add<ClanWarBattle>();
    Add<ClanWarBattleMyCombatPointView>();
    Add<ClanWarBattleButton>();
    Add<ClanWarClock>();
    Add<ClanWarLock>();
    Add<ClanWarMain>();
    Add<ClanWarPrepareNextRewardView>();
    Add<ClanWarPreparePointView>();
    Add<ClanWarReady>();
    Add<ClanWarSeasonInfoUpdateController>();
    Add<ClanWarTimeBar>();
    Add<ClanWarTimer>();

    // The league popup's element comes without an include of its own name, like the other helper
    // classes in this list.
    Add<ClanLeagueInfoPopupElement>();
    Add<ClanLeagueInfoPopup>();
    Add<ClanLeagueRewardInfoPopup>();
    Add<ClanWarGuidePopup>();
    Add<ClanWarNextSeasonLeagueInfo>();
    Add<ClanWarTierInfoPopup>();

    // The rank lists and the rank popup use differently named elements:
    // ClanWarContributionRankElement and ClanWarContributionRankPopupElement are two classes, and
    // so are ClanWarRankListView and ClanWarReadyRankListView. The second of each pair has no
    // include of its own name. Swapping or merging the lines would leave one class unregistered.
    Add<ClanPreviousWarView>();
    Add<ClanWarBattleRankList>();
    Add<ClanWarBattleRankListAni>();
    Add<ClanWarBattleRankPopupElement>();
    Add<ClanWarContributionRankElement>();
    Add<ClanWarContributionRankPopupElement>();
    Add<ClanWarContributionRankList>();
    Add<ClanWarContributionRankPopupTotalInfo>();
    Add<ClanWarContributionRankView>();
    Add<ClanWarRankListView>();
    Add<ClanWarReadyRankListView>();
    Add<ClanWarRankPopup>();
    Add<ClanWarSeasonEndResult>();
    Add<ClanWarSeasonEndResultClanTrophy>();
    Add<ClanWarSeasonEndResultMyReward>();

    // ClanWarDeckPopController, which SocialManager includes from the same folder, is not in this
    // list; it is used through its static Show and Hide.
    Add<ClanDeckPointBox>();
    Add<ClanWarCurrentDeck>();
    Add<ClanWarDeckPopView>();
    Add<ClanWarDeckTopInfoView>();
    Add<ClanWarDeckView>();
    Add<ClanWarElement>();
    Add<ClanWarElementContainerList>();
    Add<ClanWarElementGauge>();
    Add<ClanWarResetMessageBox>();
    Add<ClanWarSelect>();

    // Several headers here bring more than their name says. The level information has separate
    // elements for a card and for the summoner's HP, and the level-up popups and the tooltips come
    // as one class for monsters and one for skills. ClanWarTooltip.h is included, but no class of
    // exactly that name is added.
    Add<ClanWarCardInfoPopup>();
    Add<ClanWarCardInfoPopupElementLock>();
    Add<ClanWarCardInfoPopupElementUnLock>();
    Add<ClanWarCardTile>();
    Add<ClanWarLevelInfoElement>();
    Add<ClanWarLevelInfoElementCard>();
    Add<ClanWarLevelInfoElementSummonerHp>();
    Add<ClanWarLevelInfoPopup>();
    Add<ClanWarLevelUpMotion>();
    Add<ClanWarMonsterLevelUpPopup>();
    Add<ClanWarSkillLevelUpPopup>();
    Add<ClanWarSummonerTooltip>();
    Add<ClanWarMonsterTooltip>();
    Add<ClanWarSkillTooltip>();
    Add<ClanWarTooltipUseButton>();
    Add<ClanWarUpgradeButton>();
}
