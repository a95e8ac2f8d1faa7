#pragma once

#include "engine/scene/Component.h"
#include "foundation/util/ServerAddress.h"

#include <deque>
#include <functional>
#include <mutex>

namespace Foundation {
class WordChecker;
}

namespace Lobby {

class AccountRequests;
class CubeRequests;
class DailyRequests;
class DeckRequests;
class LeagueRequests;
class MailRequests;
class MessageData;
class MissionRequests;
class NicknameRequests;
class QuestRequests;
class ReplayRequests;
class RequestFamily;
class RewardAdRequests;
class ShopRequests;

// What keeps a request from going out twice.
enum class Gate {
    None,
    Interval, // one a second for the path
    Lock,     // one at a time for the path, until its answer has come
    LockEach, // one at a time for the path with these variables
    Wait,     // Lock, for what a player has pressed: until then they wait behind the loading panel
};

// Everything that the lobby's screens ask of the lobby service, apart from clans, in families of requests.
// Results come back as events. The game manager takes whichever kind lies on its object.
//
//     AbstractLobbyHandler::Instance()->Cubes().OpenCubeSlot(slotIndex, useJewel, useElixir);
class AbstractLobbyHandler : public Engine::Component {
public:
    ~AbstractLobbyHandler() override;
    // None before the game manager is there.
    static Engine::Ref<AbstractLobbyHandler> Instance();

    // Each has its header in families/.
    AccountRequests& Account() const { return _account; }
    CubeRequests& Cubes() const { return _cubes; }
    DailyRequests& Daily() const { return _daily; }
    DeckRequests& Decks() const { return _decks; }
    LeagueRequests& Leagues() const { return _leagues; }
    MailRequests& Mail() const { return _mail; }
    MissionRequests& Missions() const { return _missions; }
    NicknameRequests& Nickname() const { return _nickname; }
    QuestRequests& Quests() const { return _quests; }
    ReplayRequests& Replays() const { return _replays; }
    RewardAdRequests& RewardAds() const { return _rewardAds; }
    ShopRequests& Shop() const { return _shop; }

    // The families hear the service's replies from the first until the second.
    void RegisterReplies();
    void UnregisterReplies();

    // Logs in, fills the player's state and opens the lobby.
    virtual void EnterLobby() = 0;
    // What the open lobby shows beside the player.
    void RequestContents();
    // Passes on the invitation through which the game was opened, if there is one.
    void ClanJoinLink();
    // Before a restart.
    void Release();

    // Gives its number: see WebClient::Answered. 0 when it has not gone out.
    virtual int Send(const char* path, Gate gate, MessageData body, Foundation::PathVariables variables) = 0;

    // From any thread; each frame runs one.
    void AddQueue(std::function<void()> action);

    std::shared_ptr<const Foundation::WordChecker> wordChecker;
    std::vector<Engine::Ref<Engine::SceneObject>> TutorialHands; // that the lessons show

protected:
    AbstractLobbyHandler();
    void FrameStep() override;

    template <class Family>
    Family& AddFamily() {
        return static_cast<Family&>(*_families.emplace_back(std::make_unique<Family>(*this)));
    }

private:
    std::vector<std::unique_ptr<RequestFamily>> _families;
    AccountRequests& _account;
    CubeRequests& _cubes;
    DailyRequests& _daily;
    DeckRequests& _decks;
    LeagueRequests& _leagues;
    MailRequests& _mail;
    MissionRequests& _missions;
    NicknameRequests& _nickname;
    QuestRequests& _quests;
    ReplayRequests& _replays;
    RewardAdRequests& _rewardAds;
    ShopRequests& _shop;

    std::mutex _queueLock;
    std::deque<std::function<void()>> _actionQueue;
};

}
