#pragma once

#include "engine/routine/Routine.h"
#include "foundation/events/EventComponent.h"
#include "online/requests/chat/ChatMessages.h"

namespace Events {
struct OnChangeClanTabParam;
struct OnChangeMenuParam;
struct OnClanInfoParam;
struct OnMoveMenuParam;
}

namespace UI2::Lobby {

// Beside the Social tab's BottomMenuElement: it invites a player without a clan to find one, tells a member
// of the war, and leads into the chat.
class SocialButtonMenuElement final : public Events::EventComponent {
public:
    static constexpr int _CLAN_APPLY_MESSAGE_SHOW_ELO = 250;

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;
    void Destroyed() override;

private:
    DESCRIBED_FIELDS(SocialButtonMenuElement)

    void OnInitPlayerInfo();
    void OnShowClanApplyGuide();
    void OnClanInfo();
    void OnClanWarInfo();
    void OnMoveMenu(const Events::OnMoveMenuParam& move);
    void OnChangeMenu(const Events::OnChangeMenuParam& change);
    void OnChangeClanTab(const Events::OnChangeClanTabParam& change);
    void OnChatMessages(const Social::MessageBatch& batch);

    static Engine::Routine ShowSoon(Engine::Ref<Engine::SceneObject> bubble);
    void HideBubbles();
    void ShowClanWarMark(bool isShown);
    void RefreshChatNotice();
    void OpenChat();

    Engine::Ref<Engine::SceneObject> _icon;
    Engine::Ref<Engine::SceneObject> _clanWarMark; // in its place
    Engine::Ref<Engine::SceneObject> _clanApplyMessage;
    Engine::Ref<Engine::SceneObject> _clanWarDayMessage;
    Engine::Ref<Engine::SceneObject> _chatNotice;
    Engine::Ref<Engine::SceneObject> _chatNoticeOn; // something is unread
    Engine::Ref<Engine::SceneObject> _chatNoticeOff;

    bool _isClanWar = false;
    double _leadsToWarUntil = 0; // whoever is back from one, and has not gone anywhere since
    bool _isShowSocial = false;
    bool _isShowChattingTab = false;
    int64_t _lastChattingTimeStemp = 0; // in ticks
};

}
