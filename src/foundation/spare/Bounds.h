#pragma once

#include "foundation/shared/Vector2.h"

#include <limits>

namespace Common::Utility {

// The room between walls. It starts as none and grows with every wall that it is told of.
class Bounds {
public:
    // A wall at `position`, its face `offset` further in.
    void SetPosition(const Logic::Vector2& position, float offset);
    // The nearest point inside for something that reaches `size` far.
    Logic::Vector2 GetClampPosition(const Logic::Vector2& position, float size) const;
    bool Inner(const Logic::Vector2& position) const;

private:
    static constexpr float skinWidth = 0.01f;
    static constexpr float most = std::numeric_limits<float>::max();

    Logic::Vector2 _min{most, most};
    Logic::Vector2 _max{-most, -most};
};

}
