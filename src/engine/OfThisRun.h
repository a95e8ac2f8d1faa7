#pragma once

#include "engine/Frame.h"

#include <optional>

namespace Engine {

// The one T of the running app: made when it is first asked for, and gone at the end of the run.
template <class T>
T& OfThisRun() {
    static std::optional<T> one;
    if (!one) {
        one.emplace();
        AtEndOfRun([] { one.reset(); });
    }
    return *one;
}

// For what is made from bundles or tables, or tells of the player: gone also when the game starts anew in
// place.
template <class T>
T& OfThisStart() {
    static std::optional<T> one;
    if (!one) {
        one.emplace();
        AtNextStart([] { one.reset(); });
    }
    return *one;
}

}
