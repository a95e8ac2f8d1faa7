/*
 * Declares the clan part of a profile, built around one shared player model. Button handlers send
 * requests or open other popups, and the results of invitations and kicks return as events.
 */
#pragma once

#include "foundation/events/EventComponent.h"
#include "online/service/models/ClanModels.h"

namespace Engine {
class Picture;
class Text;
}

namespace Events {
struct LobbyErrorParam;
struct OnClanKickParam;
}

namespace Lobby {
struct PlayerProfileModel;
}

namespace Social {

// The clan on a profile, and what the viewer's own grade lets them do about that player.
class ProfileClanView final : public Events::EventComponent {
public:
    // Needs a profile that is not null, since the buttons are set from it at once.
    void SetProfile(std::shared_ptr<Lobby::PlayerProfileModel> profile);

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(ProfileClanView)

    void ClanButtonSetting();
    void OpenClanInfo();
    void Invite();
    void OnClanInvite(const Events::LobbyErrorParam& result);
    void Promote() { ChangeGrade(Lobby::Clan::Grade::Manager); }
    void Demote() { ChangeGrade(Lobby::Clan::Grade::Member); }
    // Writes the new grade into the model before the service has agreed, and restores the old one
    // if it refuses.
    void ChangeGrade(Lobby::Clan::Grade grade);
    void Kick();
    void OnClanKick(const Events::OnClanKickParam& result);

    Engine::Ref<Engine::Text> _clanName;
    Engine::Ref<Engine::Picture> _emblem;
    Engine::Ref<Engine::SceneObject> _clanBtn;
    Engine::Ref<Engine::SceneObject> _inviteBtn;
    Engine::Ref<Engine::SceneObject> _upBtn;
    Engine::Ref<Engine::SceneObject> _downBtn;
    Engine::Ref<Engine::SceneObject> _outBtn;

    // Null until the first SetProfile. A pending grade reply shares it.
    std::shared_ptr<Lobby::PlayerProfileModel> _model;
};

}
