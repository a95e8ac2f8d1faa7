#pragma once

#include <memory>
#include <vector>

namespace Lobby {
struct PeriodicMissionModel;
struct TimeElixirModel;
}

// Decides what the phone reminds the player of, and when. Each refresh first cancels its own reminders, so it
// may be called whenever the state that it watches has changed.
namespace Notification::Manager {

// The life of the app: a player who is here needs no reminder, one who leaves gets those of the expeditions.
void Init();
void OnApplicationPause(bool paused);

// The player's switches, which live in the settings. Setting one schedules all anew. The master switch
// cancels everything when it goes off, and switches the night off too.
bool IsUseNotification();
void SetUseNotification(bool use);
void SetUseNightNotification(bool use);
void CancelAll();

// At the entry into the lobby, and after each change of a switch.
void RefreshAll();
void RefreshPeriodicMissions(const std::vector<std::shared_ptr<Lobby::PeriodicMissionModel>>& missions);
void RefreshTimeElixir(const std::shared_ptr<Lobby::TimeElixirModel>& elixir);
void RefreshCanOpenCubeSlot();
void RefreshAttendanceEvent(int rewardDay, int rewardID, int addHours);

}
