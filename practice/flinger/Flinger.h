#pragma once

#include "engine/base/Ref.h"
#include "engine/routine/Routine.h"

#include <glm/vec3.hpp>

#include <optional>

namespace Engine {
class SceneObject;
}

namespace Battle {
class Actor;
class ArenaEntity;
}

// A player of battles for the tour and for tests. It looks at the arena as anyone could, and then has nothing
// but a finger on the screen.
//
//     if (Flinger::MayShoot(*arena)) {
//         co_yield Flinger::Aim(Flinger::ChooseShot(*arena));
//         Flinger::LetGo();
//     }
namespace Practice::Flinger {

struct Shot {
    Engine::Ref<Battle::Actor> Monster;
    glm::vec3 Direction{0, 0, 1};
    float Reach = 0; // a lob is pulled until its arc is at least so long
};

// It is the player's turn, its banner has gone, and no lesson is in the way.
bool MayShoot(const Battle::ArenaEntity& arena);
// The one that the line or the hand of a lesson shows.
std::optional<Shot> ShownShot(const Battle::ArenaEntity& arena);
// The one whose guide line promises most.
Shot ChooseShot(const Battle::ArenaEntity& arena);

// Taps the monster, puts the finger down on free ground or the joystick and pulls back. It stays down.
Engine::Routine Aim(Shot shot);
void LetGo();
Engine::Routine Tap(glm::vec3 place);
// Presses every skill that the mana still pays for, and picks the weakest whom an instant one may go to.
Engine::Routine UseSkills(Engine::Ref<Battle::ArenaEntity> arena);

// In a stage: taps every line of dialogue away and each skill or monster that is pointed at, until it may
// shoot or the arena is gone.
Engine::Routine FollowLessons(Engine::Ref<Battle::ArenaEntity> arena);
// The same, and shot after shot, for as long as the arena is there: stop it at the result.
Engine::Routine PlayStage(Engine::Ref<Battle::ArenaEntity> arena);
// The button of that result which leads on: the same stage again after a loss, else the next, else the lobby.
// None until it is shown.
Engine::Ref<Engine::SceneObject> WayOnFromStage();

}
