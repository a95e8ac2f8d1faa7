#pragma once

#include <functional>
#include <memory>

namespace Battle {

class Actor;
class ActorContainer;
class IAutoAction;
class IComboAction;
class IInputController;
class ISlingAction;
class ISummonerAction;

// Make the parts of an actor whose kinds live in the rooms above. An action is asked for only when the actor
// has its record (`actor.Info()->ComboActionInfo`, ...), and the actor calls Init on whatever it gets. A
// maker may be empty or give none: the actor then does without that part.
struct ActorMakers {
    std::function<std::unique_ptr<IInputController>(Actor&, ActorContainer&)> InputController;
    std::function<std::unique_ptr<IComboAction>(Actor&)> ComboAction;
    std::function<std::unique_ptr<ISlingAction>(Actor&)> SlingAction;
    std::function<std::unique_ptr<IAutoAction>(Actor&)> AutoAction;
    std::function<std::unique_ptr<ISummonerAction>(Actor&)> SummonerAction;
};

}
