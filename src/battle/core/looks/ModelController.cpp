/*
 * Owns the models an actor can wear, loads each on first use and shows one at a time. ChangeModel
 * picks the path and animation for the actor's role, and ActiveModel swaps the object, its
 * materials, shadow bone and animator, then announces the change. Whether the model is visible
 * depends on two flags, one for death and one for being taken away. The colour methods pass
 * through to the materials of the current model.
 */
#include "battle/core/looks/ModelController.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/looks/ModelMaterialController.h"
#include "battle/core/world/Tables.h"
#include "engine/animation/Animator.h"
#include "engine/assets/Template.h"
#include "engine/world/ShadowProjector.h"
#include "online/player/MyInfo.h"
#include "presentation/Viewer.h"
#include "presentation/effects/EffectManager.h"
#include "services/BundleManager.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/ColorInfo.h"
#include "staticdata/records/battle/DirectingInfo.h"

namespace Battle {

using namespace Engine;
using Common::StaticData::Actor::ModelInfo;
using Presentation::EffectManager;
namespace Viewer = Presentation::Viewer;

namespace {

const ModelInfo& ModelInfoOf(const Actor& actor) {
    return actor.ActorInfo().Model();
}

// Searches depth first and returns the first match. Hidden children are skipped with all that is
// below them.
Ref<SceneObject> FindShadowBone(SceneObject& object) {
    if (object.Tag == "Shadow")
        return &object;
    for (const auto& child : object.ChildList())
        if (const auto found = child->IsShown() ? FindShadowBone(*child) : nullptr)
            return found;
    return nullptr;
}

}

// For the white viewer the whole offset is turned round: (1, 0, 2) becomes (-1, 0, -2).
ModelController::ModelController(Ref<Actor> owner, Ref<ShadowProjector> shadow)
    : _owner(owner), _shadowProjector(shadow),
      _offset(ModelInfoOf(*owner).Offset.Convert() * (Viewer::IsWhite() ? -1.f : 1.f)) {
    owner->OnDamaged.Add({this, &ModelController::OnDamaged});
    owner->OnDead.Add({this, &ModelController::OnDead});
}

// Defined here, where ModelMaterialController is a complete type, as deleting it through
// unique_ptr requires.
ModelController::~ModelController() = default;

void ModelController::Init() {
    ActiveModel(ModelInfoOf(*_owner).AttackModelPath);
}

void ModelController::ChangeModel(bool isActiveTeam, bool isActiveTurn, bool isForcePlayAnimation) {
    const ModelInfo& info = ModelInfoOf(*_owner);
    // The active turn takes precedence: isActiveTeam matters only when it is not this actor's
    // turn.
    if (isActiveTurn) {
        ActiveModel(info.ActiveTurnModelPath);
        _animController.ActiveChange(isForcePlayAnimation);
    } else if (isActiveTeam) {
        ActiveModel(info.AttackModelPath);
        _animController.ChangeComboAction(isForcePlayAnimation);
    } else {
        ActiveModel(info.DefenceModelPath);
        _animController.ChangeDefence(isForcePlayAnimation);
    }
}

const ModelController::Model* ModelController::Load(const std::string& path) {
    if (const auto found = _modelList.find(path); found != _modelList.end())
        return &found->second;
    const auto original = path.empty() ? nullptr : BundleManager::Load<Template>(path);
    // A failed load is not remembered, so the next call for the path tries again.
    if (!original)
        return nullptr;
    const Ref<SceneObject> object = Instantiate(original, &_owner->Owner());
    object->Transform.SetLocalPosition(_offset);
    object->Transform.SetLocalEuler(glm::vec3(0));
    return &(_modelList[path] = {object, std::make_unique<ModelMaterialController>(object, _shadowProjector,
                                                                                   _owner->Team())});
}

void ModelController::ActiveModel(const std::string& path) {
    const Model* model = Load(path);
    // If the path cannot be loaded, the model shown so far stays. If it is already shown, nothing
    // is restarted or announced.
    if (model == nullptr || model->Object == _currentModel)
        return;
    if (_currentModel)
        HideCurrentModel();
    _currentModel = model->Object;
    _materials = model->Materials.get();
    ShowCurrentModel();
    if (const auto bone = FindShadowBone(*_currentModel))
        _shadowBone = bone;
    _animController.SetCurrentAnimator(_currentModel->GetFromChildren<Animator>());
    OnModelChanged(_currentModel);
}

void ModelController::ShowCurrentModel() {
    if (_currentModel)
        _currentModel->SetShown(!_isDead && !_isTakenAway);
}

void ModelController::HideCurrentModel() {
    _currentModel->SetShown(false);
    // The object stays in the list for later use, and effects left on it would still be there when
    // it is shown again.
    EffectManager::Instance()->DetachAll(_currentModel);
}

void ModelController::ActiveCurrentModel() {
    // Lifts both reasons for hiding, so this is the call that brings back a model after a death.
    _isDead = _isTakenAway = false;
    if (!_currentModel)
        return;
    ShowCurrentModel();
    OnModelChanged(_currentModel);
}

void ModelController::SetVisible(bool visible) {
    _isTakenAway = !visible;
    ShowCurrentModel();
}

void ModelController::Clear() {
    // The list is emptied before the first object is destroyed, so nothing that runs meanwhile
    // finds a dying model in it.
    for (const auto& [path, model] : std::exchange(_modelList, {}))
        SceneObject::Destroy(model.Object);
}

void ModelController::Release() {
    // Comes first, as it still sets a parameter on the animator of a model that Clear destroys.
    _animController.Release();
    Clear();
}

glm::vec3 ModelController::ShadowPosition() const {
    // Falls back from the bone to the model, and from there to the actor itself.
    const Ref<SceneObject> bone = _shadowBone ? _shadowBone : _currentModel;
    return (bone ? *bone : _owner->Owner()).Transform.WorldPosition();
}

void ModelController::OnDamaged() {
    // A flash that is still running is left to finish, so quick hits do not restart it.
    if (!_materials || (_colorAnimationTask && !_colorAnimationTask->IsEnded()))
        return;
    const auto colours = Tables().ColorInfo();
    const auto times = Tables().DirectingInfo();
    const auto colour =
        Colour::Parse(Lobby::MyInfo::Instance()->IsOurTeam(_owner->Team()) ? colours->MyTeamHitColor
                                                                           : colours->EnemyTeamHitColor);
    _colorAnimationTask =
        _materials->ColorAnimation(colour.value_or(Colour::White), times->HitColorChangeTime,
                                   times->HitColorTime, times->HitColorReturnTime);
}

void ModelController::OnDead() {
    // A dead summoner keeps its model.
    if (!_currentModel || _owner->IsSummoner())
        return;
    _isDead = true;
    HideCurrentModel();
    OnModelChanged(nullptr);
    SceneObject& actor = _owner->Owner();
    // Attached to the actor and not to the model, which has just been hidden and stripped of its
    // effects.
    if (const auto& effects = _owner->ActorInfo().Effect)
        EffectManager::Instance()->Attach(&actor, actor.Transform.WorldPosition(), effects->DeadEffectPath);
}

// Materials

void ModelController::SetMaterialType(ActorMaterialType type) {
    // Asking for the type already in use changes nothing, so a repeated Main does not wipe a
    // colour that was set.
    if (!_materials || _materials->CurrentType() == type)
        return;
    if (type != ActorMaterialType::Main)
        return _materials->SetXray(type == ActorMaterialType::RedXray);
    _materials->ResetMaterial();
    _materials->ResetColor();
}

// Like the methods below, this does nothing until a model is loaded. What they set belongs to the
// current model and is not carried over when ActiveModel swaps it.
void ModelController::ResetColor() {
    if (_materials)
        _materials->ResetColor();
}

void ModelController::SetColor(const Colour& colour) {
    if (_materials)
        _materials->SetColor(colour);
}

void ModelController::SetSaturation(float value) {
    if (_materials)
        _materials->SetSaturation(value);
}

void ModelController::SetOutlineColor(const Colour& colour, float width) {
    if (_materials)
        _materials->SetOutlineColor(colour, width);
}

void ModelController::SetRenderQueue(int order) {
    if (_materials)
        _materials->SetRenderQueue(order);
}

}
