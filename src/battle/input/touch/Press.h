#pragma once

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

#include <cstddef>
#include <optional>

namespace Battle {

// What has become of the finger that is on the screen, or was there last. Once something has used it up,
// neither it nor its end counts for anything else.
struct Press {
    enum class Use {
        None,
        Screen, // a button, a panel or a popup lay under it, or a popup has opened over it
        Card,   // it rested on a monster until the monster's card opened
        Skill,  // it picked the target of one
    };

    glm::vec2 ScreenPoint{0}; // where it came down
    glm::vec3 GroundPoint{0};
    std::ptrdiff_t ShownPopups = 0; // then; one more covers the pull, as the question whether to give up
    float RestSeconds = 0;          // on its monster
    int MonsterSerial = 0;          // the living monster on which it came down; 0 once it has left it
    int ShooterSerial = 0;          // whom it aims; 0 likewise
    bool MayPick = false;           // its monster, unless the press before was on the same shooter
    bool IsOnGrip = false;          // of the joystick
    bool IsResting = true;          // it may tremble, but has not moved
    bool IsPull = false;            // it has been far enough from where it came down for a shot
    std::optional<glm::vec3> SharedStart; // where the opponent is to see the pull begin
    bool IsStartSeen = false;             // not while the line is away
    Use UsedUpBy = Use::None;
};

}
