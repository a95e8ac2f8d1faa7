/*
 * Controls what an actor shows: its model and size, turn marks, outline, header and the preview of
 * coming damage. ChangeMode is the centre; it stores the turn flags, swaps the model and then
 * exchanges the effects of attack and defence. Lasting effects are held in members so that they
 * can be stopped later, while short ones are attached and forgotten. The preview works on an
 * effect made beforehand by CreateDeadPreviewEffect, and does without it if there is none.
 */
#include "battle/core/actors/ActorParts.h"
#include "battle/core/actors/IActorHeader.h"
#include "engine/scene/Layers.h"
#include "foundation/events/battle/AimEvents.h"
#include "foundation/events/battle/MonsterEvents.h"
#include "presentation/effects/EffectController.h"
#include "presentation/effects/StoppableEffect.h"
#include "services/Replaying.h"
#include "staticdata/records/battle/ColorInfo.h"
#include "staticdata/records/battle/EffectInfo.h"
#include "staticdata/records/lobby/PreviewDamageSystemInfo.h"

namespace Battle {

using namespace Engine;
using Events::EventAttributeType;
using Presentation::EffectManager;
namespace Viewer = Presentation::Viewer;

namespace {

// On a hidden model it would wait there, and play at the revival.
void AttachToModel(Ref<SceneObject> model, const Common::StaticData::VAHeader& effect) {
    if (model && model->IsShown())
        EffectManager::Instance()->Attach(model, effect);
}

void PostSummonerPreview(Common::Types::TeamType team, bool active) {
    // The event carries the address of this local, so a listener must not keep it.
    Events::OnActiveSummonerPreviewHpParam preview;
    preview.teamType = team;
    preview.active = active;
    Events::Send(EventAttributeType::OnActiveSummonerPreviewHp, &preview);
}

}

void Actor::ChangeMode(bool isActiveTeam, bool isActiveTurn, bool isForcePlayAnimation) {
    _isActiveTeam = isActiveTeam;
    _isActiveTurn = isActiveTurn;
    // An aim cannot outlast the actor's turn.
    if (_isAimed && !isActiveTurn)
        CallAimOff();
    if (_modelCont) {
        Animation()->SetShotReady(false); // a release without a shot has left it ready for the next
        _modelCont->ChangeModel(isActiveTeam, isActiveTurn, isForcePlayAnimation);
    }
    // Cleared on every change and attached again below if still due, so calling ChangeMode twice
    // in one turn does not stack idle effects.
    _shotReadyEffectSerial.Stop();
    _attackTurnIdleEffectSerial.Stop();

    if (!isActiveTeam) {
        AttachToModel(CurrentModel(), Effects().ChangeDefenseModeEffectPath);
        // Several defending turns may follow one another, hence AttachUnlessShown. The barrier
        // stays until the team attacks, when the end of this method stops it.
        if (ActorInfo().HasBarrier && !IsDead())
            _barrierEffectSerial.AttachUnlessShown(*this, Effects().BarrierEffectPath);
        return;
    }
    if (isActiveTurn) {
        AttachToModel(CurrentModel(), Tables().EffectInfo()->ActiveTurnEffectPath);
        // A dead actor still goes through the mode change but gets no lasting mark.
        if (!IsDead())
            _attackTurnIdleEffectSerial.Attach(*this, Effects().ActiveTurnIdleEffectPath);
    }
    AttachToModel(CurrentModel(), Effects().ChangeAttackModeEffectPath);
    _barrierEffectSerial.Stop();
}

void Actor::ChangeModel(bool isActiveTeam, bool isActiveTurn) {
    // Forces the model alone; the stored turn flags and the effects stay as ChangeMode left them.
    if (_modelCont)
        _modelCont->ChangeModel(isActiveTeam, isActiveTurn, true);
}

void Actor::ChangeModelBySkill(const std::string& modelPath) {
    if (_modelCont)
        _modelCont->ActiveModel(modelPath);
    Appear(0);
}

void Actor::OnModelChanged(ObjectRef model) {
    // Shakes must act on the new model, around the offset that belongs to it.
    if (_modelCont)
        ShakeCont()->SetTarget(model, _modelCont->Offset(), glm::vec3(0));
}

void Actor::ChangeModelSize(const Curve& curve, float scale, bool isReverse, ScaleType type) {
    const ObjectRef model = CurrentModel();
    if (!_scaleCont || !model)
        return;
    // Ended before the size is read, because that size is the base of the new scaling.
    _scaleCont->ForceEnd(type, true);
    // The scale is relative to the present size: without a curve, two calls with 2 take a size of
    // 1 to 2 and then to 4.
    const glm::vec3 now = model->Transform.LocalScale();
    // Without a curve the size jumps at once, and isReverse and type have no part in it.
    if (curve.IsEmpty())
        model->Transform.SetLocalScale(now * scale);
    else
        _scaleCont->ScaleByCurveZeroToOne(curve, model, now, now * scale, isReverse, type);
}

void Actor::HideModel() {
    SetModelVisible(false);
}

void Actor::ShowModel() {
    SetModelVisible(true);
}

void Actor::SetModelVisible(bool visible) {
    if (_modelCont)
        _modelCont->SetVisible(visible);
    // Sent even without a model, so the hit point display follows the wish and not the model.
    Events::Send(EventAttributeType::OnSetVisibleHp, Events::OnSetVisibleHpParam(Serial(), visible));
}

void Actor::ShowShotableEffect(bool enable) {
    // In a replay the outline is neither drawn nor removed.
    if (!_modelCont || App::IsReplaying())
        return;
    // Asking for the mark on an actor that is not shotable takes the other branch and clears the
    // outline.
    if (enable && _isShotable) {
        const auto colours = Tables().ColorInfo();
        const auto colour =
            Colour::Parse(Lobby::MyInfo::Instance()->IsOurTeam(Team()) ? colours->MyTeamShotAbleColor
                                                                       : colours->EnemyTeamShotAbleColor);
        // A colour text that does not parse gives a clear outline instead of an error.
        _modelCont->SetOutlineColor(colour.value_or(Colour::Clear), colours->ShotAbleOutlineWidth);
    } else {
        _modelCont->SetOutlineColor(Colour::Black, 0);
    }
    _modelCont->SetSaturation(1);
}

void Actor::AttachEnemyNextTurnEffect() {
    _enemyNextTurnEffectSerial.Attach(*this, Tables().EffectInfo()->EnemyNextTurnEffectPath);
}

void Actor::HideTurnMarks() {
    // The shot ready effect is left alone; ChangeMode and Go stop that one.
    _attackTurnIdleEffectSerial.Stop();
    _enemyNextTurnEffectSerial.Stop();
    ShowShotableEffect(false);
}

void Actor::SetMaterialType(ActorMaterialType type) {
    if (_modelCont)
        _modelCont->SetMaterialType(type);
}

void Actor::SetRenderQueue(int order) {
    if (_modelCont)
        _modelCont->SetRenderQueue(order);
}

void Actor::SetLayerRecursively(ObjectRef object, int selectLayer, int changeLayer) {
    // Nothing is moved off the UI layer through this call.
    if (object && selectLayer != Layers::Index("UI"))
        Layers::Replace(*object, selectLayer, changeLayer);
}

std::shared_ptr<Presentation::ShakeHolder> Actor::Shake(const std::string& shakeId) {
    // Callers must expect null when there is no model to shake.
    return CurrentModel() ? ShakeCont()->StartShake(shakeId) : nullptr;
}

std::shared_ptr<Presentation::ShakeHolder> Actor::Shake(const Common::StaticData::ShakeInfo& shakeInfo) {
    return CurrentModel() ? ShakeCont()->StartShake(shakeInfo) : nullptr;
}

void Actor::SetHeader(ObjectRef header) {
    // A summoner shows its damage through SetSummonerDamageUI instead.
    if (IsSummoner()) {
        Debug::LogError("Can not set header to summoner, " + ToString());
        return;
    }
    glm::vec3 offset = ActorInfo().Model().HeaderOffset.Convert();
    // The view of the white side is turned round, so an offset of 0.5 in depth has to become -0.5.
    if (Viewer::IsWhite())
        offset.z = -offset.z;
    HangOverhead(*header, offset);
    header->Transform.SetLocalScale(HeaderScale);
    _monsterHeader = header->Get<IActorHeader>();
}

void Actor::SetSummonerDamageUI(ObjectRef damageUI) {
    _summonerDamageUI = damageUI;
    HangOverhead(*damageUI, glm::vec3(0));
}

void Actor::CreateDeadPreviewEffect() {
    const VAPathInfo paths{.Visual = "effect/common:DeadMonsterProjectile2_effect"};
    _deadPreviewEffectSerial =
        Presentation::StoppableEffect(EffectManager::Instance()->Attach(&Owner(), Position(), paths));
    if (const auto effect = DeadPreviewEffect()) {
        // Made hidden and then only switched on and off, so that moving the aim does not create a
        // new effect for each preview.
        effect->SetActive(false);
        effect->ApplyAlpha(Tables().PreviewDamageSystemInfo()->DeadEffectAlpha, true);
    }
}

Ref<Presentation::EffectController> Actor::DeadPreviewEffect() const {
    return _deadPreviewEffectSerial.Picture();
}

void Actor::OnSetPreviewHp(int delta, bool displaySummoner, bool displayMonster) {
    // Each kind of actor obeys its own flag; a call not meant for this one leaves its preview as
    // it was.
    if (!(IsSummoner() ? displaySummoner : displayMonster))
        return;
    if (const auto effect = DeadPreviewEffect()) {
        // The actor may have moved since the effect was made.
        effect->SetPosition(Position());
        // The delta is a loss given as a positive number: with 50 hit points, 50 shows the death
        // effect and 49 hides it. The shield is not counted.
        effect->SetActive(delta >= Hp());
    }
    if (IsSummoner()) {
        Events::OnShowSummonerPreviewHpParam loss;
        loss.teamType = Team();
        loss.delta = delta;
        Events::Send(EventAttributeType::OnShowSummonerPreviewHp, &loss);
        PostSummonerPreview(Team(), true);
    } else if (_monsterHeader) {
        _monsterHeader->OnActivePreview(true);
        _monsterHeader->OnSetPreviewHp(delta);
    }
}

void Actor::OnActivePreview(bool active) {
    // Switching the preview on does not show the death effect, since only OnSetPreviewHp knows
    // whether the loss is deadly.
    if (const auto effect = DeadPreviewEffect(); effect && !active)
        effect->SetActive(false);
    if (IsSummoner())
        PostSummonerPreview(Team(), active);
    else if (_monsterHeader)
        _monsterHeader->OnActivePreview(active);
}

}
