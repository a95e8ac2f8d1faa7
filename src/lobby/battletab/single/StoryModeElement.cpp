/*
 * Shows one story stage with its picture, stars and reward, and starts it, in some cases only
 * after a question. OnSetData keeps the mission id and region number that Enter needs, so it has
 * to run first. Enter either calls StartStoryMode itself or leaves that to the button of a message
 * box.
 */
#include "lobby/battletab/single/StoryModeElement.h"

#include "collection/rewards/RewardList.h"
#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "online/player/Lessons.h"
#include "online/player/Missions.h"
#include "online/player/MyInfo.h"
#include "services/LoadAllSprite.h"
#include "staticdata/records/GameLogicInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"
#include "ui/popups/MessageBox.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::StoryModeElement, (),
                   (_image, _title, _epText, _rewardList, _go, _lock, _clear, _clearBackground,
                    _selectBackground, _starRow, _stars),
                   (Enter))

namespace UI2::Lobby::Battle {

namespace Missions = ::Lobby::Missions;
using namespace Common::StaticData;
using Engine::SettingsStore;
using ::Lobby::MyInfo;

void StoryModeElement::OnSetData(const StoryModeInfo::StoryStageInfo& stage, int regionNumber, int number) {
    _missionId = stage.MissionId;
    _regionNumber = regionNumber;
    _image->SetSprite(LoadAllSprite::Instance().GetFullPathSprite(stage.ImagePath));
    SetLabel(_title, stage.Title.GetValue());
    SetLabel(_epText, number);
    Show(_starRow, Common::StaticInfo::StaticInfoManager::Instance().MissionStarInfos().Exist(_missionId));
    // The saved number is counted down along the icons: 2 saved stars show the first two and hide
    // the third. Without a saved value none is shown.
    int stars = SettingsStore::Shared().Get(Missions::StarsKey(_missionId), 0);
    for (const auto& star : _stars)
        Show(star, stars-- > 0);

    const bool isCleared = Missions::IsCleared(_missionId);
    Show(_clear, isCleared);
    Show(_clearBackground, isCleared);
    Show(_selectBackground, !isCleared);
    _rewardList->RecycleAll();
    _rewardList->OnSetData(Missions::RewardOf(_missionId), true, true);
    // Cleared alone is not enough: the value stored for the mission must hold too. at() throws for
    // an id that is not there, so it is asked only once IsCleared has said yes.
    _rewardList->OnSetComplete(isCleared && MyInfo::Instance()->CompletedMissions.at(_missionId));
}

// Exactly one of the two is shown. The list calls this after OnSetData, which leaves both as they
// are.
void StoryModeElement::OnSetLock(bool isLocked) {
    Show(_lock, isLocked);
    Show(_go, !isLocked);
}

void StoryModeElement::Enter() {
    const auto& data = Common::StaticInfo::StaticInfoManager::Instance();
    const MyInfo& me = *MyInfo::Instance();
    // Written before the question below, so it stays written even if the player does not go on to
    // start the stage.
    if (!me.IsAllCompleteStoryModeTutorial && ::Lobby::Lessons::IsListed(_missionId))
        SettingsStore::Shared().Set(::Lobby::Lessons::ReturnToLobbyKey, false);

    // The player has grown used to summoners with shields, and this stage has none.
    const int level = data.GameLogicInfo()->Numerics->MysticOrbLevelForBypassFaintSystem;
    // The question comes only for a stage not yet cleared, in a region up to this level, and for a
    // player whose best tier is above it. With level 3 and best tier 5, an uncleared stage of
    // region 2 asks, while one of region 4 starts at once.
    if (_regionNumber > level || me.BestTier() <= level || Missions::IsCleared(_missionId))
        return StartStoryMode();
    const auto box = MessageBox::Instance();
    // The stage starts from this button alone; opening the box starts nothing.
    box->AddButton(Translate("UI.MessageBox.OK"), {this, &StoryModeElement::StartStoryMode},
                   UIButton::ColorType::Blue);
    box->Open("", Translate("Strory.Message.DisableShield", level));
    box->FloatOnTop();
}

void StoryModeElement::StartStoryMode() {
    Missions::Start(_missionId, Common::Types::ArenaMatchType::Mission);
}

}
