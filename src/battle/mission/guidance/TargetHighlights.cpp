/*
 * Puts marks on the actors that a stage names and, in the sequential condition, leads the player
 * to them one at a time. The base class turns the parameters into a list of targets and holds the
 * effects. One condition marks the whole list at once. The other keeps a queue: a death is noted
 * when it happens, the mark moves on at the next turn change, and the line and the dragging hand
 * are then drawn for the new target.
 */
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/queries/ArenaHelper.h"
#include "battle/core/world/Tables.h"
#include "battle/mission/guidance/DragHand.h"
#include "battle/mission/guidance/HintLine.h"
#include "battle/mission/steps/ActorWatcher.h"
#include "battle/mission/steps/FindById.h"
#include "battle/mission/steps/StepController.h"
#include "engine/base/Contains.h"
#include "engine/math/Vectors.h"
#include "foundation/events/battle/TurnEvents.h"
#include "presentation/effects/StoppableEffect.h"
#include "staticdata/records/battle/EffectInfo.h"

#include <fmt/format.h>

// Marks on the actors that a stage wants hit. It names them by team, id and index, or else by a filter.
namespace Battle::ConditionClass {

using namespace Engine;

namespace {

class Highlight : public ActorWatcher {
protected:
    using Actors = std::vector<Ref<ActorBase>>;

    Highlight() : ActorWatcher(ConditionType::OnlyFail) {}

    void OnRelease() override {
        ActorWatcher::OnRelease();
        DetachEffects();
    }

    virtual Actors GetTargetsExplicit() const = 0;
    Actors GetTargets() const {
        // The Team parameter decides how targets are named: with it the explicit Team, Id and
        // Index are read, without it the FilterId.
        return HasParam(ParamType::Team)
                   ? GetTargetsExplicit()
                   : stepController->ActorFilter.Filter(ParamParser::GetString(param, ParamType::FilterId));
    }

    void AttachEffect(Ref<ActorBase> target) {
        if (!target || target->IsDead())
            return;
        const auto marks = Tables().EffectInfo();
        _effectSerials.emplace_back().Attach(*target, target->Team() == MyTeam()
                                                          ? marks->TutorialOurTeamMarkPath
                                                          : marks->TutorialEnemyMarkPath);
    }

    // Dropping the StoppableEffect objects has to end the marks, as nothing else is called to stop
    // them.
    void DetachEffects() { _effectSerials.clear(); }

private:
    std::vector<Presentation::StoppableEffect> _effectSerials;
};

}

// All at once.
class HighlightTarget final : public Highlight {
    ConditionDescInfo GetDesc() const override {
        return {"대상 Actor에게 Target 이펙트를 붙인다.",
                ParamList{{"대상의 Id", ParamType::Id, ValueType::Int},
                          {"같은 Id, Team이 여러개 있을 경우, Index(여러개 지정 가능)", ParamType::Index,
                           ValueType::Int},
                          {"대상의 Team", ParamType::Team, ValueType::TeamType},
                          {"Additional 샷 발사시 삭제[Shot]", ParamType::Additional, ValueType::String, true},
                          {"딜레이 이후 삭제", ParamType::Time, ValueType::Float, true}}};
    }

    void OnInit() override {
        if (HasSwitch("Shot"))
            Hear(Event::OnShot, &HighlightTarget::DetachEffects);
        // The timer starts before the marks go on, but it waits first and then clears whatever
        // marks there are.
        if (HasParam(ParamType::Time))
            Run(DetachAfter(ParamParser::GetFloat(param, ParamType::Time)));
        for (const Ref<ActorBase>& target : GetTargets())
            AttachEffect(target);
    }

    Actors GetTargetsExplicit() const override {
        const int id = ParamParser::GetInt(param, ParamType::Id);
        const Actors candidates = FindAllById(actorContainer->GetActors(ParamParser::GetTeam(param)), id);
        if (candidates.empty())
            LogError(fmt::format("Actor not found, Team : {}, Id : {}",
                                 ParamParser::GetString(param, ParamType::Team), id));
        const std::vector<int> indices = ParamParser::GetIntAll(param, ParamType::Index);
        Actors targets;
        // Without an Index each match is taken. With three matches and the indices 0 and 2, the
        // first and the third are; an index beyond the list matches nothing and is passed over
        // without a log.
        for (int index = 0; index < std::ssize(candidates); ++index)
            if (indices.empty() || Contains(indices, index))
                targets.push_back(candidates[index]);
        return targets;
    }

    Routine DetachAfter(float seconds) {
        co_yield Seconds{seconds};
        DetachEffects();
    }
};
CONDITION_KIND(HighlightTarget)

// One after the other, as they die, each with a way to it and the dragging hand.
class SequentialHighlightTarget final : public Highlight {
    ConditionDescInfo GetDesc() const override {
        return {"대상 Actor에게 Target 이펙트를 붙인다. Actor 사망시, 지정한 다음 Id에 이펙트가 붙는다. "
                "Team, Id, "
                "Index 3개가 한 묶음이다.",
                ParamList{{"대상의 Team", ParamType::Team, ValueType::TeamType},
                          {"대상의 Id, 여러개 입력 가능", ParamType::Id, ValueType::Int},
                          {"발사 안내 손가락 UI 띄워줄 타겟 몬스터", ParamType::MonsterId, ValueType::Int},
                          {"해당 Id 몬스터의 Index, Id와 매칭되어야 함", ParamType::Index, ValueType::Int}}};
    }

    void OnInit() override {
        TargetActors = GetTargets();
        if (TargetActors.empty())
            return Clear();
        // Later targets are watched too, so that one that dies before it is marked leaves the
        // queue.
        for (const Ref<ActorBase>& target : TargetActors)
            Watch(target, &ActorBase::OnDead, {this, &SequentialHighlightTarget::OnDead});
        Hear(Event::OnChangeTurn, &SequentialHighlightTarget::OnChangeTurn);
        Hear(Event::OnSetCurrentActor, &SequentialHighlightTarget::OnSetCurrentActor);
        Hear(Event::OnShot, &SequentialHighlightTarget::Hide);
        // Sets targetActor, without which the call below would draw nothing.
        MarkNext();
        ShowHintGuideLine(FindById(actorContainer->GetMonsters(MyTeam()), IntOr(ParamType::MonsterId, 0)));
    }

    void OnRelease() override {
        Highlight::OnRelease();
        Hide();
        _hintGuideLine.Destroy();
    }

    Actors GetTargetsExplicit() const override {
        const auto teams = ParamParser::GetEnumAll<TeamType>(param, ParamType::Team);
        const std::vector<int> ids = ParamParser::GetIntAll(param, ParamType::Id);
        const std::vector<int> indices = ParamParser::GetIntAll(param, ParamType::Index);
        // The three lists are read side by side: ids 5 and 7 with indices 1 and 0 mean the second
        // actor with id 5, then the first with id 7. Unequal lengths give an empty list, on which
        // OnInit clears the condition.
        if (teams.size() != ids.size() || ids.size() != indices.size()) {
            LogError(
                fmt::format("Param count not matched, {}, {}, {}", teams.size(), ids.size(), indices.size()));
            return {};
        }
        Actors targets;
        for (size_t at = 0; at < ids.size(); ++at) {
            const Actors candidates = FindAllById(actorContainer->GetActors(teams[at]), ids[at]);
            if (indices[at] >= 0 && indices[at] < std::ssize(candidates))
                targets.push_back(candidates[indices[at]]);
            else
                LogError(fmt::format("Actor not found, Id : {}, Index : {}", ids[at], indices[at]));
        }
        return targets;
    }

    void MarkNext() {
        if (TargetActors.empty())
            return;
        targetActor = TargetActors.front();
        TargetActors.erase(TargetActors.begin());
        AttachEffect(targetActor);
    }

    // The mark does not move here but at the next turn change. If A is marked with B and C to
    // come, and one shot kills A and B, then B leaves the queue, the flag stays set, and C is
    // marked.
    void OnDead(Ref<ActorBase> actor) {
        std::erase(TargetActors, actor);
        _needAttachToOther |= actor == targetActor;
    }

    void OnChangeTurn(const Events::OnChangeTurnParam& turn) {
        // A change to either team's turn moves the mark, and it does so before the line is drawn,
        // so that the line leads to the new target.
        if (std::exchange(_needAttachToOther, false))
            MarkNext();
        if (!turn.SkipTurn && turn.Team == MyTeam())
            ShowHintGuideLine();
    }

    void OnSetCurrentActor(const Events::OnSetCurrentActorParam& shooter) {
        if (shooter.Team == MyTeam())
            ShowHintGuideLine();
    }

    Ref<Actor> LikelyShooter() const {
        if (const Ref<Actor> current = actorContainer->CurrentTurnActor();
            current && current->Team() == MyTeam())
            return current;
        // When the current actor is missing or not on the player's team, the first living monster
        // that can shoot stands in; with none, nothing is drawn.
        for (const Ref<Actor>& monster : actorContainer->GetMonsters(MyTeam()))
            if (!monster->IsDead() && monster->IsShotable())
                return monster;
        return nullptr;
    }

    // Straight, unless something is in the way.
    static std::vector<glm::vec3> WayTo(const ActorBase& target, const Actor& shooter) {
        bool touches = false;
        std::vector<glm::vec3> points =
            HintLine::Predict(shooter, target.Position() - shooter.Position(), HintLine::UsualWallBounces,
                              [&](Ref<ActorBase> touched) { touches |= touched.Get() == &target; });
        if (!touches) {
            points = ArenaHelper::GetTouchableGuideLinePoints(shooter, target, 36, 1, 2, 4);
            // Keeps at most the first two stretches of the path: 5 points become 3. Without the
            // min, a path of 2 points would be padded with a third that is not on it.
            points.resize(std::min<size_t>(points.size(), 3));
        }
        return points;
    }

    void ShowHintGuideLine(Ref<Actor> given = nullptr) {
        const Ref<Actor> shooter = given ? given : LikelyShooter();
        if (!shooter || !targetActor || targetActor->IsDead())
            return;
        const std::vector<glm::vec3> points = WayTo(*targetActor, *shooter);
        // A target can be its own shooter; it then gets the hand but no line.
        if (targetActor.Get() != shooter.Get())
            _hintGuideLine.Show(*shooter, points);
        _showsHand = true;
        DragHand::Show(shooter->Position());
        // The hand follows the first stretch, to points[1], since a path that bounces does not set
        // out straight towards the target. With fewer than two points it turns to the target
        // itself.
        DragHand::Turn((points.size() >= 2 ? points[1] : targetActor->Position()) - shooter->Position());
    }

    void Hide() {
        _hintGuideLine.Hide();
        // DragHand is reached through static calls, and ShowComboActivatableDirection turns it
        // too, so it is hidden here only after this condition has shown it.
        if (std::exchange(_showsHand, false))
            DragHand::Hide();
    }

    Actors TargetActors; // still to come
    // The one that is marked now, already taken out of TargetActors.
    Ref<ActorBase> targetActor;
    bool _needAttachToOther = false;
    bool _showsHand = false;
    HintLine _hintGuideLine;
};
CONDITION_KIND(SequentialHighlightTarget)

}
