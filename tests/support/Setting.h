#pragma once

#include <cstdlib>

// A number that the environment may change, so that a test can run for longer: SOAK_BATTLES=1000.
inline int Setting(const char* name, int usually) {
    const char* text = std::getenv(name);
    return text != nullptr ? std::atoi(text) : usually;
}
