/*
 * Works out the path of a suggested shot and draws it. A sliding monster gets the points that the
 * guide line query predicts, a lobbed one a straight segment to the nearest enemy in its way. Both
 * end in the same drawing overload, which cuts off a path that doubles back. The renderer is kept
 * between showings, so Hide only switches it off.
 */
#include "battle/mission/guidance/HintLine.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/queries/GetGuideLinePositions.h"
#include "battle/core/queries/UtilityTool.h"
#include "battle/input/guides/GuideLineRenderer.h"
#include "engine/math/Vectors.h"

namespace Battle {

using namespace Engine;

namespace {

constexpr float LobWithoutTarget = 20;
constexpr float StraightBack = -0.99f; // the cosine of such a turn, or nearly

// A lob flies over walls and rebounds from nothing.
float LobLength(const Actor& shooter, glm::vec3 direction) {
    std::optional<float> nearest;
    for (const Ref<ActorBase>& enemy : shooter.GetActorContainer().GetActors(shooter.OtherTeam())) {
        const glm::vec3 way = enemy->Position() - shooter.Position();
        // With a direction of length 1 this is the distance to the point of the line nearest the
        // enemy. For an enemy at (1, 0, 6) from the shooter and direction (0, 0, 1) it is 6, and
        // the enemy lies 1 to the side, so it counts if its DefenseSize is above 1. Enemies behind
        // give a negative value.
        const float along = glm::dot(way, direction);
        if (!enemy->IsDead() && along > 0 && glm::distance(way, direction * along) < enemy->DefenseSize())
            nearest = std::min(along, nearest.value_or(along));
    }
    return nearest.value_or(LobWithoutTarget);
}

// After a head-on hit the shooter comes back the way it went. Drawn, that would point at the shooter, not at
// what it is to hit.
std::span<const glm::vec3> WayThere(std::span<const glm::vec3> points) {
    // Points at 0, 5 and 1 along one line turn with a cosine of -1, so the path ends at 5. Adding
    // to i instead of subtracting from the size keeps an empty span from wrapping round.
    for (size_t i = 1; i + 1 < points.size(); ++i)
        if (glm::dot(Normalise(points[i] - points[i - 1]), Normalise(points[i + 1] - points[i])) <
            StraightBack)
            return points.first(i + 1);
    return points;
}

}

std::vector<glm::vec3> HintLine::Predict(const Actor& shooter, glm::vec3 direction, int wallBounces,
                                         const TouchActorFunc& onTouch) {
    return GetGuideLinePositions::Invoke(shooter, Normalise(direction), shooter.GuideLineMonsterBoundCount(),
                                         wallBounces, shooter.MaxGuideLineBoundCount, shooter.AttackSize(),
                                         onTouch);
}

void HintLine::Show(const Actor& shooter, glm::vec3 direction) {
    if (!UtilityTool::IsLobbed(shooter))
        return Show(shooter, Predict(shooter, direction));
    // LobLength measures along this vector, so any other length would falsify its distances.
    direction = Normalise(direction);
    Show(shooter,
         std::array{shooter.Position(), shooter.Position() + direction * LobLength(shooter, direction)});
}

void HintLine::Show(const Actor& shooter, std::span<const glm::vec3> points) {
    if (!_renderer)
        _renderer = GuideLineRenderer::Create(GuideLineType::Hint);
    _renderer->Active(true);
    _renderer->SetPosition(WayThere(points), shooter.AttackSize());
}

void HintLine::Hide() {
    if (_renderer)
        _renderer->Active(false);
}

void HintLine::Destroy() {
    if (_renderer)
        SceneObject::Destroy(&_renderer->Owner());
}

}
