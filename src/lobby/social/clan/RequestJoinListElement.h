/*
 * A row that keeps its own copy of one join request, from which its button handlers take the
 * account id and nickname.
 */
#pragma once

#include "engine/scene/Component.h"
#include "online/service/models/ClanModels.h"

namespace Engine {
class Text;
}

namespace Social {

// One applicant, with the buttons that decide about them.
class RequestJoinListElement final : public Engine::Component {
public:
    void SetData(const Lobby::GetRequestJoinModel& request);

private:
    DESCRIBED_FIELDS(RequestJoinListElement)

    void Accept();
    void Refuse();
    void OpenProfile();

    Engine::Ref<Engine::Text> _nickname;
    // Set by SetData, which must run before a click.
    Lobby::GetRequestJoinModel _request;
};

}
