/*
 * Declares a page that is driven from two sides: Show names the clan, and the OnClanInfo event
 * brings its data. Between the two, _oidClan can already be the new clan while _model is still the
 * former one, and the page is hidden for that time.
 */
#pragma once

#include "lobby/social/clan/ClanInfoViewContent.h"

namespace Engine {
class Picture;
class Text;
}

namespace Events {
struct OnClanInfoParam;
}

namespace Lobby {
struct ClanInfoModel;
}

namespace Social {

class ClanMemberListView;

// The first page of the ClanInfoPopup: the clan's card, its members, and what the player may do about it.
class ClanInfoView final : public ClanInfoViewContent {
public:
    void Show(int oidClan) override;

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(ClanInfoView)

    void OnClanInfo(const Events::OnClanInfoParam& told);
    void ShowCard();
    void ShowButtons();

    void Invite();
    void Advertise();
    void OpenSettings();
    void WriteNotice();
    void Join();
    void AskToLeave();
    void Leave();

    Engine::Ref<Engine::Picture> _badge;
    Engine::Ref<Engine::Text> _name;
    Engine::Ref<Engine::Text> _tag;
    Engine::Ref<Engine::Text> _memberCount;
    Engine::Ref<Engine::Text> _EloPoint;      // that it asks for
    Engine::Ref<Engine::Text> _totalEloPoint; // its trophies
    Engine::Ref<Engine::Text> _Desc;
    Engine::Ref<Engine::Text> _public;
    Engine::Ref<Engine::Text> _autoAccept;
    Engine::Ref<Engine::Text> _region;
    Engine::Ref<Engine::Picture> _leagueMark;
    // Takes the place of _leagueMark when the clan's tier has no mark.
    Engine::Ref<Engine::SceneObject> _leagueNodata;
    Engine::Ref<ClanMemberListView> _members;
    // Shown only to a leader who looks at their own clan.
    std::vector<Engine::Ref<Engine::SceneObject>> _leaderButtons;
    Engine::Ref<Engine::SceneObject> _join;
    Engine::Ref<Engine::SceneObject> _out;

    // The clan last asked for; 0 before the first Show.
    int _oidClan = 0;
    // Null until the first OnClanInfo that matches _oidClan.
    std::shared_ptr<Lobby::ClanInfoModel> _model;
};

}
