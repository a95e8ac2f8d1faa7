#include "engine/assets/ComponentClasses.h"
#include "lobby/social/widgets/OnOffButton.h"
#include "lobby/social/widgets/SliderButton.h"
#include "lobby/social/widgets/SocialTopTab.h"
#include "lobby/social/widgets/SpecialClanName.h"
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
}
