#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/Component.h"
#include "foundation/shared/Types.h"

namespace Engine {
class Text;
}

namespace UI2 {
class Countdown;
}

namespace Lobby {

// How long the season lasts, and the rating that the player is reset to then.
class LeagueNotice final : public Engine::Component {
public:
    Engine::Signal<> TimeOver; // it hides then

    void OnShow(Common::Types::ConsumeGrade league);

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(LeagueNotice)

    void OnTimeOver();

    Engine::Ref<UI2::Countdown> _countdown;
    Engine::Ref<Engine::Text> _resetScore;
};

}
