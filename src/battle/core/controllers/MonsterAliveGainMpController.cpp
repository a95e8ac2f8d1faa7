/*
 * Shows mana flying from a side's living monsters to their summoner, then posts the gain.
 * ProcessAliveGainMp launches a missile for each monster that gives mana and polls until none is
 * active, while Update moves them, so Update has to keep running during the wait. Missiles stay in
 * a pool and are used again once idle.
 */
#include "battle/core/controllers/MonsterAliveGainMpController.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/movers/MoveTargetWithCurvedMissileInfo.h"
#include "battle/core/world/Tables.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "online/player/MyInfo.h"
#include "presentation/effects/EffectManager.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/DirectingInfo.h"

namespace Battle {

using namespace Engine;

namespace {

const auto& GainInfo() {
    return Tables().DirectingInfo()->MonsterAliveGainMp();
}

}

MonsterAliveGainMpController::MonsterAliveGainMpController(ActorContainer& actorContainer)
    : _actorContainer(&actorContainer), _missileParent(SceneObject::Create("MonsterDeadProjectileParent")) {}

// Defined here because unique_ptr needs the complete missile type to delete it, and the header
// only declares it.
MonsterAliveGainMpController::~MonsterAliveGainMpController() = default;

void MonsterAliveGainMpController::Update(float seconds) {
    for (const auto& missile : _missiles)
        missile->Update(seconds);
}

// The pool grows only when all its missiles are active. The reference stays valid as the vector
// grows, since the missiles themselves live on the heap.
MonsterAliveGainMpController::Missile& MonsterAliveGainMpController::IdleMissile() {
    for (const auto& missile : _missiles)
        if (!missile->Active())
            return *missile;
    Missile& added =
        *_missiles.emplace_back(std::make_unique<Missile>(GainInfo().Projectile, _missileParent));
    added.OnArrived = [](Missile&, Ref<SceneObject> summoner, float) {
        Presentation::EffectManager::Instance()->Attach(summoner, GainInfo().HitEffect);
    };
    return added;
}

Routine MonsterAliveGainMpController::ProcessAliveGainMp(Common::Types::TeamType turnTeam, int gainMp) {
    if (gainMp < 1)
        co_return;
    const auto& effect =
        Lobby::MyInfo::Instance()->IsOurTeam(turnTeam) ? GainInfo().MyTeamEffect : GainInfo().EnemyTeamEffect;
    const auto summoner = _actorContainer->GetSummoner(turnTeam);
    for (const auto& giver : _actorContainer->GetMonsters(turnTeam)) {
        // Without a summoner nothing is launched, but the gain is still posted below.
        if (!summoner || giver->IsDead() || giver->ActorInfo().AliveGainMp <= 0)
            continue;
        Missile& missile = IdleMissile();
        missile.AttachEffectFirst(&giver->Owner(), false, effect.GetValue());
        missile.Go(&giver->Owner(), &summoner->Owner(), 0, false, 0, turnTeam);
    }
    while (std::ranges::any_of(_missiles, &Missile::Active))
        co_yield Seconds{0.1f};
    // The amount is the caller's; it is not summed from the monsters that launched a missile.
    Events::Send(Events::EventAttributeType::OnGainMp, Events::OnGainMpParam(turnTeam, gainMp));
}

}
