#pragma once

#include "engine/base/Action.h"
#include "lobby/social/AbstractPopup.h"
#include "online/service/models/ClanModels.h"

namespace Engine {
class Text;
}

namespace Social {

class ClanAdDetailPopupView;

// One advertisement. Its reader may join the clan or look at it; a leader of that clan may delete it.
class ClanAdDetailPopup final : public UI2::SinglePopup<ClanAdDetailPopup, AbstractPopup> {
public:
    static constexpr auto AssetPath = "ui2/clan:ClanAdDetailPopup";

    static void Show(int64_t oidAd, Engine::Action<> onDelete = nullptr);

private:
    DESCRIBED_FIELDS(ClanAdDetailPopup)

    void OnDetail(const Lobby::GetDetailResponseModel& reply);
    void Join();
    void OpenClanInfo();
    void AskToDelete();
    void Delete();
    void OnDeleted(const Lobby::DeleteAdResponseModel& reply);

    Engine::Ref<Engine::SceneObject> _content; // hidden until the reply
    Engine::Ref<ClanAdDetailPopupView> _view;
    Engine::Ref<Engine::Text> _title;
    Engine::Ref<Engine::Text> _description;
    Engine::Ref<Engine::SceneObject> _buttons; // hidden as long as the clan is not known
    Engine::Ref<Engine::SceneObject> _deleteButton;
    Engine::Ref<Engine::SceneObject> _joinButton;

    Engine::Action<> _onDeleteCallback;
    int64_t _oidAd = 0;
    int _oidClan = 0;
};

}
