/*
 * Moves units about during an action: the owner through or up to its enemies, or a victim to the
 * owner. Each function works out the contact frames from distance and speed, deals the damage, and
 * writes the new place both into the unit and into the marks and tracks for the shot. Distances
 * have to be taken before a position is changed, as the unit's own position is the starting point
 * of the sums.
 */
#include "engine/base/StableSort.h"
#include "practice/game/rules/shapes/ActionShapes.h"
#include "staticdata/records/battle/BattleConstants.h"

#include <algorithm>

namespace Practice::Game::Shapes {
namespace {

using namespace Common::Constants::Action;

// How far the mover gets before it touches the body.
float WayTo(const Unit& mover, Vector2 direction, const Unit& body) {
    // The circles touch when the centres are as far apart as both sizes together. A body that is
    // not met in this direction counts as 0 away.
    const auto approach =
        ApproachCircle(mover.Position, direction, body.Position, mover.AttackSize() + body.DefenseSize());
    return approach ? approach->Distance : 0;
}

// Where the mover stands when it has come up to the anchor.
Vector2 Beside(const Board& board, const Unit& mover, const Unit& anchor) {
    // Touching plus a gap of 0.1, but never more than the distance there is, so the mover is not
    // sent backwards. With sizes 1 and 1.5 it stops 2.6 away; if it was only 2 away already, it
    // stays at 2.
    const float apart = std::min(mover.DefenseSize() + anchor.DefenseSize() + 0.1f,
                                 Vector2::Distance(mover.Position, anchor.Position));
    return board.ClearOfWalls(anchor.Position + DirectionTo(anchor.Position, mover.Position) * apart,
                              mover.DefenseSize());
}

// Gives the frame of the last place.
int Carry(ActionPlay& play, Vector2 direction, float length, int first, int frames) {
    const Vector2 from = play.Owner.Position;
    // Both ends are included, so 10 frames give 11 places, marked from 1 on because Rush uses mark
    // 0 for itself. Each place is reckoned from the start, so rounding does not add up. The number
    // of frames must not be 0.
    for (int step = 0; step <= frames; ++step) {
        play.Owner.Position =
            from + direction * (length * static_cast<float>(step) / static_cast<float>(frames));
        play.Mark(step + 1, first + step, &play.Owner, play.Owner.Position);
        play.Now.Track(play.Owner, first + step, play.Owner.Position);
    }
    return first + frames;
}

}

void Rush(ActionPlay& play, const Parts::RushInfo& rush, Vector2 direction) {
    if (play.Target == nullptr)
        return;
    Unit& owner = play.Owner;
    const int first = play.Start + Frames(rush.StartTime);
    float length = play.State.RoomAhead(owner.Position, direction, owner.AttackSize());
    std::vector<Unit*> victims = play.EnemiesAlong(owner.Position, direction, length, owner.AttackSize());
    // Sorted by the way to the touch, not to the middle: a large body farther off may be met
    // before a small one that is nearer.
    Engine::StableSort(victims, {}, [&](const Unit* victim) { return WayTo(owner, direction, *victim); });
    // If the rush ends at the first body, all others are dropped and the way is cut to where the
    // two touch. Without victims it runs on as far as there is room.
    if (rush.IsStopFirstCollision && !victims.empty()) {
        victims.resize(1);
        length = std::min(length, WayTo(owner, direction, *victims.front()));
    }

    play.HitsOneByOne = true;
    const Unit* aimedAt = victims.empty() ? play.Target : victims.front();
    play.Mark(0, play.Start, aimedAt);
    play.TurnTo(aimedAt);
    for (Unit* victim : victims) {
        // This has to happen before Carry, because WayTo measures from where the owner stands.
        const int frame = first + TravelFrames(rush.MoveParams, WayTo(owner, direction, *victim));
        HurtInSeries(play, rush, *victim, frame);
        if (victim->IsMonster() && rush.SealComboActionTurn > 0)
            victim->SealedTurns = rush.SealComboActionTurn;
    }
    // Leaves the owner at the end of the rush, which is where the splash then goes off.
    const int end = Carry(play, direction, length, first, std::max(1, TravelFrames(rush.MoveParams, length)));
    if (rush.SplashInfo != nullptr)
        Splash(play, *rush.SplashInfo, owner.Position, end);
    // All are pushed at the frame where the rush ends, however early each of them was touched.
    for (Unit* victim : victims)
        Push(play, rush.PushInfo.get(), *victim, end, direction);
}

void Chain(ActionPlay& play, const Parts::DistanceHitInfo& slash, const Parts::OffsetInfo* beside, int hops) {
    const int hopFrames = Frames(slash.MovingTime + slash.StartTime) + 1;
    // The time from the first to the last hit on one victim: 3 hits 5 frames apart take 10.
    const int slashFrames = (slash.MaxHitCount - 1) * std::max(1, Frames(slash.HitInterval));
    const int deadline = play.Start + Frames(slash.TotalProcessTime) - 2; // no hit is shown after it
    std::vector<Unit*> left = play.Enemies();
    play.HitsOneByOne = true;
    int frame = play.Start;
    Vector2 place = play.Owner.Position;
    // A hop is begun only if its last hit still fits in before the deadline. With a start at 0, 11
    // frames for the hop, 10 for the hits and a deadline of 58, hits end at 21 and 42; a third hop
    // would end at 63 and is left out.
    for (Unit* victim = play.Target;
         victim != nullptr && hops-- > 0 && frame + hopFrames + slashFrames <= deadline;) {
        play.Mark(LockOnIndex, frame + hopFrames, victim);
        HurtInSeries(play, slash, *victim, frame + hopFrames);
        // The next hop sets out when the last hit on this victim has fallen.
        frame = play.LastHitFrame;
        const Vector2 hop = DirectionTo(place, victim->Position);
        // The offset turns with the direction of the hop, so it means the same side of each
        // victim. Only this local place moves on; the owner's own position stays, since it returns
        // in the end.
        place = victim->Position + OffsetOf(beside, hop);
        play.Owner.Facing = DirectionTo(place, play.Owner.Position, hop); // homeward, unless it is there
        std::erase(left, victim);
        // The reach counts from the victim just struck. Being out of the list, it cannot be chosen
        // again.
        victim = Nearest(left, victim->Position, slash.Distance);
    }
    // No hop fitted in or there was no target, so there is no return to show either.
    if (frame == play.Start)
        return;
    play.Mark(0, frame, nullptr, play.Owner.Position);
    if (slash.ReturnInfo != nullptr)
        play.Now.BusyUntil(frame + Frames(slash.ReturnInfo->StartTime + slash.ReturnInfo->MovingTime));
}

// Four records: the combo's own marker, the throw, the catch and, for one who can be moved, the end of the
// pull.
void Grab(ActionPlay& play, const Data::ComboAction::Grab& grab) {
    // There must be a target; the caller has to have seen to that.
    Unit& victim = *play.Target;
    const int thrown = play.Start + Frames(grab.StartTime);
    const int caught =
        thrown + TravelFrames(grab.ThrowSpeed, Vector2::Distance(play.Owner.Position, victim.Position));
    const int pulled = caught + Frames(grab.DelayTime);
    play.TurnTo(&victim);
    play.Mark(0, thrown, &victim, play.Owner.Position);
    play.Mark(1, caught, &victim, victim.Position);
    // The shield is given before the damage below, so the victim already has it when the hit is
    // dealt. Minions get none.
    if (!victim.IsMinion())
        victim.AddShield(static_cast<int>(play.Value(ActionTableType::Shield, victim)), grab.ShieldAliveTurn);
    play.Hurt(victim, pulled, ActionTableType::Damage);
    if (!play.State.CanBeMoved(victim))
        return;
    // The new place is worked out while the victim still stands at the old one, which is then kept
    // as the start of the pull.
    const Vector2 from = std::exchange(victim.Position, Beside(play.State, victim, play.Owner));
    const int end = pulled + TravelFrames(grab.PullingSpeed, Vector2::Distance(from, victim.Position));
    // Two points are tracked, so the victim counts as standing still until the pull begins and not
    // as drifting from an earlier point.
    play.Now.Track(victim, pulled, from);
    play.Now.Track(victim, end, victim.Position);
    play.Mark(2, end, &victim, victim.Position);
}

void Haul(ActionPlay& play, const Data::SlingAction::GrabMove& grab) {
    Unit& owner = play.Owner;
    play.TurnTo(play.Target);
    // The reverse of Grab: here the owner is drawn to the target. The old place is kept because
    // the first mark needs it.
    const Vector2 from = std::exchange(owner.Position, Beside(play.State, owner, *play.Target));
    const float way = Vector2::Distance(from, owner.Position);
    // The way is counted twice, once for the throw and once for the pull, each at its own speed.
    const int end = play.Start + Frames(grab.StartTime + grab.DelayTime) +
                    TravelFrames(grab.ThrowSpeed, way) + TravelFrames(grab.PullingSpeed, way);
    play.Now.Track(owner, end, owner.Position);
    play.Mark(0, play.Start, play.Target, from);
    play.Mark(1, end, &owner, owner.Position);
}

}
