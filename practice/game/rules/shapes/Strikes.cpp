/*
 * Works out the strikes of an action: splashes, beams, a slash and pushing waves. Each function
 * settles place, direction and frame, then leaves the hits to helpers such as Splashes, Beam and
 * HurtInSeries. Those that aim at a target do nothing without one.
 */
#include "practice/game/rules/shapes/ActionShapes.h"
#include "staticdata/records/battle/BattleConstants.h"

namespace Practice::Game::Shapes {

using namespace Common::Constants::Action;

void Bomb(ActionPlay& play, const PartList<Parts::SplashInfo>& splashes) {
    if (play.Family == ActionFamily::Sling)
        play.Mark(play.Volley, play.Start, play.Target);
    for (const auto& splash : splashes)
        play.Hold(splash->TotalProcessTime);
    Splashes(play, splashes, play.Owner.Position, play.Start);
}

void Beams(ActionPlay& play, const PartList<Parts::LaserInfo>& lasers, bool canHitTwice) {
    // The lasers share one list of those struck, by which a unit can be spared a second hit; with
    // canHitTwice, Beam gets null instead.
    std::vector<Unit*> struck;
    for (int index = 0; const auto& laser : lasers) {
        // A forced aim replaces the direction of every laser, so they all go the same way.
        const Vector2 direction =
            play.IsAimForced ? play.Aim() : SeenBy(play.Owner.Team, laser->WorldDirection);
        if (const Unit* barrier = Beam(play, *laser, play.Owner.Position, direction, play.Start,
                                       canHitTwice ? nullptr : &struck))
            play.Mark(index, play.Start + 1, barrier);
        play.Hold(laser->TotalProcessTime);
        // Counts lasers without a barrier too, so a mark's index is the laser's place in the list.
        ++index;
    }
}

void AimedBeam(ActionPlay& play, const Parts::LaserInfo& laser) {
    if (play.Target == nullptr)
        return;
    play.LockOn();
    play.TurnTo(play.Target);
    if (play.Family == ActionFamily::Sling)
        play.Mark(DoActionIndex, play.Start, play.Target);
    play.Hold(laser.TotalProcessTime);
    Beam(play, laser, play.Owner.Position, play.Aim(), play.Start);
}

void Slash(ActionPlay& play, const Parts::DistanceHitInfo& slash) {
    if (play.Target == nullptr)
        return;
    play.Owner.Facing = play.Aim();
    play.Hold(slash.TotalProcessTime);
    // If the play starts at 10 and both times make 15 frames, the series begins at 25. The push
    // and its marks use the frame that the series returns.
    const int last =
        HurtInSeries(play, slash, *play.Target, play.Start + Frames(slash.StartTime + slash.MovingTime));
    if (play.Family == ActionFamily::Combo) // one in flight looks along its way again
        play.Now.TurnLater(play.Owner, *play.Target, last);
    // An empty result means there is no end to mark, so neither mark is written.
    if (const std::optional<int> rest = Push(play, slash.PushInfo.get(), *play.Target, last, play.Aim())) {
        play.Mark(PushTargetIndex, last, play.Target);
        play.Mark(PushEndedIndex, *rest, play.Target);
    }
}

void Waves(ActionPlay& play, const PartList<Parts::PushAreaInfo>& waves) {
    if (play.Target == nullptr)
        return;
    play.LockOn();
    play.TurnTo(play.Target);
    // Place and direction are fixed before the loop, so pushes cannot bend the path of later
    // waves.
    const Vector2 from = play.Owner.Position;
    const Vector2 direction = play.Aim();
    for (const auto& wave : waves) {
        for (Unit* victim : play.EnemiesAlong(from, direction, wave->MoveDistance, wave->Radius)) {
            // Contact comes at the sum of both radii: a wave of 2 meets a victim of size 1 at
            // distance 3. Without an approach the travel counts as 0.
            const auto approach =
                ApproachCircle(from, direction, victim->Position, wave->Radius + victim->DefenseSize());
            const int frame = play.Start + Frames(wave->StartTime) +
                              TravelFrames(wave->MoveParams, approach ? approach->Distance : 0);
            HurtInSeries(play, *wave, *victim, frame);
            Push(play, wave->PushInfo.get(), *victim, frame, direction);
        }
    }
}

}
