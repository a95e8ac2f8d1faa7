#include "collection/cubes/opening/CubeOpenClubEffectMotion.h"

#include "collection/marks/Marks.h"
#include "engine/math/Random.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/Clone.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/util/FormatText.h"
#include "online/player/MyInfo.h"
#include "online/requests/GroupLeagueHelper.h"
#include "online/service/models/AccountModels.h"
#include "staticdata/records/lobby/BonusInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::CubeOpenClubEffectMotion, (),
                   (_clubeMark, _clubeName, _effectCount, _imagePaths, _imageContainer, _fromTarget,
                    _toTarget, _blank),
                   ())

namespace UI2 {

using namespace Engine;
using ::Lobby::GroupLeagueHelper;

namespace {

constexpr int cardCount = 3;

float CraftBonus() {
    const auto& bonuses = Common::StaticInfo::StaticInfoManager::Instance().BonusInfo();
    for (const auto& owned : ::Lobby::MyInfo::Instance()->Bonuses)
        if (bonuses.Exist(owned.BonusId) &&
            bonuses[owned.BonusId]->BonusType == Common::Types::BonusType::CraftBonus)
            return bonuses[owned.BonusId]->Value;
    return 0;
}

void Pulse(Ref<SceneObject> object, float peak, float rest) {
    if (object)
        Tween::Sequence().Append(Tween::Scale(object, peak, 0.1f)).Append(Tween::Scale(object, rest, 0.1f));
}

}

void CubeOpenClubEffectMotion::OnShowMotion(Ref<SceneObject> target) {
    const float bonus = CraftBonus();
    if (bonus <= 0)
        return OnHide();
    _clubeMark->SetSprite(Marks::GroupLeague(GroupLeagueHelper::CurrentMyTier()));
    SetLabel(_clubeName, GroupLeagueHelper::GetLeagueName(GroupLeagueHelper::CurrentMyTier()));
    SetLabel(_effectCount, Foundation::FormatNumber(bonus, "+ 0%"));
    _toTargetObject = target;
    _toTargetObjectScale = target->Transform.LocalScale().x;
    for (int i = 0; i < cardCount; ++i)
        StartRoutine(SendCard(1 + 0.1f * static_cast<float>(i)));
}

void CubeOpenClubEffectMotion::OnHide() {
    Owner().SetShown(false);
}

Routine CubeOpenClubEffectMotion::SendCard(float delay) {
    co_yield Seconds{delay};
    const Ref<SceneObject> card = Clone(&_imageContainer->Owner(), &Owner());
    const Ref<Picture> face = card->Get<Picture>();
    face->SetSprite(_imagePaths.at(static_cast<size_t>(Random::Int(0, 2))));
    card->Transform.SetWorldPosition(_fromTarget->Transform.WorldPosition());
    card->Transform.SetLocalScale({0.5f, 0.5f, 1});
    card->SetShown(true);
    Pulse(_fromTarget, 1.5f, 1);

    Tween::Scale(card, 0.8f, 0.18f);
    co_yield Tween::LocalPosition(card, _toTarget->Transform.LocalPosition(), 0.18f);
    Pulse(_toTargetObject, _toTargetObjectScale + 0.2f, _toTargetObjectScale);
    Tween::Scale(card, 0.5f, 0.2f);
    co_yield Tween::Alpha(face, 0, 0.2f);
    Show(_blank, ++_destroyCount != cardCount);
    SceneObject::Destroy(card);
}

}
