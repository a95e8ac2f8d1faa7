#pragma once

#include "engine/routine/Routine.h"
#include "engine/scene/Component.h"

namespace Social {

class TopClanInfoView;

// Writes into a clan's header, every second, how many of its members are online.
class ClanMemberCount final : public Engine::Component {
public:
    void StartCount();
    void StopCount() { StopRoutines(); }

private:
    DESCRIBED_FIELDS(ClanMemberCount)

    Engine::Routine Count();

    Engine::Ref<TopClanInfoView> _info;
};

}
