#pragma once

#include "engine/scene/SceneObject.h"

#include <functional>
#include <map>
#include <random>
#include <string>

// Somebody who knows nothing of the game and has a phone in hand. The same seed does the same to the same
// screens. Each thing it does is printed before it is done, so that a crash shows what led to it.
class Monkey {
public:
    // `frame` runs one, of that many seconds.
    Monkey(uint32_t seed, std::function<void(double)> frame);

    // One press, drag, back key or pause, and the time until the next.
    void Act();
    // The same of somebody who wants to leave: the back key, and things that were not pressed yet.
    void LookForTheWayOut();

    int Number(int from, int to); // both may come

private:
    void Wait(double seconds);
    void PressAt(glm::vec2 place);
    void PressAgain(glm::vec2 place);
    void PressSomething(int choices);
    void Drag();
    void PressBack();
    void GoAway();
    void TypeIfAsked();
    glm::vec2 AnyPlace();

    std::mt19937 _random;
    const std::function<void(double)> _frame;
    std::map<std::string, int> _pressed; // how often, by path
    int _acts = 0;
};
