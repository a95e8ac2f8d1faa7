/*
 * Collects a model's materials once, records how those with an actor shader were authored, and
 * then changes them in place for the team colour, the x-ray looks, the tint, the outline and the
 * draw order. Tints and render queues are computed from the records and not from what is set now,
 * so they can be repeated or undone without drift. The current type decides what ResetColor
 * writes, and SetColor, SetSaturation and ColorAnimation act only in the main look. To leave an
 * x-ray, ResetMaterial has to run before ResetColor, which reads that type.
 */
#include "battle/core/looks/ModelMaterialController.h"

#include "battle/core/world/Tables.h"
#include "engine/draw/Material.h"
#include "engine/math/Numbers.h"
#include "engine/scene/Time.h"
#include "engine/world/ShadowProjector.h"
#include "foundation/core/CoroutineManager.h"
#include "online/player/MyInfo.h"
#include "staticdata/records/battle/ColorInfo.h"

namespace Battle {

using namespace Engine;
using Foundation::WaitForTask;

namespace {

constexpr const char* tintColor = "_TintColor";
constexpr const char* ghost = "_Ghost";
constexpr const char* outlineWidth = "_FrameWidth";
constexpr const char* outlineColor = "_FrameColor";
constexpr Colour redXray{0.94509804f, 1, 0, 1};

// A material without a shader, or with another one, gets no record and no team colour.
bool HasActorShader(const Material& material) {
    const Shader* shader = material.GetShader();
    return shader != nullptr && (shader->Name() == "Torvane/Unit_2" || shader->Name() == "Torvane/Unit");
}

// Text that can't be parsed gives white instead of an error.
Colour ColourOf(const std::string& text) {
    return Colour::Parse(text).value_or(Colour::White);
}

}

ModelMaterialController::ModelMaterialController(Ref<SceneObject> model, Ref<ShadowProjector> shadow,
                                                 Common::Types::TeamType team)
    : _shadowProjector(shadow), _originMaterials(GetMaterials(*model)) {
    ApplyTeamColor(_originMaterials, Lobby::MyInfo::Instance()->IsOurTeam(team));
    // These records are the baseline for Tint, ResetColor and SetRenderQueue, so they are taken
    // here, before any of those has changed a material.
    for (const auto& material : _originMaterials)
        if (HasActorShader(*material))
            _originMaterialInfos.push_back({material, material->GetColour(tintColor),
                                            material->GetColour(outlineColor),
                                            material->GetFloat(outlineWidth), material->RenderQueue()});
}

ModelMaterialController::Materials ModelMaterialController::GetMaterials(const SceneObject& model) {
    Materials all;
    for (const auto& graphic : model.GetAllFromChildren<WorldGraphic>())
        std::ranges::copy(graphic->OwnMaterials(), std::back_inserter(all));
    return all;
}

void ModelMaterialController::ApplyTeamColor(const Materials& materials, bool isOurTeam) {
    const auto colours = Tables().ColorInfo();
    const Colour colour = ColourOf(isOurTeam ? colours->MyTeamColor : colours->EnemyTeamColor);
    for (const auto& material : materials)
        if (HasActorShader(*material))
            material->SetColour("_TeamColor", colour);
}

void ModelMaterialController::SetXray(bool isRed) {
    _currentType = isRed ? ActorMaterialType::RedXray : ActorMaterialType::Xray;
    ShowShadow(false);
    for (const MaterialInfo& info : _originMaterialInfos)
        info.Material->SetFloat(ghost, 1);
    const auto colours = Tables().ColorInfo();
    // This writes to the materials but not to the records, so ResetColor can still bring the
    // authored outline back.
    if (isRed)
        SetOutlineColor(ColourOf(colours->ComboActivateOutlineColor), colours->ComboActivateOutlineWidth);
    else
        SetOutlineColor(Colour::Black, 0);
}

// Leaves the x-ray's outline in place. ResetColor restores it, but only takes that branch once the
// type is Main again.
void ModelMaterialController::ResetMaterial() {
    _currentType = ActorMaterialType::Main;
    ShowShadow(true);
    for (const auto& material : _originMaterials)
        material->SetFloat(ghost, 0);
}

void ModelMaterialController::ResetColor() {
    ShowShadow(_currentType == ActorMaterialType::Main);
    // In an x-ray look every material takes one main colour, with or without an actor shader. The
    // return keeps the authored outline from overwriting the one that SetXray has set.
    if (_currentType != ActorMaterialType::Main) {
        for (const auto& material : _originMaterials)
            material->SetMainColour(_currentType == ActorMaterialType::RedXray ? redXray : Colour::White);
        return;
    }
    for (const MaterialInfo& info : _originMaterialInfos) {
        info.Material->SetColour(outlineColor, info.OutlineColor);
        info.Material->SetFloat(outlineWidth, info.OutlineWidth);
        info.Material->SetColour(tintColor, info.Color);
    }
}

void ModelMaterialController::SetColor(const Colour& colour) {
    if (_currentType == ActorMaterialType::Main)
        Tint(colour, 1);
}

void ModelMaterialController::Tint(const Colour& colour, float share) {
    // Mixes from the recorded colour and not from the one now shown, so calls in successive frames
    // don't add up. The share is clamped because a frame can overshoot: 0.12 s into a fade of 0.1
    // s gives 1.2, which becomes 1.
    for (const MaterialInfo& info : _originMaterialInfos)
        info.Material->SetColour(tintColor, Mix(info.Color, colour, Clamp01(share)));
}

void ModelMaterialController::SetSaturation(float value) {
    if (_currentType == ActorMaterialType::Main)
        for (const MaterialInfo& info : _originMaterialInfos)
            info.Material->SetFloat("_HSV_S", value);
}

void ModelMaterialController::SetOutlineColor(const Colour& colour, float width) {
    for (const MaterialInfo& info : _originMaterialInfos) {
        info.Material->SetColour(outlineColor, colour);
        info.Material->SetFloat(outlineWidth, width);
    }
}

void ModelMaterialController::SetRenderQueue(int order) {
    // A new order replaces the last one: on a recorded queue of 3000, an order of 5 gives 3005
    // however often it is set.
    for (const MaterialInfo& info : _originMaterialInfos)
        info.Material->SetRenderQueue(order + info.RenderQueue);
}

void ModelMaterialController::ShowShadow(bool show) {
    // Without show the shadow is only fainter, at an alpha of 0.5.
    if (_shadowProjector)
        _shadowProjector->OwnMaterial()->SetFloat("_Alpha", show ? 1 : 0.5f);
}

std::shared_ptr<WaitForTask> ModelMaterialController::ColorAnimation(const Colour& colour, float changeTime,
                                                                     float maintainTime, float returnTime) {
    const auto task = std::make_shared<WaitForTask>();
    // In an x-ray look no flash starts, and the task is ended at once so that whoever waits for it
    // can go on.
    if (_currentType == ActorMaterialType::Main)
        Foundation::CoroutineManager::StartCoroutine(
            Flash(this, colour, changeTime, maintainTime, returnTime, task));
    else
        task->SetEnd();
    return task;
}

// Static and with its arguments by value, since it runs on after ColorAnimation has returned. The
// controller may go away between two frames, so self is checked again after each wait.
Routine ModelMaterialController::Flash(Ref<ModelMaterialController> self, Colour colour, float changeTime,
                                       float maintainTime, float returnTime,
                                       std::shared_ptr<WaitForTask> task) {
    // With a changeTime of 0 the loop is skipped, which also avoids the division by zero.
    for (float elapsed = 0; self && elapsed < changeTime;) {
        elapsed += Time::FrameSeconds();
        self->Tint(colour, elapsed / changeTime);
        co_yield NextFrame{};
    }
    if (self)
        self->SetColor(colour);
    co_yield Seconds{maintainTime};
    for (float elapsed = 0; self && elapsed < returnTime;) {
        elapsed += Time::FrameSeconds();
        self->Tint(colour, 1 - elapsed / returnTime);
        co_yield NextFrame{};
    }
    if (self)
        self->Tint(colour, 0);
    // Reached even when the controller has gone, so that a waiter is not left hanging.
    task->SetEnd();
}

}
