/*
 * Waits for the end of a battle and opens the result screen that fits it. Stars and a reward cube
 * arrive in events of their own and are kept here until a screen needs them. The arena result then
 * closes open cards and branches to the replay, match, story or mission popup. After the story and
 * mission popups finish their motion, the cube popup follows if a cube was won. The stars must
 * have arrived before the arena result, while the cube is read only once the motion ends.
 */
#include "battle/hud/results/InGameEndManager.h"

#include "battle/hud/panels/InGameInfoShowMotion.h"
#include "battle/hud/results/MatchResultPopup.h"
#include "battle/hud/results/MissionResult.h"
#include "battle/hud/results/ReplayResult.h"
#include "battle/hud/results/StoryMissionResult.h"
#include "battle/hud/screen/InGameModel.h"
#include "battle/hud/screen/Viewer.h"
#include "collection/cubes/opening/CubeOpenPopup.h"
#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/Scenes.h"
#include "foundation/core/Debug.h"
#include "online/player/BadgeRules.h"
#include "online/player/LobbyModel.h"
#include "online/player/MyInfo.h"
#include "online/service/models/ReplayModels.h"
#include "services/IGameManager.h"
#include "services/Replaying.h"
#include "ui/CreateFromAsset.h"
#include "ui/Widgets.h"
#include "ui/popups/ClosablePopup.h"
#include "ui/popups/OpenPopups.h"

DESCRIBE_COMPONENT(Hud::InGameEndManager, (), (), ())

namespace Hud {

using namespace Engine;
using namespace Events;
using namespace Common::Types;
using Lobby::MyInfo;
using UI2::CreateFromAsset;

namespace {

// Two routes count as a replay: the replaying flag and the editor's replay context. The game
// manager may be missing, and then only the flag decides.
bool IsAnyReplay() {
    const auto game = App::IGameManager::Instance();
    return App::IsReplaying() || (game && game->CurrentContextType() == App::GameContextType::ReplayOnEditor);
}

void OpenReplayResult(Ref<SceneObject> canvas) {
    const auto& replay = MyInfo::Instance()->ReplayData();
    // The blue panel gets the bottom player, so blue has won when black won and sits at the
    // bottom, or when black did not win and sits at the top. Without replay data blue counts as
    // not having won.
    const bool isBlueWin = replay && replay->IsBlackWin() == (Viewer::BottomTeam() == TeamType::Black);
    CreateFromAsset<ReplayResult>("ui2/in_game:ReplayResult", canvas)
        ->SetData(Viewer::ReplayUser(UI2::UIStaticInfo::InitTeam(true)),
                  Viewer::ReplayUser(UI2::UIStaticInfo::InitTeam(false)), isBlueWin);
}

void OpenMatchResult(Ref<SceneObject> canvas, const OnArenaResultUIParam& result) {
    const auto panels = canvas->GetFromChildren<InGameInfoShowMotion>();
    const bool isClanWar = Viewer::MatchType() == ArenaMatchType::ClanWarMatch;
    // Both layouts are handled through the base type, and the virtual OnSetData reaches the
    // popup's own version. Without the info panels the gauge is null, and the popup then skips its
    // star animation.
    CreateFromAsset<MatchResultPopup>(isClanWar ? "ui2/clan:ClanWarResult" : "ui2/in_game:Result2", canvas)
        ->OnSetData(result, panels ? panels->EnemyInfo()->Find("SummonerGauge") : nullptr);
}

// For the lobby's badges and tips.
void NoteStoryOutcome(bool isWin) {
    SettingsStore& settings = SettingsStore::Shared();
    if (isWin) {
        settings.Remove(Lobby::BadgeRules::SingleModeSeen);
        settings.Remove(Lobby::BadgeRules::StorySeen);
    } else if (!settings.Contains(Lobby::BadgeRules::PuzzleTipKey)) {
        // An existing key is left alone, whatever its value.
        settings.Set(Lobby::BadgeRules::PuzzleTipKey, true);
    }
    settings.Save();
}

}

const EventHandlers& InGameEndManager::GetEventHandlers() const {
    static const EventHandlers handlers = {
        Handler<&InGameEndManager::OnInitRoom>(EventAttributeType::OnInitRoom),
        Handler<&InGameEndManager::OnOpenCube>(EventAttributeType::OnOpenCube),
        Handler<&InGameEndManager::OnSetStoryMissionResult>(EventAttributeType::OnSetStoryMissionResult),
        Handler<&InGameEndManager::OnArenaResultUI>(EventAttributeType::OnArenaResultUI),
    };
    return handlers;
}

void InGameEndManager::OnInitRoom() {
    // Puts back the value the field starts with, so stars from an earlier room do not reach the
    // next story result.
    _stageStars = {{}, -1, {}, -1, {}};
}

void InGameEndManager::OnOpenCube(const OnOpenCubeParam& cube) {
    _rewardCubeInfo = cube;
}

void InGameEndManager::OnSetStoryMissionResult(const OnSetStoryMissionResultParam& stars) {
    _stageStars = stars;
}

void InGameEndManager::OnArenaResultUI(const OnArenaResultUIParam& result) {
    const auto canvases = Scenes::FindByTag("InGame_MainCanvas");
    if (canvases.empty())
        return Debug::LogError("maincanvas is null");
    for (const Ref<UI2::ClosablePopup>& card : UI2::OpenPopups::Of<UI2::ClosablePopup>())
        if (card) // it would lie over the result
            card->Close();
    const ArenaMissionType stage = InGameModel::Instance().ArenaMissionType;
    // Tested before the mission type, since a replay gets its own screen whatever stage was
    // played.
    if (IsAnyReplay())
        OpenReplayResult(canvases.front());
    else if (stage == ArenaMissionType::Undefined)
        OpenMatchResult(canvases.front(), result);
    else if (stage == ArenaMissionType::Story)
        OpenStoryResult(canvases.front(), result);
    else
        OpenMissionResult(canvases.front(), result);
    if (stage == ArenaMissionType::Story)
        NoteStoryOutcome(result.IsWin);
}

void InGameEndManager::OpenStoryResult(Ref<SceneObject> canvas, const OnArenaResultUIParam& result) {
    const auto popup = CreateFromAsset<StoryMissionResult>("ui2/mission:StoryMissionResult", canvas);
    popup->OnSetData(result, _stageStars);
    popup->InitAnim();
    // The popup's own StartAnim is handed on as the follow-up: it runs at once without a cube, or
    // when the cube popup closes.
    popup->OnCompleteMotion.Add(
        {this, [this, popup] { OnShowRewardCube({popup.Get(), &StoryMissionResult::StartAnim}); }});
}

void InGameEndManager::OpenMissionResult(Ref<SceneObject> canvas, const OnArenaResultUIParam& result) {
    const auto popup = CreateFromAsset<MissionResult>("ui2/mission:MissionResult", canvas);
    // Added before OnSetData, which ends by starting the motion this callback waits for.
    popup->OnCompleteMotion.Add({this, [this] { OnShowRewardCube(nullptr); }});
    popup->OnSetData(result);
}

void InGameEndManager::OnShowRewardCube(const Action<>& onClose) {
    if (!_rewardCubeInfo)
        return onClose();
    const auto& collection = MyInfo::Instance()->MonsterList;
    for (const auto& card : _rewardCubeInfo->RewardList) {
        const auto owned = std::ranges::find(collection, card->Id, &Lobby::MonsterPellixModel::Id);
        // A card is new if the collection lacks it or holds exactly one; a count of 2 means it is
        // not listed as new.
        if (owned == collection.end() || (*owned)->Count == 1)
            Lobby::LobbyModel::Instance().TakeNewCard.push_back(card->Id);
    }
    const auto popup = UI2::CubeOpenPopup::Instance();
    // The arena has put the gold into the wallet already.
    popup->OnSetData(_rewardCubeInfo->Grade, _rewardCubeInfo->CubeGold, false, _rewardCubeInfo->RewardList,
                     false, UI2::Translate("UI.MissionResult.Reward.Cube"));
    popup->Close.Add(onClose);
}

}
