/*
 * Plays a summoner's revival of its monsters with a model that holds one ball per position. The
 * constructor prepares the model hidden and files its balls by position; ReviveSummonerAnimation
 * then shows those of the given monsters, revives one monster after another and hides the model
 * again. Without a model or a matching ball the revival itself still takes place.
 */
#include "battle/core/controllers/ReviveController.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorEffects.h"
#include "battle/core/actors/SummonerEffects.h"
#include "battle/core/looks/AnimationController.h"
#include "battle/core/world/Tables.h"
#include "engine/world/WorldGraphic.h"
#include "online/player/MyInfo.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/DirectingInfo.h"
#include "ui/CreateFromAsset.h"

namespace Battle {

using namespace Engine;

// The model's colour depends on the viewer: the same summoner is blue for its own team and red for
// the other.
ReviveController::ReviveController(Ref<Actor> ownerSummoner) : _ownerSummoner(ownerSummoner) {
    const std::string& path = ownerSummoner->ActorInfo().RevivePellix_ModelPath;
    if (!path.empty())
        _revivePellixModel = UI2::CreateFromAsset(
            path + (Lobby::MyInfo::Instance()->IsOurTeam(ownerSummoner->Team()) ? "_Blue" : "_Red"),
            &ownerSummoner->Owner());
    if (!_revivePellixModel)
        return;
    Transform& place = _revivePellixModel->Transform;
    if (const auto model = ownerSummoner->CurrentModel())
        place.SetLocalScale(model->Transform.LocalScale());
    place.SetLocalPosition(glm::vec3(0));
    place.SetWorldRotation(ownerSummoner->DefaultRotation());

    using enum RevivePellixIndex;
    static const std::map<std::string, RevivePellixIndex> balls{
        {"Ball_LF", Ball_LF}, {"Ball_RF", Ball_RF}, {"Ball_LB", Ball_LB}, {"Ball_RB", Ball_RB}};
    // Every graphic starts disabled, and only those with one of the four names are kept for
    // ShowBalls, so the others stay off.
    for (const auto& graphic : _revivePellixModel->GetAllFromChildren<WorldGraphic>()) {
        graphic->SetEnabled(false);
        if (const auto ball = balls.find(graphic->Owner().Name()); ball != balls.end())
            _revivePellixRenderers[ball->second] = graphic;
    }
    _revivePellixModel->SetShown(false);
}

Routine ReviveController::ReviveSummonerAnimation(std::vector<Ref<Actor>> monsters) {
    const auto times = Tables().DirectingInfo()->Revive();
    ActorEffects::ZoomCamera(*_ownerSummoner, Tables().DirectingInfo()->CameraZoom().SummonerRevive);
    // The summoning animation is played, and waited for, only if at least one monster has a ball
    // to show.
    if (std::ranges::any_of(monsters, [&](const auto& monster) { return BallOf(monster) != nullptr; })) {
        _ownerSummoner->Animation()->Summon();
        PlaySituation(_ownerSummoner, &SituationEffects::ReviveMonster);
        co_yield _ownerSummoner->Animation()->WaitUntilAnimationFinish();
    }
    ShowBalls(monsters, true);
    co_yield Seconds{times.PellixAnimationTime};
    // The pause follows each entry, the last and the removed ones included: three monsters at an
    // interval of 0.5 s keep the balls up for 1.5 s more. A monster may be gone after a wait,
    // hence the test before Revive.
    for (const auto& monster : monsters) {
        if (monster)
            monster->Revive(1);
        co_yield Seconds{times.MonsterReviveInterval};
    }
    ShowBalls(monsters, false);
}

// The monster's position index doubles as the ball's key. A position without a ball gives null,
// which the callers take as nothing to show.
Ref<WorldGraphic> ReviveController::BallOf(Ref<Actor> monster) const {
    if (!monster)
        return nullptr;
    const auto ball = _revivePellixRenderers.find(static_cast<RevivePellixIndex>(monster->PositionIndex()));
    return ball != _revivePellixRenderers.end() ? ball->second : nullptr;
}

void ReviveController::ShowBalls(const std::vector<Ref<Actor>>& monsters, bool shown) {
    for (const auto& monster : monsters)
        if (const auto ball = BallOf(monster))
            ball->SetEnabled(shown);
    if (_revivePellixModel)
        _revivePellixModel->SetShown(shown);
}

}
