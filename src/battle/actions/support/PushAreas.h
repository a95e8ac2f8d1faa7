#pragma once

#include "battle/actions/bases/AreaAction.h"
#include "battle/actions/bases/BaseComboAction.h"
#include "battle/actions/bases/BaseSlingAction.h"

// Waves that roll from the owner toward one target. The pushes are in the waypoints of those they sweep
// along.
namespace Actions {

template <class Base, class KindRecord>
class PushAreaAction : public AreaAction<Base> {
public:
    using Record = KindRecord;
    explicit PushAreaAction(const Record& info) : AreaAction<Base>(info), _info(info) {}
    ~PushAreaAction() override;

protected:
    Ref<ActorBase> _aim; // without one nothing happens

private:
    void MakeParts() final;
    void DoAction() final;

    const Record& _info;
    Ref<SceneObject> _followerParent; // stays where the waves set out
};

extern template class PushAreaAction<BaseComboAction, Data::ComboAction::PushArea>;
extern template class PushAreaAction<BaseSlingAction, Data::SlingAction::PushArea>;

namespace ComboAction {

class PushArea final : public PushAreaAction<BaseComboAction, Data::ComboAction::PushArea> {
public:
    using PushAreaAction::PushAreaAction;
    void Activate(Ref<Actor> activator) override;
};

}

namespace SlingAction {

class PushArea final : public PushAreaAction<BaseSlingAction, Data::SlingAction::PushArea> {
public:
    using PushAreaAction::PushAreaAction;
    void Activate(Ref<ActorBase> target) override;
};

}

}
