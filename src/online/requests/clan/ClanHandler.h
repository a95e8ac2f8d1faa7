#pragma once

#include "engine/routine/Routine.h"
#include "engine/scene/Component.h"

namespace Foundation {
class WordChecker;
}

namespace Lobby {
class RequestFamily;
struct GetParleyChatInfoModel;
}

namespace Social {

class ClanAdAPI;
class ClanAPI;
class ClanRequests;
class ClanWarRequests;
class MemberRequests;

// What the screens ask of the lobby service about clans, in families of requests, and the one who connects
// the clan chat. It lies on the game manager's object, beside the lobby handler; a game without clans has
// none.
//
//     ClanHandler::Instance()->Clans().RequestClanInfo(oidClan);
//     ClanHandler::Instance()->Notices().GetLastNotice({this, &SocialManager::OnLastNotice});
class ClanHandler : public Engine::Component {
public:
    ClanHandler();
    ~ClanHandler() override;
    static Engine::Ref<ClanHandler> Instance();

    // Each has its header beside this one.
    ClanRequests& Clans() const { return *_clans; }
    MemberRequests& Members() const { return *_members; }
    ClanWarRequests& War() const { return *_war; }
    ClanAPI& Notices() const { return *_notices; }
    ClanAdAPI& Ads() const { return *_ads; }

    // The families hear the service's replies from the first until the second.
    void RegisterReplies();
    void UnregisterReplies();

    // Tries for 20 seconds. What a call asks for while an attempt is running is added to that attempt.
    // `friends` are account ids in decimal.
    void ConnectParleyChat(bool joinClan, std::optional<std::vector<std::string>> friends = {});
    // For who sees that the chat is away. The player hears of no failure. Once the chat or the lobby has
    // answered, the clan is asked for, too: a kick may have been missed.
    void ReconnectParleyChat();
    // Also ends the attempt that is running.
    void DisconnectParleyChat();

    std::shared_ptr<const Foundation::WordChecker> wordChecker;

protected:
    void Created() override;

private:
    enum class Attempt { None, AskingTheLobby, NotConnected, Waiting, Connected };

    std::vector<Lobby::RequestFamily*> Families() const;
    void OnChatInfo(const Lobby::GetParleyChatInfoModel& reply);
    Engine::Routine Connect(std::string appId, std::string version);
    void OnConnectDone(bool isConnected);
    void EndAttempt();
    void CatchUp();

    std::unique_ptr<ClanRequests> _clans;
    std::unique_ptr<MemberRequests> _members;
    std::unique_ptr<ClanWarRequests> _war;
    std::unique_ptr<ClanAPI> _notices;
    std::unique_ptr<ClanAdAPI> _ads;

    Attempt _attempt = Attempt::None;
    Engine::RoutineHandle _connecting;
    bool _mayHaveMissedNews = false;
    // To be done once the chat is connected.
    bool _isJoinUnannounced = false;
    std::optional<std::vector<std::string>> _friends;
};

}
