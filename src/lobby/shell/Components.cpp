/*
 * Lists the component types of the lobby_shell room, from menus and top bar to popups and the
 * managers that have no picture of their own. It holds no logic: each type's behaviour is in its
 * own source, and this list only names it to the engine. A new component of this room needs both
 * its header above and an Add below.
 */
#include "engine/assets/ComponentClasses.h"
#include "lobby/shell/AgreeMessageBox.h"
#include "lobby/shell/LobbyManager.h"
#include "lobby/shell/NoticePopup.h"
#include "lobby/shell/OpenedCubes.h"
#include "lobby/shell/badges/BadgeManager.h"
#include "lobby/shell/lessons/TutorialManager.h"
#include "lobby/shell/options/AppReviewPopup.h"
#include "lobby/shell/options/DescDropdown.h"
#include "lobby/shell/options/FeedbackPopup.h"
#include "lobby/shell/options/LinkageUI.h"
#include "lobby/shell/options/OptionButton.h"
#include "lobby/shell/options/OptionPopup.h"
#include "lobby/shell/options/ToggleButtonUI.h"
#include "lobby/shell/spare/Badges.h"
#include "lobby/shell/spare/SmallWidgets.h"
#include "lobby/shell/tabs/BottomMenu.h"
#include "lobby/shell/tabs/BottomMenuElement.h"
#include "lobby/shell/tabs/LobbySceneHider.h"
#include "lobby/shell/tabs/LobbySceneLoader.h"
#include "lobby/shell/tabs/SliderMeneu.h"
#include "lobby/shell/tabs/SocialButtonMenuElement.h"
#include "lobby/shell/topbar/CounterTips.h"
#include "lobby/shell/topbar/GetRewardMotion.h"
#include "lobby/shell/topbar/PlayerLevelUp.h"
#include "lobby/shell/topbar/TopInfo.h"
#include "lobby/shell/topbar/TopInfoElement.h"
#include "lobby/shell/topbar/TopInfoExpElement.h"

// Being listed is a step apart from the DESCRIBE_COMPONENT line that types such as
// AgreeMessageBox, LobbyManager, NoticePopup and OpenedCubes have in their sources.
COMPONENTS_OF_ROOM(lobby_shell) {
    using namespace UI2::Lobby;

    Add<BottomMenu>();
    Add<BottomMenuElement>();
    Add<LobbySceneHider>();
    Add<LobbySceneLoader>();
    Add<SliderMeneu>();
    Add<SocialButtonMenuElement>();
    Add<LobbyManager>();
    Add<NoticePopup>();
    Add<OpenedCubes>();
    Add<BadgeManager>();
    Add<Badges>();
    Add<AgreeMessageBox>();
    Add<AppReviewPopup>();
    Add<DescDropdown>();
    Add<FeedbackPopup>();
    Add<LinkageUI>();
    Add<OptionButton>();
    Add<OptionPopup>();
    Add<ToggleButtonUI>();
    Add<GetRewardMotion>();
    Add<PlayerLevelUp>();
    Add<TopInfo>();
    Add<TopInfoElement>();
    Add<TopInfoExpElement>();
    // No header here bears the name of this type or of the next four, so look for them in the
    // headers that hold several.
    Add<GemTip>();
    Add<GoldTip>();
    Add<PlayerLevelTip>();
    Add<BatteryLight>();
    Add<ElixirSlider>();
    Add<TutorialManager>();
}
