#include "online/player/MyInfo.h"

#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/LobbyEvents.h"
#include "staticdata/records/mission/TutorialStepInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

DESCRIBE_ENUM(Lobby::NewUserStep,
              (None, BeginBundleDownload, CompleteBundleDownload, Login, BeginTutorial, BeginNextTurn, Size))

namespace Lobby {

using Engine::SettingsStore;
using Events::EventAttributeType;
using Events::EventSystem;

namespace {

constexpr const char* deviceIdKey = "DeviceId";
constexpr const char* newbieStepKey = "NewbieStep";

}

void MyInfo::Init() {
    _deviceId = SettingsStore::Shared().Get(deviceIdKey, "");
}

void MyInfo::SetDeviceId(const std::string& deviceId) {
    _deviceId = deviceId;
    SettingsStore::Shared().Set(deviceIdKey, deviceId);
}

void MyInfo::CheckNewUserStep(NewUserStep step, bool isLink) {
    if (step <= NewUserStep::Login && !isLink && !_deviceId.empty())
        return;
    if (SettingsStore::Shared().Get(newbieStepKey, NewUserStep::None) >= step)
        return;
    Debug::Log("NewbieStep : " + Engine::EnumName(step));
    SettingsStore::Shared().Set(newbieStepKey, step);
}

void MyInfo::RefreshLastClearedTutorial() {
    using Common::Types::TutorialType;
    const auto tutorial = Common::StaticInfo::StaticInfoManager::Instance().TutorialStepInfo();
    IsAllRewardedStoryModeTutorial = true;
    for (const auto& [id, type] : tutorial->TutorialIds) {
        const bool completed = CompletedMissions.contains(id);
        IsAllCompleteTutorial = completed;
        if (type == TutorialType::Story) {
            IsAllCompleteStoryModeTutorial = completed;
            if (completed && CompletedMissions.at(id))
                LastClearedStoryModeTutorial = id;
            else
                IsAllRewardedStoryModeTutorial = false;
        } else if (type == TutorialType::Lobby && completed) {
            LastClearedLobbyTutorial = id;
        }
    }
}

void MyInfo::SetNumericPlayerInfo(std::shared_ptr<NumericPlayerInfoModel> numbers) {
    const auto before = std::exchange(_numericPlayerInfo, numbers);
    if (before != nullptr && numbers != nullptr && before != numbers)
        EventSystem::Instance()->SendMessage(
            EventAttributeType::OnChangeNumericPlayerInfo,
            Events::OnChangeNumericPlayerInfoParam(before, std::move(numbers)));
}

// Handlers still read the old one here.
void MyInfo::SetElo(int elo) {
    Events::OnChangeEloParam change;
    change.PrevElo = _elo;
    change.CurrentElo = elo;
    EventSystem::Instance()->SendMessage(EventAttributeType::OnChangeElo, &change);
    _elo = elo;
}

void MyInfo::SetAchievement(std::shared_ptr<AchievementModel> achievement) {
    _achievement = std::move(achievement);
    EventSystem::Instance()->SendMessage(EventAttributeType::OnChangeAchievement, Events::EventParamType());
}

void MyInfo::SetCubePiece(int count) {
    PrevCubePieceCount = std::exchange(_currentCubePiece, count);
    Events::OnChangeCubePieceCountParam change;
    change.PrevCount = PrevCubePieceCount;
    EventSystem::Instance()->SendMessage(EventAttributeType::OnChangeCubePieceCount, &change);
}

}
