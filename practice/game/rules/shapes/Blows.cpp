/*
 * Works out whom splashes, beams and missiles meet and when, and deals the damage. Each picks its
 * victims by geometry, hands them to HurtInSeries for their hits and, for splashes and beams, to
 * Push. The missiles end in Burst, which sets off their splashes where and when the flight stops.
 * Times from the records are in seconds and are turned into frames before they are added up.
 */
#include "practice/game/rules/shapes/Blows.h"

#include "practice/game/rules/Slide.h"
#include "staticdata/records/battle/ActorInfo.h"

#include <algorithm>

namespace Practice::Game {
namespace {

constexpr int LongestTravel = 240; // frames, whatever the tables say

int LaunchFrame(const Parts::MissileInfo& missile, int start) {
    return start + Frames(missile.StartTime + missile.ActivateTime);
}

Vector2 LaunchPlace(const Play& play, const Parts::MissileInfo& missile, Vector2 from) {
    // The ordinary offset turns with the owner's facing. A fixed world offset starts from the
    // place this gives.
    const Vector2 place = from + OffsetOf(missile.Offset.get(), play.Owner.Facing);
    return missile.FixedWorldOffset != nullptr
               ? missile.FixedWorldOffset->GetPosition(place, play.Team == TeamType::Black)
               : place;
}

MissileEnd Burst(Play& play, const Parts::MissileInfo& missile, MissileEnd end) {
    // Also for a missile without splashes or victims, so the shot does not end while it is still
    // flying.
    play.Now.BusyUntil(end.Frame);
    Splashes(play, missile.SplashInfos, end.Place, end.Frame);
    return end;
}

}

Vector2 OffsetOf(const Parts::OffsetInfo* offset, Vector2 facing) {
    if (offset == nullptr)
        return Vector2::Zero;
    // The ground is flat here: the record's Z becomes the second coordinate.
    const Vector2 onGround(offset->X, offset->Z);
    return offset->Type == Common::Types::OffsetType::World ? onGround
                                                            : Vector2::GetLocalOffset(facing, onGround);
}

Vector2 SeenBy(TeamType team, Vector2 direction) {
    // White sees the field turned round, so both axes change sign: (0, 1) becomes (0, -1). A
    // record without a direction falls back to the team's own forward.
    return DirectionTo(Vector2::Zero, team == TeamType::White ? -direction : direction, Forward(team));
}

int TravelFrames(const PartList<Parts::MoveParamInfo>& speeds, float distance) {
    int frames = 0;
    // The limit also ends the loop when there are no speeds or they are all 0, where the distance
    // would never shrink. A distance of 0 takes 0 frames, so callers that divide by the result
    // raise it to 1.
    while (distance > 0 && frames < LongestTravel) {
        // The speeds of all steps that have begun add up. With 10 from the start and 5 from frame
        // 30, the thing moves at 15 per second from frame 30 on.
        for (const auto& step : speeds)
            if (Frames(step->StartTime) <= frames)
                distance -= step->MoveSpeed * FrameSeconds;
        ++frames;
    }
    return frames;
}

int TravelFrames(float speed, float distance) {
    // Unlike the count by steps above, this gives at least 1 frame, also for a speed of 0.
    return speed > 0 ? std::clamp(Frames(distance / speed), 1, LongestTravel) : 1;
}

int HurtInSeries(Play& play, const Parts::BaseHitInfo& hit, Unit& victim, int frame) {
    // The number for each victim goes first; the general one counts only if that is not set.
    const int count = hit.MaxHitCountPerActor > 0 ? hit.MaxHitCountPerActor : hit.MaxHitCount;
    const int interval = Frames(hit.HitInterval);
    // Three hits 10 frames apart from frame 50 on fall at 50, 60 and 70, and 70 is returned. With
    // a count of 0 nobody is hurt and the first frame comes back.
    for (int done = 0; done < count; ++done)
        play.Hurt(victim, frame + done * interval, hit.TableType);
    return frame + std::max(0, count - 1) * interval;
}

std::optional<int> Push(Play& play, const Parts::PushInfo* push, Unit& victim, int frame, Vector2 direction) {
    if (push == nullptr)
        return std::nullopt;
    return Push(play.Now, victim, frame, direction, push->Speed, push->Damping);
}

void Splash(Play& play, const Parts::SplashInfo& splash, Vector2 centre, int start) {
    if (splash.Radius <= 0)
        return;
    // The offset follows the direction of the team, not the way the owner faces.
    centre += OffsetOf(splash.Offset.get(), Forward(play.Team));
    const int frame = start + Frames(splash.StartTime);
    for (Unit* victim : play.EnemiesAround(centre, splash.Radius)) {
        HurtInSeries(play, splash, *victim, frame);
        // Whoever stands exactly in the centre is pushed forward, as there is no direction away
        // from it. The push comes with the first hit of the series and does not wait for the last.
        Push(play, splash.PushInfo.get(), *victim, frame,
             DirectionTo(centre, victim->Position, Forward(play.Team)));
    }
}

void Splashes(Play& play, const PartList<Parts::SplashInfo>& splashes, Vector2 centre, int start) {
    for (const auto& splash : splashes)
        Splash(play, *splash, centre, start);
}

Unit* Beam(Play& play, const Parts::LaserInfo& laser, Vector2 from, Vector2 direction, int start,
           std::vector<Unit*>* struck) {
    const int frame = start + Frames(laser.StartTime);
    for (Unit* victim : play.EnemiesAlong(from, direction, laser.Distance, laser.Radius)) {
        // A victim already in the list is spared damage and push, but it can still end the beam
        // below.
        if (struck == nullptr || std::ranges::count(*struck, victim) == 0) {
            HurtInSeries(play, laser, *victim, frame);
            Push(play, laser.PushInfo.get(), *victim, frame, direction);
        }
        if (struck != nullptr)
            struck->push_back(victim);
        // The monster with the barrier is hurt first and then stops the beam for those behind it,
        // which relies on EnemiesAlong giving the nearer ones first. A beam that starts at that
        // monster's own place is not stopped by it.
        if (victim->IsMonster() && victim->Info->HasBarrier && victim->Position != from)
            return victim;
    }
    return nullptr;
}

MissileEnd FlyStraight(Play& play, const Parts::MissileInfo& missile, Vector2 from, Vector2 direction,
                       int start, std::vector<Unit*>& struck, int mostHits) {
    from = LaunchPlace(play, missile, from);
    const auto frameAt = [&](float way) {
        return LaunchFrame(missile, start) + TravelFrames(missile.MoveParams, way);
    };
    float length = missile.Distance;
    // A wall can only shorten the flight, never lengthen it beyond the record's distance.
    if (missile.DestroyWhenWallHit)
        length = std::min(length, play.State.RoomAhead(from, direction, 0.1f));

    // Counts down with each victim: 3 lets the missile end at the third, while 0 and 1 both end it
    // at the first.
    int hitsLeft = missile.MaxPenetrateCount;
    for (Unit* victim : play.EnemiesAlong(from, direction, length, missile.Radius)) {
        // One who has had enough hits is flown through. He neither stops the missile nor uses up
        // any of its penetration.
        if (mostHits > 0 && std::ranges::count(struck, victim) >= mostHits)
            continue;
        const auto approach =
            ApproachCircle(from, direction, victim->Position, missile.Radius + victim->DefenseSize());
        // The way to the first touch of the two circles. It is at least 0.5, also when the missile
        // starts inside the victim or no approach is found.
        const float way = std::max(approach ? approach->Distance : 0, 0.5f);
        // The caller's list is added to, so the limit holds across all missiles that share it.
        struck.push_back(victim);
        HurtInSeries(play, missile, *victim, frameAt(way));
        if (--hitsLeft <= 0) {
            length = way;
            break;
        }
    }
    // The end is the last victim's place of contact if the penetration ran out, else the wall or
    // the full distance.
    return Burst(play, missile, {from + direction * length, frameAt(length)});
}

MissileEnd FlyTo(Play& play, const Parts::MissileInfo& missile, Vector2 from, Vector2 to, Unit* target,
                 int start) {
    const float way = Vector2::Distance(LaunchPlace(play, missile, from), to);
    const int frame = LaunchFrame(missile, start) + std::max(1, TravelFrames(missile.MoveParams, way));
    if (target != nullptr)
        HurtInSeries(play, missile, *target, frame);
    return Burst(play, missile, {to, frame});
}

int HomingArrival(const Parts::CurvedMissileInfo& missile, Vector2 from, const Unit& target, int start) {
    // The way is measured in a straight line, although the missile curves.
    return start + Frames(missile.StartTime + missile.HomingStartTime) +
           TravelFrames(missile.MoveParams, Vector2::Distance(from, target.Position));
}

void Swarm(Play& play, const PartList<Parts::CurvedMissileInfo>& missiles, Vector2 from, Unit* target,
           int start, int index) {
    std::vector<Unit*> victims =
        target != nullptr ? std::vector{target} : play.EnemiesAround(from, AnyDistance);
    // The fallen are left out only while somebody stands. If nobody does, they all remain, so that
    // the missiles still have someone to go to.
    if (std::ranges::any_of(victims, &Unit::IsStanding))
        std::erase_if(victims, [](const Unit* victim) { return !victim->IsStanding(); });
    // The missiles go round the victims in turn: five on three enemies fall on the first, second,
    // third, first and second. Without victims the loop must not start, as the remainder would be
    // by 0.
    for (size_t at = 0; at < missiles.size() && !victims.empty(); ++at) {
        Unit& victim = *victims[at % victims.size()];
        play.Hurt(victim, HomingArrival(*missiles[at], from, victim, start), missiles[at]->TableType, index);
    }
}

}
