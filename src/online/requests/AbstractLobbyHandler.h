#pragma once

#include "engine/routine/Routine.h"
#include "engine/scene/Component.h"
#include "online/service/web/HttpMessageDispatcher.h"

#include <deque>
#include <mutex>

namespace Foundation {
class WordChecker;
}

namespace Lobby {

struct Quest;
struct QuestComposition;
struct QuestSlot;

// Everything that the lobby's screens ask of the lobby service, apart from clans. Results come back as
// events. The game manager takes whichever kind lies on its object.
class AbstractLobbyHandler : public Engine::Component, public IHttpMessageReceiver {
public:
    // From any thread; each frame runs one.
    void AddQueue(std::function<void()> action);

    std::shared_ptr<const Foundation::WordChecker> wordChecker;

    // Before a restart.
    virtual void Release() = 0;

    // Logs in, fills the player's state and opens the lobby.
    virtual void EnterLobby() = 0;
    virtual Engine::Routine RequestPlayerInfoWhenLobbySceneLoadComplete() = 0;
    // What the open lobby shows beside the player.
    virtual void RequestContents() = 0;

    virtual bool OnCheckChangeNickName(const std::string& nickName) = 0;

    virtual void GetProgressList() = 0;
    virtual void RefreshDailyFreeReward() = 0;
    virtual void StatusAds() = 0;
    virtual void ShopList() = 0;
    virtual void CheckMailTemplate() = 0;

    virtual void RefreshQuest() = 0;
    virtual void StartExpedition(const Quest& quest, const QuestSlot& slot,
                                 const QuestComposition& composition) = 0;
    virtual void CheckExpeditionResult(const Quest& quest) = 0;

protected:
    void FrameStep() override;

private:
    std::mutex _queueLock;
    std::deque<std::function<void()>> _actionQueue;
};

}
