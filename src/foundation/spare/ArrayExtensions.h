#pragma once

#include <functional>
#include <span>
#include <vector>

// Walking an array of several dimensions, kept as its lengths.
namespace Common::Utility::ArrayExtensions {

// Steps through all positions, the first dimension fastest.
class ArrayTraverse {
public:
    explicit ArrayTraverse(std::span<const int> lengths);
    // False when the last position has been reached.
    bool Step();

    std::vector<int> Position;

private:
    std::vector<int> _maxLengths;
};

void ForEach(std::span<const int> lengths, const std::function<void(std::span<const int>)>& action);

}
