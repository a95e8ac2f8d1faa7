#include "online/player/LobbyModel.h"

#include "engine/OfThisRun.h"
#include "engine/device/SettingsStore.h"

#include <algorithm>

namespace Lobby {

using Engine::DateTime;

LobbyModel& LobbyModel::Instance() {
    return Engine::OfThisRun<LobbyModel>();
}

void LobbyModel::SetLastViewMail(DateTime date) {
    _lastViewMail = date;
    Engine::SettingsStore::Shared().Set(LastViewMailKey, date);
}

void LobbyModel::SetLastViewNews(DateTime date) {
    _lastViewNews = date;
    Engine::SettingsStore::Shared().Set(LastViewNewsKey, date);
}

void LobbyModel::SetLastMailReceive(DateTime date) {
    _lastMailReceive = std::max(_lastMailReceive, date);
}

void LobbyModel::SetLastNewsReceive(DateTime date) {
    _lastNewsReceive = std::max(_lastNewsReceive, date);
}

}
