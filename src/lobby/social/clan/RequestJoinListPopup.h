#pragma once

#include "engine/base/Action.h"
#include "lobby/social/AbstractPopup.h"
#include "online/service/models/ClanModels.h"
#include "ui/loading/BusyPanel.h"
#include "ui/widgets/TemplateRows.h"

#include <set>

namespace Social {

class RequestJoinListElement;

// Those who ask to join the player's clan. A row goes once the service has taken the leader's decision.
class RequestJoinListPopup final : public UI2::SinglePopup<RequestJoinListPopup, AbstractPopup> {
public:
    static constexpr auto AssetPath = "ui2/clan:RequestJoinListPopup";

    // The callback hears how many still wait.
    static void Show(Engine::Action<int> onCountChanged = nullptr);
    void AcceptAt(const std::string& nickname, int64_t oidAccount);
    void RefuseAt(int64_t oidAccount);

private:
    DESCRIBED_FIELDS(RequestJoinListPopup)

    void OnList(const Lobby::GetRequestJoinListModel& reply);
    // False for who is not listed, or is being decided about.
    bool BeginDecision(int64_t oidAccount);
    void EndDecision(int64_t oidAccount, Lobby::LobbyErrors code);
    void ShowRequests();

    Engine::Ref<Engine::SceneObject> _content; // hidden until the first reply
    Engine::Ref<RequestJoinListElement> _prefab;
    Engine::Ref<Engine::SceneObject> _noRequestObj;

    UI2::TemplateRows<RequestJoinListElement> _elements;
    std::vector<std::shared_ptr<Lobby::GetRequestJoinModel>> _requests;
    std::set<int64_t> _undecided;
    Engine::Action<int> _onCountChanged;
    UI2::BusyPanel _busy;
};

}
