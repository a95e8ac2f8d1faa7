/*
 * Fills the popup that closes a scripted stage and brings its parts into view one by one.
 * _motionObject is the shared queue: Init may put the reward list in it, AddNavigator may add the
 * tutorial road, and StartMotion ends it with the button row, hides every entry and starts the
 * routine that shows them in that order. A derived popup therefore has to call Init and
 * AddNavigator before StartMotion. From then on the buttons lead either to another stage or,
 * through an event, to the lobby.
 */
#include "battle/hud/results/StageResultPopup.h"

#include "battle/core/world/Tables.h"
#include "battle/hud/screen/Viewer.h"
#include "battle/hud/screen/Widgets.h"
#include "collection/rewards/RewardList.h"
#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/MatchEvents.h"
#include "online/player/Lessons.h"
#include "online/player/Missions.h"
#include "online/player/MyInfo.h"
#include "services/IGameManager.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "staticdata/records/mission/MissionRewardInfo.h"
#include "staticdata/records/mission/StoryModeInfo.h"
#include "staticdata/records/mission/TutorialStepInfo.h"
#include "ui/CreateFromAsset.h"

#include <fmt/format.h>

DESCRIBE_COMPONENT(Hud::StageResultPopup, (UI2::PopupController),
                   (_clear, _fail, _stageName, _rewardList, _buttonParent, _lobbyButton, _nextButton), ())

namespace Hud {

using namespace Engine;
using namespace Common::Types;
using Battle::Tables;
using Common::StaticData::SoundInfo;
using Lobby::MyInfo;

namespace {

constexpr float RevealSeconds = 0.5f;

// Ids of the story lessons in table order. SetNextLabel counts places in this list, so the order
// of the table decides the numbers the player sees.
std::vector<int> TutorialStages() {
    std::vector<int> stages;
    for (const auto& lesson : Tables().TutorialStepInfo()->TutorialIds)
        if (lesson.Type == TutorialType::Story)
            stages.push_back(lesson.Id);
    return stages;
}

}

void StageResultPopup::Init(const Events::OnArenaResultUIParam& result) {
    _lobbyButton->Clicked.Add({this, &StageResultPopup::OnLobbyButtonClick});
    _nextButton->Clicked.Add({this, &StageResultPopup::OnNextbuttonClick});
    // Without a selected mission, or with an empty title key, the label keeps the text it already
    // has.
    if (const auto stage = Viewer::SelectedMission(); stage && !stage->Title.Key.empty())
        SetLabel(_stageName, Translate(Viewer::ComputerNickname() ? stage->Header : stage->Title));
    PlaySound(result.IsWin ? &SoundInfo::ClearPopupSfxPath : &SoundInfo::LosePopupSfxPath);
    // Hidden first, so that a loss, an unrewarded win or a mission without a reward record leaves
    // no empty frame.
    Show(_rewardList->Owner().Parent(), false);
    if (result.IsWin && result.IsRewardable)
        OnSetReward(result.MissionId);
}

// The mission id serves as the key of the reward table.
void StageResultPopup::OnSetReward(int rewardId) {
    if (!Tables().MissionRewardInfos().Exist(rewardId))
        return;
    Show(_rewardList->Owner().Parent(), true);
    _rewardList->OnSetData(Tables().MissionRewardInfos()[rewardId].get(), false, false);
    // Only the list is queued. Its parent is already shown and stays so, while StartMotion hides
    // the list until its turn.
    _motionObject.emplace_back(&_rewardList->Owner());
}

void StageResultPopup::ShowButtons(bool lobby, bool next) {
    Show(_lobbyButton, lobby);
    Show(_nextButton, next);
}

// The number is the place of the stage that comes next, counted from 1. With five lessons and the
// current one at index 1, the label ends in (3/5), from 1 + 2. The last lesson and stages outside
// the tutorial get the plain label.
bool StageResultPopup::SetNextLabel() {
    std::string label = Translate("UI.Ingame.Result.NextButton");
    const std::vector<int> stages = TutorialStages();
    const auto current = std::ranges::find(stages, MyInfo::Instance()->SelectedMissionId());
    const bool isTutorial =
        Viewer::SelectedMissionType() == ArenaMissionType::Story && current != stages.end();
    if (isTutorial && current + 1 != stages.end())
        label = fmt::format("{}\n({}/{})", label, current - stages.begin() + 2, stages.size());
    SetLabel(LabelOf(&_nextButton->Owner(), "Text"), label);
    return isTutorial && !MyInfo::Instance()->IsAllCompleteStoryModeTutorial;
}

// Takes its place from the button row as it stands now, so the row has to be moved before this
// call.
void StageResultPopup::AddNavigator(float aboveButtons) {
    const Ref<SceneObject> navigator = UI2::CreateFromAsset("ui2/common:TutorialStageNavi", &Owner());
    if (!navigator)
        return;
    navigator->Transform.SetAnchoredPosition(_buttonParent->Transform.AnchoredPosition() +
                                             glm::vec2(0, aboveButtons));
    _motionObject.push_back(navigator);
}

void StageResultPopup::StartMotion() {
    // The row goes in last, because Back takes its being shown as the sign that the player may
    // leave.
    _motionObject.push_back(_buttonParent);
    for (const Ref<SceneObject>& object : _motionObject)
        object->SetShown(false);
    StartRoutine(OnShowMotion());
}

// The wait comes before each entry: with a reward, a navigator and the buttons, they appear after
// 0.5, 1 and 1.5 seconds, and OnCompleteMotion fires straight after the last.
Routine StageResultPopup::OnShowMotion() {
    for (const Ref<SceneObject>& object : _motionObject) {
        co_yield Seconds{RevealSeconds};
        Show(object, true);
    }
    OnCompleteMotion();
}

// Like the buttons, it does nothing until they are in view: the cube that the stage pays comes with them.
void StageResultPopup::Back() {
    if (_buttonParent->IsShown())
        OnLobbyButtonClick();
}

void StageResultPopup::OnLobbyButtonClick() {
    PlaySound(&SoundInfo::CommonButtonSfxPath);
    // Stored ahead of the event, which InGameController answers by loading the lobby.
    SettingsStore::Shared().Set(Lobby::Lessons::ReturnToLobbyKey, true);
    Events::Send(Events::EventAttributeType::RequestReturnTOLobby);
}

void StageResultPopup::OnNextbuttonClick() {
    const int current = MyInfo::Instance()->SelectedMissionId();
    const int onThePage = Tables().GetStoryModeInfo()->GetNextMissionId(current);
    // A 0 from the table means it names no successor, and the next id is tried: 12 gives 13. If no
    // stage has that id, the button leads to the lobby instead.
    const int next = onThePage != 0 ? onThePage : current + 1;
    if (Lobby::Missions::StageOf(next))
        LoadStage(next);
    else
        OnLobbyButtonClick();
}

void StageResultPopup::LoadStage(int missionId) {
    if (!App::IGameManager::Instance()->IsLoading()) // a second tap would move on by two
        Lobby::Missions::Start(missionId, ArenaMatchType::Mission);
}

}
