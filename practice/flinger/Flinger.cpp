/*
 * Plays battles by reading the arena and then touching the screen through Finger. A shot comes
 * from a lesson's hint (ShownShot) or from scoring the foreseen paths (ChooseShot); Aim turns it
 * into a pull, and LetGo ends that pull. PlayStage strings these together, with FollowLessons
 * clearing the lessons before each shot. The routines run over many frames in which the arena or a
 * widget can disappear, so those that hold such a reference test it again after waiting.
 */
#include "practice/flinger/Flinger.h"

#include "battle/arena/ArenaEntity.h"
#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/queries/ArenaHelper.h"
#include "battle/core/skills/SkillActivator.h"
#include "battle/core/skills/SkillHelper.h"
#include "battle/input/guides/HighAngleArrow.h"
#include "battle/input/touch/UIRaycaster.h"
#include "engine/scene/Scenes.h"
#include "engine/world/Camera.h"
#include "engine/world/LineGraphic.h"
#include "online/player/UserConfig.h"
#include "practice/flinger/Finger.h"
#include "presentation/camera/CameraManager.h"
#include "staticdata/records/battle/skills/SkillInfo.h"

#include <set>

namespace Practice::Flinger {

using namespace Engine;
using Battle::Actor;
using Battle::ArenaHelper::ShotCandidate;

namespace {

constexpr float PullLength = 8;
constexpr float LongestPull = 14;
constexpr int PullFrames = 12;
constexpr float CameraSettleSeconds = 0.5f;
constexpr int ReboundsForeseen = 4;
constexpr float ReadingSeconds = 0.7f;
constexpr int CalmFrames = 4; // a step's dialogue begins a frame after the step

glm::vec2 OnScreen(glm::vec3 place) {
    return Presentation::CameraManager::Instance()->MainCamera()->ToScreen(place);
}

bool IsMyTurn(const Battle::ArenaEntity& arena) {
    return arena.IsBuilt() && arena.IsBetweenPlays() && arena.ShotAllowable() &&
           arena.PickShotControllerCoroutine() == nullptr && arena.MissionResetDone();
}

// An object that exists but is hidden counts as none.
Ref<SceneObject> ShownAt(std::string_view path) {
    const Ref<SceneObject> object = Scenes::FindByPath(path);
    return object && object->IsShownInScene() ? object : nullptr;
}

// Dialogue comes first, even outside the player's turn. After it, and in the player's turn only,
// come a skill in the bar that has a child "Hand", and last the mark on a monster.
Ref<SceneObject> WhatALessonAsksFor(const Battle::ArenaEntity& arena) {
    if (const Ref<SceneObject> dialogue = ShownAt("TutorialMessage/Dialogue"); dialogue || !IsMyTurn(arena))
        return dialogue;
    if (const Ref<SceneObject> bar = ShownAt("Main Canvas/Layout/Panels/Mine/Skills"))
        for (const Ref<SceneObject>& skill : bar->Children())
            if (skill->Child("Hand"))
                return skill;
    return ShownAt("TutorialMessage/PickMark");
}

// Without a HighAngleArrow in the scene this is false, and likewise for a Reach of 0, since no
// distance is below it. Aim then makes no extra pull.
bool FallsShort(const Shot& shot) {
    const auto arc = Scenes::FindComponent<Battle::HighAngleArrow>();
    return arc && glm::distance(arc->GetArrivedPosition(), shot.Monster->Position()) < shot.Reach;
}

// Scores the actors that a candidate's path touches. A teammate able to combo gives 4 once, an
// enemy monster 3 per touch, an enemy summoner 8 while its faint turn is above 0 and else 1.
// Touching one such mate twice, a monster and a standing summoner gives 4 + 0 + 3 + 1 = 8.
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

Ref<SceneObject> ButtonOf(int skillId) {
    const std::string panel = "Main Canvas/Layout/Panels/Mine/";
    const Ref<SceneObject> inBar = ShownAt(panel + "Skills/Skill" + std::to_string(skillId));
    // A skill without a shown button in the bar, such as "Skill7" for id 7, is looked for at the
    // summoner's panel.
    return inBar ? inBar : ShownAt(panel + "Summoner");
}

Ref<Actor> WeakestTarget(const Battle::ArenaEntity& arena, int skillId) {
    Ref<Actor> weakest;
    // Both sides are searched, because the skill's own check decides whom it may go to. Among
    // equals in hit points the first one met stays.
    for (const auto side : {Common::Types::TeamType::Black, Common::Types::TeamType::White})
        arena.ActorForEach(side, [&](Actor& actor) {
            if (!actor.IsDead() && arena.Skills().CanActiveInstantSkill(&actor, skillId) &&
                (!weakest || actor.Hp() < weakest->Hp()))
                weakest = &actor;
        });
    return weakest;
}

// At the joystick, if there is one. Else near the middle, and as far from everybody as may be: a touch on a
// monster would pick it.
glm::vec3 WherePullsBegin(const Battle::ActorContainer& actors) {
    if (Lobby::UserConfig::InputType() == Lobby::InputType::TypeA)
        return Battle::ArenaHelper::GetOrderByShotDraggablePosition();
    glm::vec3 best{0};
    float mostRoom = 0;
    for (const float x : {0, -3, 3, -6, 6})
        for (const float z : {0, -4, 4, -8, 8}) {
            // Room counts up to 6, and a later spot must have strictly more to replace an earlier
            // one. So the first spot with nobody within 6 wins, which is the origin if that is
            // free.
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
    // Projects the arena's origin to the screen and asks whether UI lies there, so something
    // covering the middle holds the shot back.
    return IsMyTurn(arena) && !Battle::UIRaycaster::Instance()->IsEntered(OnScreen({0, 0, 0}));
}

std::optional<Shot> ShownShot(const Battle::ArenaEntity& arena) {
    if (const Ref<SceneObject> firstLeg = Scenes::Find("GuideLine_Hint")) {
        const std::vector<glm::vec3>& ends = firstLeg->Get<LineGraphic>()->Points();
        // The line's first point tells whose shot it is: the monster of the side in turn that
        // stands within 1 of it. If none does, the hand below is tried.
        for (const Ref<Actor>& monster : arena.Actors().GetMonsters(arena.CurrentTurnTeam()))
            if (glm::distance(monster->Position(), ends[0]) < 1)
                return Shot{monster, glm::normalize(ends[1] - ends[0]), glm::distance(ends[0], ends[1])};
    }
    const Ref<SceneObject> hand = ShownAt("Main Canvas/ShotMessage/ShotHandMotion");
    if (!hand)
        return std::nullopt;
    // Turns the hand's upward direction on the screen into one on the ground, with y becoming z.
    // An unrotated hand gives (0, 0, 1).
    const glm::vec3 up = hand->Transform.LocalRotation() * glm::vec3(0, 1, 0);
    return Shot{arena.CurrentTurnActor(), {up.x, 0, up.y}};
}

Shot ChooseShot(const Battle::ArenaEntity& arena) {
    Shot best{arena.CurrentTurnActor()};
    // Below the lowest possible score, so that even a path worth 0 points replaces the default.
    // With no candidate at all, the actor in turn shoots along (0, 0, 1).
    int mostPoints = -1;
    for (const Ref<Actor>& monster : arena.Actors().GetMonsters(arena.CurrentTurnTeam())) {
        // GetShotDirection hands the candidates to this callback, which keeps the best across all
        // monsters. The direction it returns is just what that call expects back; the call's own
        // result is not used here.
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
    return Finger::Tap(OnScreen(place));
}

// The monster is tapped first to pick it, and the camera gets time to settle before the starting
// spot is projected to the screen.
Routine Aim(Shot shot) {
    co_yield Tap(shot.Monster->Position());
    co_yield Seconds{CameraSettleSeconds};
    const glm::vec3 start = WherePullsBegin(shot.Monster->GetActorContainer());
    Finger::PutDown(OnScreen(start));
    for (int frame = 1; frame <= PullFrames; ++frame) {
        co_yield NextFrame{};
        // The finger moves against the shot's direction, 8 / 12 or about 0.67 units a frame. Each
        // place is projected anew, so the pull keeps its length in the world if the camera moves.
        Finger::MoveTo(OnScreen(start - shot.Direction * (PullLength * float(frame) / PullFrames)));
    }
    // Lengthens a lob's pull by 0.1 a frame until its arc reaches far enough or the pull comes to
    // 14. The frame between steps lets the arc follow the finger before it is measured again.
    for (float pull = PullLength; pull < LongestPull && FallsShort(shot); pull += 0.1f) {
        Finger::MoveTo(OnScreen(start - shot.Direction * pull));
        co_yield NextFrame{};
    }
    co_yield Seconds{0.2f};
}

Routine UseSkills(Ref<Battle::ArenaEntity> arena) {
    // Mana is counted down here rather than read again. With 5 mana and costs of 3, 3 and 2, the
    // first and third skills are used.
    int mana = arena->GetMp();
    for (const int id : arena->Skills().GetUsableSkills(false)) {
        const int cost = Skill::Helper::FindRecord(id)->UsingCost;
        const Ref<SceneObject> button = ButtonOf(id);
        if (!button || cost > mana)
            continue;
        mana -= cost;
        co_yield Finger::Tap(Finger::MiddleOf(*button));
        co_yield Seconds{ReadingSeconds};
        // A skill that is not toggled after its tap needs no target. The arena may also have gone
        // during the wait.
        if (!arena || arena->GetToggledInstantSkillId() != id)
            continue;
        if (const Ref<Actor> target = WeakestTarget(*arena, id))
            co_yield Tap(target->Position());
        co_yield Seconds{2 * ReadingSeconds};
        if (arena)
            arena->ReleaseInstanteSkill(); // when somebody else lay under the finger
    }
}

void LetGo() {
    // Lifts at the end of Aim's pull, so no other touch may come between the two.
    Finger::Lift();
}

Routine FollowLessons(Ref<Battle::ArenaEntity> arena) {
    // Calm frames must follow one another: a new request, or a frame in which shooting is not
    // possible, starts the count at 0 again.
    for (int calmFrames = 0; arena && calmFrames < CalmFrames;) {
        if (const Ref<SceneObject> asked = WhatALessonAsksFor(*arena)) {
            co_yield RealSeconds{ReadingSeconds};
            // The widget may have disappeared while the line was being read.
            if (asked)
                co_yield Finger::Tap(Finger::MiddleOf(*asked));
            calmFrames = 0;
        } else {
            calmFrames = MayShoot(*arena) ? calmFrames + 1 : 0;
        }
        co_yield NextFrame{};
    }
}

Routine PlayStage(Ref<Battle::ArenaEntity> arena) {
    while (true) {
        co_yield FollowLessons(arena);
        co_yield RealSeconds{ReadingSeconds};
        // FollowLessons also ends when the arena is gone, so this is the way out of the loop.
        if (!arena)
            co_return;
        // A shot that a lesson shows goes before the one with the best score.
        co_yield Aim(ShownShot(*arena).value_or(ChooseShot(*arena)));
        LetGo();
        co_yield RealSeconds{ReadingSeconds};
    }
}

Ref<SceneObject> WayOnFromStage() {
    const Ref<SceneObject> result = Scenes::Find("StoryMissionResult");
    if (!result)
        return nullptr;
    const bool isLost = result->Find("Panel/Fail")->IsShown();
    // The lobby button is the fallback in both cases. After a loss the next stage is not offered,
    // even if its button is shown.
    for (const char* name : {isLost ? "Buttons/Retry" : "Buttons/Next", "Buttons/Lobby"})
        if (const Ref<SceneObject> button = result->Find(name); button->IsShownInScene())
            return button;
    return nullptr;
}

}
