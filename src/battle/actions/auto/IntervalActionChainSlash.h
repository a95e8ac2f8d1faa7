#pragma once

#include "battle/actions/melee/ChainSlash.h"

namespace Actions::AutoAction {

// The chain slash that a monster starts by itself. It turns to each victim before the hit, not with it.
class IntervalActionChainSlash final : public RestingChainSlash<BaseAutoAction> {
public:
    using Record = Data::AutoAction::IntervalActionChainSlash;

    explicit IntervalActionChainSlash(const Record& info) : RestingChainSlash(info) {}
    void Activate() override;

private:
    void Strike(int frameCount, bool shakes) override;
};

}
