#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/Component.h"
#include "online/requests/GroupLeagueHelper.h"

namespace Engine {
class Text;
}

namespace UI2 {
class Countdown;
}

// What the group league's tab shows while there is no group to show.
namespace Ranking {

// The player's tier is too low.
class GroupLeagueLock final : public Engine::Component {
public:
    void Show();

private:
    DESCRIBED_FIELDS(GroupLeagueLock)

    Engine::Ref<Engine::Text> _desc;
};

// No league runs.
class GroupLeagueMaintenance final : public Engine::Component {
public:
    void Show();

private:
    DESCRIBED_FIELDS(GroupLeagueMaintenance)

    Engine::Ref<Engine::Text> _title;
};

// The round is over, and its rewards are not there yet.
class GroupLeagueCounting final : public Engine::Component {
public:
    Engine::Signal<> OnEndTimer;

    void Show(const Lobby::GroupLeagueHelper::CountingData& data);

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(GroupLeagueCounting)

    Engine::Ref<Engine::Text> _titleText;
    Engine::Ref<UI2::Countdown> _timer;
};

}
