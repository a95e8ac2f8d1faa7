#include "practice/flinger/Flinger.h"

#include "battle/arena/ArenaEntity.h"
#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/queries/ArenaHelper.h"
#include "engine/ui/Input.h"
#include "engine/world/Camera.h"
#include "presentation/camera/CameraManager.h"

#include <set>

namespace Practice::Flinger {

using namespace Engine;
using Battle::Actor;
using Battle::ArenaHelper::ShotCandidate;
using Touch = Platform::InputEvent::Kind;

namespace {

constexpr float PullLength = 8;
constexpr int PullFrames = 12;
constexpr float CameraSettleSeconds = 0.5f;
constexpr int ReboundsForeseen = 4;

glm::vec2 finger{0};

void Post(Touch kind) {
    Input::Post({.What = kind, .Point = finger});
}

void Post(Touch kind, glm::vec3 place) {
    finger = Presentation::CameraManager::Instance()->MainCamera()->ToScreen(place);
    Post(kind);
}

int Promise(const Actor& shooter, const ShotCandidate& candidate) {
    int points = 0;
    std::set<int> mates; // each has one combo in a shot
    for (const Ref<Actor>& touched : candidate.Touched) {
        if (touched->Team() == shooter.Team())
            points += touched->CanComboAction() && mates.insert(touched->Serial()).second ? 4 : 0;
        else
            points += !touched->IsSummoner() ? 3 : touched->SummonerFaintTurn() > 0 ? 8 : 1;
    }
    return points;
}

// Near the middle, and as far from everybody as may be: a touch on a monster would pick it.
glm::vec3 FreeGround(const Battle::ActorContainer& actors) {
    glm::vec3 best{0};
    float mostRoom = 0;
    for (const float x : {0, -3, 3, -6, 6})
        for (const float z : {0, -4, 4, -8, 8}) {
            float room = 6;
            for (const Ref<Actor>& monster : actors.AllMonsters())
                room = std::min(room, glm::distance(monster->Position(), {x, 0, z}));
            if (room > mostRoom) {
                mostRoom = room;
                best = {x, 0, z};
            }
        }
    return best;
}

}

bool MayShoot(const Battle::ArenaEntity& arena) {
    return arena.IsBuilt() && arena.IsBetweenPlays() && arena.ShotAllowable() &&
           arena.PickShotControllerCoroutine() == nullptr;
}

Shot ChooseShot(const Battle::ArenaEntity& arena) {
    Shot best{arena.CurrentTurnActor()};
    int mostPoints = -1;
    for (const Ref<Actor>& monster : arena.Actors().GetMonsters(arena.CurrentTurnTeam())) {
        const auto consider = [&](const Actor& shooter, const std::vector<ShotCandidate>& candidates) {
            for (const ShotCandidate& candidate : candidates)
                if (const int points = Promise(shooter, candidate); points > mostPoints) {
                    mostPoints = points;
                    best = {monster, candidate.Direction};
                }
            return best.Direction;
        };
        if (monster->IsShotable() && !monster->IsDead())
            Battle::ArenaHelper::GetShotDirection(monster, consider, monster->GuideLineMonsterBoundCount(),
                                                  ReboundsForeseen, ReboundsForeseen, monster->AttackSize());
    }
    return best;
}

Routine Tap(glm::vec3 place) {
    Post(Touch::PointerDown, place);
    co_yield NextFrame{};
    Post(Touch::PointerUp);
    co_yield NextFrame{};
}

Routine Aim(Shot shot) {
    co_yield Tap(shot.Monster->Position());
    co_yield Seconds{CameraSettleSeconds};
    const glm::vec3 start = FreeGround(shot.Monster->GetActorContainer());
    Post(Touch::PointerDown, start);
    for (int frame = 1; frame <= PullFrames; ++frame) {
        co_yield NextFrame{};
        Post(Touch::PointerMove, start - shot.Direction * (PullLength * float(frame) / PullFrames));
    }
    co_yield Seconds{0.2f};
}

void LetGo() {
    Post(Touch::PointerUp);
}

}
