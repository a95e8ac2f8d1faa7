/*
 * Measures pitch as the number of whole periods between the first and last rise; fewer than two
 * rises give 0.
 */
#pragma once

#include <span>
#include <vector>

namespace Engine {

// In hertz, from where the wave rises through zero.
inline double PitchOf(std::span<const float> samples, double rate = 44100) {
    // Places between samples, by a straight line: from -1 to 3 at index 5 gives 5 - 3 / 4 = 4.25.
    std::vector<double> rises;
    for (size_t i = 1; i < samples.size(); ++i)
        if (samples[i - 1] < 0 && samples[i] >= 0)
            rises.push_back(double(i) - samples[i] / (samples[i] - samples[i - 1]));
    return rises.size() < 2 ? 0 : double(rises.size() - 1) / (rises.back() - rises.front()) * rate;
}

}
