/*
 * Shows the map's pictures and name while a battle opens, or a tutorial title in place of the
 * name. The object hides itself on creation, and OnShow fills it and starts a delayed animation.
 * OnFinish removes it and tells the others by event; it also works without OnShow, which lets a
 * caller skip the display.
 */
#include "battle/hud/entry/MapLoading.h"

#include "battle/core/world/Tables.h"
#include "battle/hud/screen/Widgets.h"
#include "engine/animation/Animator.h"
#include "engine/assets/SpriteSet.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/core/CoroutineManager.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/events/EventSystem.h"
#include "online/player/MyInfo.h"
#include "services/LoadAllSprite.h"
#include "staticdata/records/mission/TutorialStepInfo.h"
#include "ui/CreateFromAsset.h"

#include <algorithm>

DESCRIBE_COMPONENT(Hud::MapLoading, (), (_images, _title, _titleBackGround, _spriteNames),
                   (OnStartFadeOut, OnFinish))

namespace Hud {

using namespace Engine;
using namespace Events;
using Battle::Tables;
using Foundation::CoroutineManager;
using Lobby::MyInfo;
using UI2::CreateFromAsset;

void MapLoading::Created() {
    Owner().SetShown(false);
}

void MapLoading::OnShow(float animationDelay) {
    Owner().SetShown(true);
    CoroutineManager::StartCoroutine(this, AnimateAfter(animationDelay));

    const std::string scene = Scenes::Active().Name();
    // The tutorial scene borrows the pictures and the title of InGame_summoner_1; other scenes use
    // their own name as the key.
    const std::string mapId = scene == "InGame_tutorial" ? "InGame_summoner_1" : scene;
    // Images and names are paired by index up to the shorter list: five images and three names set
    // three sprites. An empty name leaves its image alone.
    if (const auto atlas = LoadAllSprite::Instance().GetMapAtlas(mapId))
        for (size_t index = 0; index < std::min(_images.size(), _spriteNames.size()); ++index)
            if (!_spriteNames[index].empty())
                _images[index]->SetSprite(atlas->Find(_spriteNames[index]));
    Show(_titleBackGround, true);
    SetLabel(_title, Translate("DoNotTranslate.InGame.LoadingMap." + mapId));

    const int stage = MyInfo::Instance()->SelectedMissionId();
    // Comes after the title is set, because OnShowTutorialTitle clears it again. A mission id of 0
    // skips the search.
    if (stage != 0 && std::ranges::any_of(Tables().TutorialStepInfo()->TutorialIds,
                                          [&](const auto& lesson) { return lesson.Id == stage; }))
        OnShowTutorialTitle();
}

Routine MapLoading::AnimateAfter(float seconds) {
    // OnShow does not wait for this: the map is visible at once, and the animator is enabled only
    // after the delay.
    co_yield Seconds{seconds};
    Get<Animator>()->SetEnabled(true);
}

void MapLoading::OnShowTutorialTitle() {
    _startTitle = CreateFromAsset("ui2/tutorial:StartTitle", &Owner());
    Show(_titleBackGround, false);
    SetLabel(_title, "");
}

void MapLoading::OnStartFadeOut() {
    // Outside a tutorial lesson _startTitle was not made and is still empty.
    Show(_startTitle, false);
}

void MapLoading::OnFinish() {
    SceneObject::Destroy(&Owner());
    Send(EventAttributeType::OnMapLoadingFinish);
}

}
