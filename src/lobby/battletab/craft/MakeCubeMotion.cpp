/*
 * Plays the scene in which a crafted cube changes its grade. Show opens it with the old cube and
 * waits; the first tap hides that cube and starts the roulette of MakeCubeWhite. When the roulette
 * reports its end, a flash closes the scene, the listeners are told and the object destroys
 * itself.
 */
#include "lobby/battletab/craft/MakeCubeMotion.h"

#include "collection/cubes/CubeLooks.h"
#include "collection/cubes/CubeTween.h"
#include "engine/reflect/Describe.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Picture.h"
#include "lobby/battletab/craft/MakeCubeWhite.h"
#include "staticdata/records/SoundInfo.h"
#include "ui/Widgets.h"
#include "ui/popups/BackButtonController.h"
#include "ui/popups/OpenPopups.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::MakeCubeMotion, (),
                   (_makeCubeWhite, _bigCubeContainer, _hint, _lightBackground), (Tap))

namespace UI2::Lobby::Battle {

using Common::StaticData::SoundInfo;

void MakeCubeMotion::Show(ConsumeGrade consumeGrade, ConsumeGrade resultGrade) {
    // Leaves before anything is shown or registered, so OnComplete is not called either.
    if (consumeGrade == ConsumeGrade::Unknown || resultGrade == ConsumeGrade::Unknown)
        return;
    _consumeGrade = consumeGrade;
    _resultGrade = resultGrade;
    Owner().SetShown(true);
    OpenPopups::Add(&Owner()); // no swiping to another tab meanwhile
    // The back key acts as a tap here: it starts or hurries the scene instead of leaving it.
    if (const auto backKey = BackButtonController::Current())
        backKey->OnAddCover({this, &MakeCubeMotion::Tap});
    PlaySound(&SoundInfo::CraftResultOpenSfxPath);
    PlaySound(&SoundInfo::CraftResultRandomInfoSfxPath);
    if (const auto cube = CubeLooks::CreateModel(consumeGrade, _bigCubeContainer)) {
        cube->Get<CubeTween>()->Init();
        cube->Get<CubeTween>()->OnStartMotion();
    }
    // Colours the pieces in the old grade while they wait for the tap.
    _makeCubeWhite->OnInit(consumeGrade);
}

void MakeCubeMotion::Destroyed() {
    // Pairs with the Add in Show and also covers a scene that is destroyed before its end.
    OpenPopups::Remove(&Owner());
}

void MakeCubeMotion::Tap() {
    // exchange gives the old value: false on the first tap, which starts the roulette, and true on
    // later ones, which skip it.
    if (std::exchange(_isStarted, true))
        _makeCubeWhite->Skip();
    else
        StartAnimation();
}

void MakeCubeMotion::StartAnimation() {
    UI2::Show(_bigCubeContainer, false);
    UI2::Show(_hint, false);
    UI2::Show(_makeCubeWhite, true);
    PlaySound(&SoundInfo::CraftResultRandomSfxPath);
    // Must come before OnShow, which can call OnFinish at once when there is nothing to spin; a
    // later listener would miss it and the scene would never close.
    _makeCubeWhite->OnFinish.Add({this, [this] { StartRoutine(EndAnimation()); }});
    _makeCubeWhite->OnShow(_resultGrade);
}

Engine::Routine MakeCubeMotion::EndAnimation() {
    PlaySound(&SoundInfo::ChangeCubeSfxPath);
    co_yield Engine::Seconds{0.5f};
    _lightBackground->SetAlpha(1);
    co_yield Engine::Tween::Scale(_lightBackground, 15, 0.8f).SetEase(Engine::Ease::OutExpo);
    // Listeners run while this object still exists; destroying it comes last.
    OnComplete();
    Engine::SceneObject::Destroy(&Owner());
}

}
