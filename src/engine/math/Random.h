#pragma once

#include <glm/vec2.hpp>

#include <cstddef>
#include <cstdint>
#include <functional>
#include <utility>

// The one source of chance. Main thread only. Each operation says how often it draws, so that a known source
// gives known results.
namespace Engine::Random {

// From now on the same numbers come for the same seed.
void Seed(uint32_t seed);
// Tests hand in their own draws, each from 0 to 1; an empty source gives the own one back.
using Source = std::function<double()>;
void SetSource(Source source);

double Fraction();                 // from 0 to 1, both included; one draw, like each of these two:
int Int(int from, int end);        // `end` itself never comes; `from` when there is nothing between them
float Float(float from, float to); // both may come
glm::vec2 InCircle();              // of radius 1, evenly; two draws: direction, then distance

// Any element of a list, which must have some; one draw.
template <class List>
auto& Pick(List& list) {
    return list[static_cast<size_t>(Int(0, static_cast<int>(list.size())))];
}

// In place, every order as likely as any other; one draw less than there are elements.
template <class List>
void Shuffle(List& list) {
    for (size_t left = list.size(); left > 1; --left)
        std::swap(list[left - 1], list[static_cast<size_t>(Int(0, static_cast<int>(left)))]);
}

}
