#pragma once

#include "engine/math/Curve.h"

#include <string>
#include <vector>

namespace Engine {

// How properties move over some seconds, and what is called on the way. Plain data, shared by all who play
// it.
class AnimationClip {
public:
    // Property names: see AnimatedValue.
    struct Track {
        std::string Path; // below the animated object; empty is that object itself
        std::string Property;
        Curve Values;
    };
    // Every component of the animated object (or of the one at the path) that has an operation of this name
    // is called.
    struct Call {
        float Time = 0;
        std::string Operation;
        std::string Text; // handed over, if the operation takes something
        std::string Path;
    };

    float Length = 0; // in seconds
    bool Loops = false;
    std::vector<Track> Tracks;
    std::vector<Call> Calls; // in the order of their times
};

}
