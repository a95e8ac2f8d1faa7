#pragma once

#include "battle/actions/melee/Slashing.h"

namespace Actions {

// A strike at close range: the monster stays where it is and faces each victim in turn.
template <class Base>
class StandingSlash : public Slashing<Base> {
protected:
    using Slashing<Base>::Slashing;

    // The hits that are left when the effect is over land together, and then it gives true.
    bool Strike(int frameCount, bool shakes);
};

namespace ComboAction {

// Waits for its do-action frame. With a push it ends when that does, whatever is left.
class Slash final : public StandingSlash<BaseComboAction> {
public:
    using Record = Data::ComboAction::Slash;

    explicit Slash(const Record& info) : StandingSlash(info, ScriptedPush::Look::ShakeAtEndWithoutFlash) {}
    void Activate(Ref<Actor> activator) override;
    void UpdateAction(int frameCount) override;

private:
    void DoAction();
};

}

namespace SlingAction {

// Starts at once, and ends when both its effect and its push are over.
class Slash final : public StandingSlash<BaseSlingAction> {
public:
    using Record = Data::SlingAction::Slash;

    explicit Slash(const Record& info) : StandingSlash(info, ScriptedPush::Look::ShakeAtCollision) {}
    void Activate(Ref<ActorBase> target) override;
    void UpdateAction(int frameCount) override;
};

}

}
