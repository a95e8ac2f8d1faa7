#include "engine/assets/ComponentClasses.h"
#include "lobby/social/clan/ClanInfoPopup.h"
#include "lobby/social/profile/MyProfileButton.h"
#include "lobby/social/profile/PlayerInfo.h"
#include "lobby/social/profile/ProfileDeck.h"
#include "lobby/social/profile/ProfilePopup.h"
#include "lobby/social/profile/RenameMessgeBox.h"
#include "lobby/social/widgets/OnOffButton.h"
#include "lobby/social/widgets/SliderButton.h"
#include "lobby/social/widgets/SocialTopTab.h"
#include "lobby/social/widgets/SpecialClanName.h"
#include "lobby/social/widgets/TabRow.h"
#include "lobby/social/widgets/TopClanInfoView.h"
#include "lobby/social/widgets/TrophyPointView.h"

COMPONENTS_OF_ROOM(lobby_social) {
    using namespace Social;

    Add<OnOffButton>();
    Add<SliderButton>();
    Add<SocialTab>();
    Add<SocialTopTab>();
    Add<SpecialClanName>();
    Add<TopClanInfoView>();
    Add<TrophyPointView>();

    Add<ClanInfoPopup>();

    Add<MyProfileButton>();
    Add<PlayerInfo>();
    Add<ProfileDeck>();
    Add<ProfilePopup>();
    Add<UI2::RenameMessgeBox>();

    Add<TabRow>();
}
