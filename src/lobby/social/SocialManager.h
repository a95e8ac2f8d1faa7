#pragma once

#include "collection/tabs/LobbyManager.h"
#include "engine/math/Colour.h"
#include "foundation/events/EventComponent.h"

namespace Engine {
class Picture;
class Toggle;
}

namespace Events {
struct LobbyErrorParam;
struct OnChangeMenuParam;
struct OnClanInfoParam;
struct OnCreateNoticeParam;
struct OnCreateOrUpdateClanParam;
struct OnMoveMenuParam;
}

namespace Lobby {
struct ClanInfoModel;
}

namespace Social {

class AbstractClanView;
class ClanChatView;

// The Social tab: which of its pages a player sees with a clan and without one, and what they are told when
// that changes.
class SocialManager final : public Events::WithEvents<UI2::Lobby::Manager::LobbyManager> {
public:
    // As OnMoveMenu and OnChangeClanTab number them.
    enum PageIndex { NoPage = -1, SearchPage, CreatePage, ChatPage, WarPage, AdPage };
    // A page may be absent, with its tab.
    struct Page {
        Engine::Ref<Engine::Toggle> Tab;
        Engine::Ref<AbstractClanView> View;
        Engine::Colour Background;
    };

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;
    void Destroyed() override;

private:
    DESCRIBED_FIELDS(SocialManager)

    std::vector<Engine::Ref<AbstractClanView>> Views() const;
    void Select(int index);
    void ChangeTabTo(int index);
    void OnSetTab(bool noClan);
    void ActivatePage();
    void AskForTheChatsNews();
    static void AskForMemberRanks();

    void OnInitPlayerInfo();
    void OnMoveMenu(const Events::OnMoveMenuParam& move);
    void OnChangeMenu(const Events::OnChangeMenuParam& change);
    void OnClanInfo(const Events::OnClanInfoParam& told);
    void OnJoinedClan();
    void LeaveClan();
    void OnCreateClanResult(const Events::OnCreateOrUpdateClanParam& result);
    void OnUpdateClan(const Events::OnCreateOrUpdateClanParam& result);
    void OnJoinClanResult(const Events::LobbyErrorParam& result);
    void OnAcceptInvite(const Events::LobbyErrorParam& result);
    void OnCreateNotice(const Events::OnCreateNoticeParam& created);

    Engine::Ref<Engine::Picture> _background;
    std::vector<Page> _pages;
    Engine::Ref<ClanChatView> _clanChatView;

    int _selected = NoPage;                          // until the player's data are there
    std::shared_ptr<Lobby::ClanInfoModel> _clanInfo; // the last that was handled
};

}
