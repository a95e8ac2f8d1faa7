/*
 * Each call of Open asks anew whether the platform's achievement manager is initialized: if it is,
 * its board is shown, and if not, a translated system message takes its place.
 */
#include "lobby/battletab/tab/AchievementsButton.h"

#include "engine/reflect/Describe.h"
#include "online/platform/achievements/PlatformAchievementManager.h"
#include "ui/Widgets.h"
#include "ui/tips/SystemMessage.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::AchievementsButton, (), (), (Open))

namespace UI2::Lobby::Battle {

void AchievementsButton::Open() {
    auto& achievements = ::Social::PlatformAchievementManager::Instance();
    if (achievements.IsInitialized())
        achievements.ShowAchievementBoard();
    else
        SystemMessage::Show(Translate("UI.Lobby.Achievements.SignIn"));
}

}
