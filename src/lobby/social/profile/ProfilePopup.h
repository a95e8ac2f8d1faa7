#pragma once

#include "engine/routine/Routine.h"
#include "foundation/events/EventComponent.h"
#include "lobby/social/AbstractPopup.h"

namespace Engine {
class Picture;
class Text;
}

namespace Events {
struct OnChangeNickNameParam;
struct OnPlayerProfileParam;
}

namespace UI2 {
class TooltipElement;
}

namespace Social {

class PlayerInfo;
class ProfileClanView;
class ProfileDeck;

// What everybody may know of a player: rating and leagues, level, deck and clan. It closes by itself when the
// service does not tell.
//
//     ProfilePopup::Instance()->Show(oidAccount);
class ProfilePopup final : public Events::WithEvents<UI2::SinglePopup<ProfilePopup, AbstractPopup>> {
public:
    static constexpr auto AssetPath = "ui2/common:ProfilePopup";

    void Show(int64_t oidAccount);

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(ProfilePopup)

    Engine::Routine Ask();
    void OnPlayerProfile(const Events::OnPlayerProfileParam& reply);
    void OnChangeNickName(const Events::OnChangeNickNameParam& change);
    void ShowRenameButton();
    void ShowTier(int elo);
    void ShowSeasonBest(int bestElo);
    void ShowGroupLeague(int grade);
    void OnSetPlayerInfo(int accountLevel);
    void OpenRenameBox();

    Engine::Ref<Engine::SceneObject> _content; // hidden until the reply
    Engine::Ref<Engine::SceneObject> _loading; // in its place
    Engine::Ref<PlayerInfo> _playerInfo;
    Engine::Ref<Engine::Text> _nickName;
    Engine::Ref<Engine::Text> _oid;
    Engine::Ref<Engine::SceneObject> _renameButton;
    Engine::Ref<Engine::Text> _tier;
    Engine::Ref<Engine::Picture> _leagueMark;
    Engine::Ref<Engine::Text> _bestElo; // its parent holds all of the season's best
    Engine::Ref<Engine::Picture> _seasonLeagueMark;
    Engine::Ref<Engine::Text> _groupLeagueText; // and its parent all of the group league
    Engine::Ref<Engine::Picture> _groupLeagueIcon;
    Engine::Ref<Engine::Text> _playerLevel;
    Engine::Ref<UI2::TooltipElement> _hp;
    Engine::Ref<UI2::TooltipElement> _countrAttack;
    Engine::Ref<ProfileDeck> _deck;
    Engine::Ref<ProfileClanView> _clan;
    int64_t _oidAccount = 0;
    bool _isAsked = false; // the service, for that account
};

}
