#include "battle/actions/support/Gifts.h"

#include "battle/core/actors/ActorEffects.h"
#include "battle/core/actors/HitFreeze.h"
#include "battle/core/world/Tables.h"
#include "foundation/core/Debug.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/MonsterEvents.h"
#include "staticdata/records/battle/BuffInfo.h"

#include <algorithm>

namespace Actions {

using Events::EventAttributeType;

namespace {

bool RaisesNormalDamage(Common::Types::StatusType type) {
    using enum Common::Types::StatusType;
    return type == AddNormalDamageToSummoner || type == AddNormalDamageToMonster;
}

}

namespace ComboAction {

void AddBuff::Activate(Ref<Actor> activator) {
    BaseComboAction::Activate(activator);
    InitDoActionFrame();
}

void AddBuff::UpdateAction(int frameCount) {
    if (!IsDoing() || !BeginsMainMove(frameCount))
        return;
    TurnTo(_activator);
    ShowMainMove();
    if (_activator)
        Give(*_activator);
    End();
}

void AddBuff::Give(Actor& receiver) {
    receiver.AddBuff(_info.BuffId, _owner->Level());
    const auto buff = Battle::Tables().BuffInfos()[_info.BuffId];
    if (buff == nullptr)
        Debug::LogError("BuffInfo not found, Id : " + _info.BuffId);
    else if (std::ranges::any_of(buff->TypeList, RaisesNormalDamage))
        Events::Send(EventAttributeType::OnNormalDamageUp, Events::OnNormalDamageUpParam(receiver.Serial()));
}

void Acceleration::Activate(Ref<Actor> activator) {
    BaseComboAction::Activate(activator);
    InitDoActionFrame();
}

void Acceleration::UpdateAction(int frameCount) {
    if (!IsDoing())
        return;
    if (_activator && BeginsMainMove(frameCount)) {
        TurnTo(_activator);
        ShowMainMove();
        Battle::ActorEffects::Attach(*_activator, _info.TargetBodyEffect);
        Battle::FreezeSidesOf(_info.FreezeInfo, *_owner, _activator);
        Events::Send(
            EventAttributeType::OnMonsterAcceleration,
            Events::OnMonsterAccelerationParam(_activator->Serial(), Common::Types::AttackType::ComboAction));
    }
    if (!_activator || !_activator->IsMoving())
        End();
}

}

namespace SlingAction {

void GiftAction::UpdateAction(int frameCount) {
    if (!IsDoing())
        return;
    _extends.Take(Due::ByFrame, frameCount, [this](const ActionExtendInfo& touch) {
        if (const Ref<Actor> receiver = touch.Target ? touch.Target->AsActor() : nullptr)
            Give(*receiver);
    });
    if (!_owner->IsMoving())
        End();
}

void GiftAction::GiveBuff(Actor& receiver, const std::string& buffId) {
    receiver.AddBuff(buffId, _owner->Level());
    ShowBodyEffect();
}

void TouchAddBuff::Activate(Ref<ActorBase> target) {
    GiftAction::Activate(target);
    Battle::FreezeSidesOf(_info.FreezeInfo, *_owner, target);
}

void GiveShield::Activate(Ref<ActorBase> target) {
    GiftAction::Activate(target);
    ShowMainMove();
}

void GiveShield::Give(Actor& receiver) {
    const auto amount = static_cast<int>(
        _owner->Info()->GetSlingActionTableValue(receiver, Common::Types::ActionTableType::Shield));
    if (amount <= 0)
        return;
    receiver.SetShieldAmount(receiver.Shield() + amount);
    Battle::ActorEffects::Attach(receiver, IsStrongAction() ? ClientInfo().StrongHitEffectPath
                                                            : ClientInfo().HitEffectPath);
}

}

}
