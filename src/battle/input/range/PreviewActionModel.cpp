/*
 * Answers the questions that the range renders ask about an aimed shot: where its path ends, who
 * the enemies are and which of them is nearest. UpToFirstHit shortens the path to the point of
 * contact, and End then follows from the last point left.
 */
#include "battle/input/range/PreviewActionModel.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/queries/UtilityTool.h"
#include "engine/math/Vectors.h"
#include "engine/physics/Collider.h"

namespace Battle {

using namespace Engine;

// The result borrows its points from `path`, which must outlive it and must not be the vector that
// HitPositions already looks into. Without an attacked actor or its collider, `path` stays
// untouched and the shot comes back whole.
PreviewAim PreviewAim::UpToFirstHit(std::vector<glm::vec3>& path) const {
    constexpr float slack = 0.01f; // a leg that rebounds from it ends at the very touch
    const Ref<Collider> body = AttackedActor ? AttackedActor->Get<Collider>() : nullptr;
    for (size_t leg = 0; body && leg + 1 < HitPositions.size(); ++leg) {
        const glm::vec3 start = HitPositions[leg], way = HitPositions[leg + 1] - start;
        const auto touch =
            body->Stops({start, Normalise(way), Activator->AttackSize(), glm::length(way) + slack});
        // A leg that begins in contact with the body is passed over; otherwise the path would be
        // cut at that leg's very start.
        if (!touch || touch->Distance == 0)
            continue;
        // A touch on leg 2 keeps points 0, 1 and 2, adds the touch as the fourth, and leaves at
        // most two reflected directions.
        path.assign(HitPositions.begin(), HitPositions.begin() + std::ptrdiff_t(leg) + 1);
        path.push_back(start + Normalise(way) * touch->Distance);
        PreviewAim cut = *this;
        cut.HitPositions = path;
        cut.ReflectedDirections = ReflectedDirections.first(std::min(ReflectedDirections.size(), leg));
        return cut;
    }
    return *this;
}

glm::vec3 PreviewActionModel::End() const {
    return UtilityTool::YZeroVector(HitPositions.back());
}

bool PreviewActionModel::IsTriggerWhite() const {
    return Trigger->Team() == Common::Types::TeamType::White;
}

std::span<const Ref<ActorBase>> PreviewActionModel::Enemies() const {
    return Actors->GetActors(Trigger->OtherTeam());
}

Ref<ActorBase> PreviewActionModel::NearestEnemy() const {
    return UtilityTool::FindNearActor(*Trigger, Enemies());
}

Ref<ActorBase> PreviewActionModel::EnemyNearestToEnd() const {
    return UtilityTool::FindNearActor(End(), Enemies());
}

}
