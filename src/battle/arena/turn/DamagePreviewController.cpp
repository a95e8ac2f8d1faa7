#include "battle/arena/turn/DamagePreviewController.h"

#include "battle/arena/IGamePlayHandler.h"
#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/skills/SkillActivator.h"
#include "battle/core/world/Tables.h"
#include "foundation/core/Debug.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/AimEvents.h"
#include "protocol/battle/DamagePreview.pb.h"
#include "staticdata/records/lobby/PreviewDamageSystemInfo.h"

#include <fmt/ranges.h>

namespace Battle {

using namespace Engine;
using Common::Types::TeamType;
using Events::EventAttributeType;

DamagePreviewController::DamagePreviewController(const SkillActivator& skillActivator,
                                                 ActorContainer& actorContainer)
    : _skillActivator(skillActivator), _actorContainer(actorContainer) {
    Events::EventSystem::Instance()->Register(this);
}

DamagePreviewController::~DamagePreviewController() {
    Events::UnregisterFromEvents(this);
}

const Events::EventHandlers& DamagePreviewController::GetEventHandlers() const {
    using Self = DamagePreviewController;
    static const Events::EventHandlers handlers = {
        Events::Handler<&Self::OnDirectionLocked>(EventAttributeType::OnDirectionLocked),
        Events::Handler<&Self::OnUnlocked>(EventAttributeType::OnDirectionUnlocked),
        Events::Handler<&Self::OnUnlocked>(EventAttributeType::OnInputRelease),
    };
    return handlers;
}

void DamagePreviewController::OnDirectionLocked(const Events::OnDirectionLockedParam& lock) {
    _isLocked = true;
    Events::OnRequestDamagePreviewParam request;
    request.ShotMonsterSerial = lock.ShotMonster->Serial();
    request.Direction = lock.Direction;
    for (const Ref<Actor>& owner : lock.ActionRangeOwners)
        request.PreviewTargets.push_back(owner->Serial());
    request.SkillIds = _skillActivator.GetReservedSkillId();
    request.FirstHitMonsterSerial = lock.FirstHitMonsterSerial;
    for (IGamePlayHandler* handler : _handlers)
        handler->OnRequestDamagePreview(request);
}

void DamagePreviewController::OnUnlocked() {
    _isLocked = false;
    ClearPreviews();
}

void DamagePreviewController::ClearPreviews() const {
    for (const TeamType team : {TeamType::Black, TeamType::White})
        for (const Ref<ActorBase>& actor : _actorContainer.GetActors(team))
            actor->OnActivePreview(false);
}

void DamagePreviewController::OnPreviewResult(const Common::Protocol::Battle::DamagePreviewResult& result) {
    if (!_isLocked) // it comes too late, and nothing would take it away
        return;
    ClearPreviews(); // of an aim before this one, whose answer was late
    const auto display = Tables().PreviewDamageSystemInfo();
    std::vector<std::string> pairs;
    for (const auto& pair : result.damages()) {
        pairs.push_back(fmt::format("[{}]:({})", pair.serial(), pair.damage()));
        if (const Ref<ActorBase> actor = _actorContainer.GetActor(pair.serial())) {
            actor->OnActivePreview(true);
            actor->OnSetPreviewHp(pair.damage(), display->DisplaySummoner, display->DisplayMonster);
        }
    }
    Debug::LogFormat("DamagePreview Result : {}", fmt::join(pairs, ", "));
}

}
