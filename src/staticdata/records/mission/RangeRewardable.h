#pragma once

#include <utility>

namespace Common::StaticData::Mission {

// A record that owns a range of reward ids, both ends included.
struct RangeRewardable {
    virtual ~RangeRewardable() = default;
    virtual std::pair<int, int> GetRewardIdRange() const = 0;
    virtual bool ContainsReward(int id) const = 0;
};

}
