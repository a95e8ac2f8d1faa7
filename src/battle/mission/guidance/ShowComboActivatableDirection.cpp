/*
 * Suggests a shot for the monster that the player has picked. Each pick of an own monster starts a
 * routine that searches for a direction, may pause, then draws the predicted path, turns the drag
 * hand along it and marks the team-mates it touches. Under the HomingMissileCombo switch the
 * candidates are scored by the points worked out here. Line, rings and routine outlast the event
 * that made them, so a shot and the release of the condition both clear up the three.
 */
#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/looks/ActorMaterialType.h"
#include "battle/core/queries/ShotSearch.h"
#include "battle/core/queries/UtilityTool.h"
#include "battle/core/world/Tables.h"
#include "battle/mission/guidance/DragHand.h"
#include "battle/mission/guidance/HintLine.h"
#include "battle/mission/steps/AbstractCondition.h"
#include "engine/math/Vectors.h"
#include "foundation/core/Debug.h"
#include "foundation/events/battle/AimEvents.h"
#include "foundation/events/battle/TurnEvents.h"
#include "staticdata/records/battle/ArrowInfo.h"
#include "ui/CreateFromAsset.h"

#include <set>

namespace Battle::ConditionClass {

using namespace Engine;
using ArenaHelper::ShotCandidate;

namespace {

int WallBoundCount() {
    return Tables().ArrowInfo()->GuideLine().WallBoundCount;
}

int HomingPoints(const ShotCandidate& candidate, const Actor& shooter, bool isEnemySummonerFainted) {
    int points = -ShotSearch::AxisPenalty(candidate.Direction);
    // Serials of the team-mates counted so far: a combo scores on its first touch, while an enemy
    // can score again at each one.
    std::set<int> combos;
    for (const Ref<Actor>& touched : candidate.Touched) {
        // While the enemy summoner stands, a touched enemy monster is worth 3 and the summoner
        // nothing; once it has fainted, the summoner is worth 6 and the monsters nothing. Two
        // touches of one enemy monster and two of one homing team-mate thus make 3 + 3 + 60 = 66,
        // less the axis penalty.
        if (touched->Team() != shooter.Team())
            points += touched->IsSummoner() != isEnemySummonerFainted ? 0 : isEnemySummonerFainted ? 6 : 3;
        else if (touched->CanComboAction() && combos.insert(touched->Serial()).second)
            points += touched->GetComboActionType() == "HomingMissile" ? 60 : 10;
    }
    return points;
}

glm::vec3 GetHomingComboActivateDirection(const Actor& shooter,
                                          const std::vector<ShotCandidate>& candidates) {
    const Ref<Actor> enemySummoner = shooter.GetActorContainer().GetSummoner(shooter.OtherTeam());
    // The zero vector means that there is no suggestion, and Do stops on it.
    if (!enemySummoner)
        return glm::vec3(0);
    return ShotSearch::BestDirection(candidates, [&](const ShotCandidate& candidate) {
        return HomingPoints(candidate, shooter, enemySummoner->SummonerFaintTurn() > 0);
    });
}

}

// For the monster that the player picks, the way that sets off most combos, with a ring on each team-mate on
// it.
class ShowComboActivatableDirection final : public AbstractCondition {
public:
    ShowComboActivatableDirection() : AbstractCondition(ConditionType::OnlyFail) {}

private:
    static constexpr float TurnBannerSeconds = 1.2f;
    static constexpr float MarkRadius = 10; // as it is authored
    static constexpr float MarkRoom = 1.5f; // around the body

    ConditionDescInfo GetDesc() const override { return {"콤보 발동가능 경로(화살표 방향)을 보여준다."}; }

    void OnInit() override {
        Hear(Event::OnChangeTurn, &ShowComboActivatableDirection::OnChangeTurn);
        Hear(Event::OnSetCurrentActor, &ShowComboActivatableDirection::OnSetCurrentActor);
        Hear(Event::OnInputRelease, &ShowComboActivatableDirection::OnInputRelease);
    }

    void OnRelease() override {
        // A Do still in its pause would otherwise wake up and draw line and rings anew after they
        // were taken away.
        _search.EndAll();
        _hintGuideLine.Destroy();
        RemoveMarks();
    }

    void OnChangeTurn(const Events::OnChangeTurnParam& turn) { _changeTurn |= turn.Team != MyTeam(); }

    void OnSetCurrentActor(const Events::OnSetCurrentActorParam& picked) {
        _search.EndAll();
        const Ref<Actor> shooter = actorContainer->GetMonster(picked.Serial);
        // The flag is read and cleared only for an own monster: the first pick after the
        // opponent's turn waits 1.2 seconds, a second pick in the same turn does not wait.
        if (shooter && shooter->Team() == MyTeam())
            _search.Start(Do(shooter, std::exchange(_changeTurn, false) ? TurnBannerSeconds : 0));
    }

    void OnInputRelease(const Events::OnInputReleaseParam& release) {
        if (!release.IsShot)
            return;
        _search.EndAll();
        _hintGuideLine.Hide();
        RemoveMarks();
    }

    Routine Do(Ref<Actor> shooter, float delay) {
        const glm::vec3 direction = Search(shooter);
        Debug::Log("Selected Direction : " + UtilityTool::ToText(direction));
        if (IsNear(direction, glm::vec3(0)))
            co_return;
        co_yield Seconds{delay};
        // The actor may have gone during the pause, so the reference is tested again before use.
        if (!shooter)
            co_return;
        // Must come before Predict, whose callback fills the list of marks for the new path.
        RemoveMarks();
        DragHand::Turn(direction);
        _hintGuideLine.Show(*shooter,
                            HintLine::Predict(*shooter, direction, WallBoundCount(),
                                              [this](Ref<ActorBase> actor) { ApplyTouchActor(*actor); }));
    }

    glm::vec3 Search(Ref<Actor> shooter) const {
        if (HasSwitch("HomingMissileCombo"))
            return ArenaHelper::GetShotDirection(shooter, GetHomingComboActivateDirection, 1, 1, 1,
                                                 shooter->AttackSize());
        return ArenaHelper::GetShotDirection(shooter, ArenaHelper::GetBestShotDirection,
                                             shooter->GuideLineMonsterBoundCount(), WallBoundCount(), 2,
                                             shooter->AttackSize());
    }

    void ApplyTouchActor(ActorBase& touched) {
        if (!touched.AsActor() || touched.IsSummoner() || touched.Team() != MyTeam())
            return;
        touched.SetMaterialType(ActorMaterialType::RedXray);
        const Ref<SceneObject> ring = UI2::CreateFromAsset("prefab:Arrows/GuideLine/Guide_HitPoint_Hint");
        ring->Transform.SetWorldPosition(touched.Position() + Up * 0.2f);
        // A DefenseSize of 4 gives a scale of 4 * 1.5 / 10 = 0.6.
        ring->Transform.SetLocalScale(touched.DefenseSize() * MarkRoom / MarkRadius);
        _comboMonMarks.push_back({&touched, ring});
    }

    void RemoveMarks() {
        // The list is emptied before the loop, so a repeated call finds nothing to do. A monster
        // may be gone by now; its ring is destroyed all the same.
        for (const auto& [monster, ring] : std::exchange(_comboMonMarks, {})) {
            SceneObject::Destroy(ring);
            if (monster)
                monster->SetMaterialType(ActorMaterialType::Main);
        }
    }

    HintLine _hintGuideLine;
    std::vector<std::pair<Ref<ActorBase>, Ref<SceneObject>>> _comboMonMarks;
    Foundation::RoutineScope _search;
    bool _changeTurn = true; // the player has not picked since the opponent's turn
};
CONDITION_KIND(ShowComboActivatableDirection)

}
