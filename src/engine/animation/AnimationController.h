#pragma once

#include "engine/animation/AnimationClip.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// A state's or parameter's name, which animators look up by its number. Whoever plays one often may keep the
// number; 0 is none.
struct AnimationName {
    constexpr AnimationName(std::string_view name) : Text(name), Hash(HashOf(name)) {}
    constexpr AnimationName(const char* name) : AnimationName(std::string_view(name)) {}
    AnimationName(const std::string& name) : AnimationName(std::string_view(name)) {}
    constexpr explicit AnimationName(int hash) : Hash(hash) {}

    static constexpr int HashOf(std::string_view name) {
        uint32_t hash = 2166136261u;
        for (const char letter : name)
            hash = (hash ^ static_cast<uint8_t>(letter)) * 16777619u;
        return name.empty() ? 0 : static_cast<int>(hash);
    }

    std::string_view Text; // empty when only the number is known
    int Hash = 0;
};

// The states that an animated object can be in, and what leads from one to another. Plain data, shared by all
// who are animated alike.
class AnimationController {
public:
    enum class ParameterKind { Float = 1, Int = 3, Bool = 4, Trigger = 9 };
    struct Parameter {
        std::string Name;
        ParameterKind Kind = ParameterKind::Bool;
        float Value = 0; // at the start; a switch is 1 or 0
    };

    struct Condition {
        enum class Test { IsOn, IsOff, Is, Above, Below };
        std::string Parameter;
        Test Test = Test::IsOn;
        float Value = 0;
    };
    // Taken as soon as all its conditions hold; triggers among them are used up.
    struct Transition {
        std::string To;
        std::vector<Condition> When;
        bool AtEnd = false; // not before the clip has run through
        float Fade = 0;     // seconds
    };

    struct State {
        std::string Name;
        AnimationClip Clip;
        float Speed = 1;
        std::string SpeedBy; // a parameter that the speed is multiplied with
        std::vector<Transition> Leaves;
    };

    std::vector<Parameter> Parameters;
    std::vector<State> States; // the first one is where it starts
    std::vector<Transition> FromAnywhere;

    const State* Find(AnimationName name) const;
};

}
