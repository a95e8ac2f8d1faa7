#pragma once

#include "engine/routine/Routine.h"
#include "lobby/social/AbstractClanView.h"
#include "lobby/social/chat/ChatLog.h"

namespace Engine {
class RecyclingList;
class Text;
class TextField;
}

namespace Social {

class ClanMemberCount;
class ClanNoticeFoldableView;
class ContentRectUpdater;
class TopClanInfoView;
class TrophyPointView;

// The chat page of the Social tab: "ui2/clan:ChatPage". From Init to Release it takes the chat's messages,
// also while another page is open. The player's own lines are shown when they come back from the channel.
class ClanChatView final : public AbstractClanView {
public:
    void Init() override;
    void Release() override;

    // The own clan's information has come.
    void OnClanInfo();
    void OnLeaveClan();
    void OnRequestJoinList(int requestJoinCount);
    // None when the clan has no notice.
    void OnGetLastNotice(std::shared_ptr<const Lobby::ClanNoticeModel> notice);

    void OnMessage(const MessageBatch& batch);
    const std::deque<ChatInfo>& Rows() const { return _log.Rows(); }

protected:
    void OnActive() override;
    void OnDeactive() override;
    void FrameStep() override;

private:
    DESCRIBED_FIELDS(ClanChatView)

    // With `isOnlyLonger`, the rows that are shown have not changed.
    void RefreshScrollView(bool isOnlyLonger = false);
    void FillCell(Engine::SceneObject& cell, int row);
    Engine::Routine RefreshTimes();
    Engine::Routine RefreshClanInfo();
    Engine::Routine StayConnected();

    void OnInputChanged(const std::string& text);
    void OnSendMessage();

    void OpenClanInfo();
    void OnOpenEmoticonPopup();
    void OpenFriendlyBattle();
    void OpenJoinRequests();
    void OpenShareDeck();

    Engine::Ref<TopClanInfoView> _topClanInfoView;
    Engine::Ref<TrophyPointView> _trophyPointView;
    Engine::Ref<ClanNoticeFoldableView> _clanNoticeFoldableView;
    Engine::Ref<ClanMemberCount> _clanCount;
    Engine::Ref<Engine::RecyclingList> _scroll;
    Engine::Ref<Engine::SceneObject> _emptyHint;
    Engine::Ref<Engine::TextField> _chatInput;
    Engine::Ref<ContentRectUpdater> _contentRectUpdater;
    std::vector<Engine::Ref<Engine::SceneObject>> _requestJoinCountObjs;
    std::vector<Engine::Ref<Engine::Text>> _requestJoinCounts;

    ChatLog _log;
    double _lastSent = -1;
    Engine::RoutineHandle _timeRefresher;
    Engine::RoutineHandle _connecter;
    bool _isClanRefreshDue = false;
    bool _isRefreshingClan = false;
};

}
