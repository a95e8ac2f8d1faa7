/*
 * Holds three small lesson widgets that work apart from one another. TutorialNavi shows a step and
 * ticks off those before it, LobbyGuideLobbyTutorial starts a fixed mission from its button, and
 * PvpWinBonusTutorialTip picks its text by the number of bonuses collected.
 */
#include "lobby/battletab/spare/LessonWidgets.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "online/player/MyInfo.h"
#include "online/player/StageSelector.h"
#include "online/service/models/MissionModels.h"
#include "services/IGameManager.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::TutorialNavi, (), (_steps, _checkIcon), (OnShow, OnHide))
DESCRIBE_COMPONENT(UI2::Lobby::Battle::LobbyGuideLobbyTutorial, (), (), ())
DESCRIBE_COMPONENT(UI2::Lobby::Battle::PvpWinBonusTutorialTip, (), (_step0, _step1), ())

namespace UI2::Lobby::Battle {

using ::Common::StaticInfo::StaticInfoManager;
using ::Lobby::MyInfo;

namespace {

constexpr int guideMission = 7;
constexpr int bonusesForACube = 3;

int CollectedBonuses() {
    const int id = StaticInfoManager::Instance().GetPeriodicMissionId(
        ::Common::Types::PeriodMissionType::NewElixirCollect);
    const auto& missions = MyInfo::Instance()->PeriodicMissions;
    const auto found = std::ranges::find(missions, id, &::Lobby::PeriodicMissionModel::id);
    // A player without this mission counts as having collected none.
    return found != missions.end() ? (*found)->completeCount : 0;
}

}

void TutorialNavi::OnShow(int lastIndex) {
    Owner().SetShown(true);
    // An index of 2 shows step 2 and checks icons 0 and 1. One past the last step shows no further
    // step but still checks the icons before it.
    if (lastIndex >= 0 && lastIndex < std::ssize(_steps))
        Show(_steps[lastIndex], true);
    for (int i = 0; i < std::ssize(_checkIcon); ++i)
        Show(_checkIcon[i], i < lastIndex);
}

void TutorialNavi::OnHide() {
    Owner().SetShown(false);
}

void LobbyGuideLobbyTutorial::Created() {
    Get<Engine::Button>()->Clicked.Add({this, &LobbyGuideLobbyTutorial::Enter});
}

void LobbyGuideLobbyTutorial::Enter() {
    // The battle and its scene are set up before the context loads. The widget goes last, as
    // nothing may use it afterwards.
    MyInfo::Instance()->PrepareBattle(::Common::Types::ArenaMatchType::Mission, guideMission);
    const auto game = App::IGameManager::Instance();
    game->SetArenaContextMainScene(::Lobby::StageSelector::GetStageIdInMission(guideMission));
    game->LoadGameContext(App::GameContextType::MatchGame);
    Engine::SceneObject::Destroy(&Owner());
}

void PvpWinBonusTutorialTip::Created() {
    // Read once, at creation. None shows _step0, 1 or 2 show _step1 with its own text, and from 3
    // on that text is replaced by the craft direction.
    const int count = CollectedBonuses();
    Show(_step0, count == 0);
    Show(_step1, count != 0);
    if (count >= bonusesForACube)
        SetLabel(_step1->Child("Text")->Get<Engine::Text>(), Translate("UI.LobbyTutorial.Direction.Craft"));
}

}
