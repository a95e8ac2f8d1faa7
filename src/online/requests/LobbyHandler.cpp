#include "online/requests/LobbyHandler.h"

#include "engine/reflect/Describe.h"
#include "foundation/util/TimeUtility.h"
#include "online/requests/Gains.h"
#include "online/requests/LobbyEntry.h"
#include "online/requests/families/CubeRequests.h"
#include "online/requests/families/DailyRequests.h"
#include "online/requests/families/MissionRequests.h"
#include "online/requests/families/QuestRequests.h"
#include "online/requests/families/ShopRequests.h"
#include "online/service/web/MessageBoxExtension.h"
#include "online/service/web/RequestKind.h"
#include "online/service/web/WebClient.h"

DESCRIBE_COMPONENT(Lobby::LobbyHandler, (), (), ())

namespace Lobby {
namespace {

void OnRequestFatalErrorRetry(const std::string& error, const WWWEntity& request) {
    UI2::MessageBoxExtension::OpenNetworkErrorRetry(error, request);
}

}

LobbyHandler::LobbyHandler() : _entry(AddFamily<LobbyEntry>()) {}

void LobbyHandler::Created() {
    WebClient::Instance()->DefaultError = &OnRequestFatalErrorRetry;
}

void LobbyHandler::EnterLobby() {
    _entry.EnterLobby();
}

void LobbyHandler::LoginWithNickName(const std::string& nickName) {
    _entry.LoginWithNickName(nickName);
}

int LobbyHandler::Send(const char* path, Gate gate, MessageData body, Foundation::PathVariables variables) {
    WebClient& client = *WebClient::Instance();
    const Foundation::PathVariables key = gate == Gate::LockEach ? variables : Foundation::PathVariables();
    if (gate != Gate::None && !client.IntervalChecker.CanRequest(path, key))
        return 0;
    if (KindOf(path).Turn == Turn::Change)
        _entry.NoteInventory(); // before screens show what the service has yet to agree to
    const int number = client.Request(path, std::move(body), std::move(variables));
    if (gate == Gate::Interval)
        client.IntervalChecker.Update(path);
    else if (gate != Gate::None)
        client.IntervalChecker.LockUntilResponse(path, key);
    if (gate == Gate::Wait)
        client.WaitFor(path);
    return number;
}

void LobbyHandler::FrameStep() {
    if (MyInfo::Instance()->Playerinfo != nullptr && Foundation::DateTimeHelper::EnterNewSecond(_second)) {
        Cubes().RefreshIfDue();
        Shop().RefreshIfDue();
        Quests().RefreshIfDue();
        Missions().ReportAgainIfDue();
    }
    Gains::ShowNext();
    AbstractLobbyHandler::FrameStep();
}

void LobbyHandler::Paused(bool paused) {
    if (paused)
        Daily().StopWatcher();
    else
        Daily().RestartWatcher();
}

void LobbyHandler::Quitting() {
    Daily().StopWatcher();
}

}
