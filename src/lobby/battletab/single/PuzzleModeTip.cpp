/*
 * Creates the tip from its asset under the given object and shows one of its two forms, up or
 * down.
 */
#include "lobby/battletab/single/PuzzleModeTip.h"

#include "engine/reflect/Describe.h"
#include "ui/CreateFromAsset.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::PuzzleModeTip, (), (_up, _down), ())

namespace UI2::Lobby::Battle {

Engine::Ref<Engine::SceneObject> PuzzleModeTip::ShowAt(Engine::SceneObject& object, bool isUp) {
    const auto tip = CreateFromAsset<PuzzleModeTip>("ui2/battle:PuzzleModeTip", &object);
    tip->OnShow(isUp);
    // Through the scene object the caller can take the tip away again.
    return &tip->Owner();
}

void PuzzleModeTip::OnShow(bool isUp) {
    Show(_up, isUp);
    Show(_down, !isUp);
}

}
