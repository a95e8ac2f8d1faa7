/*
 * Keeps its picture hidden from the start, and when an attack is set removes its whole owner 1.2
 * seconds later.
 */
#include "battle/hud/spare/SpecialAttack.h"

#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"

DESCRIBE_COMPONENT(Hud::SpecialAttack, (), (_backAttack), (OnSetAttack))

namespace Hud {

using namespace Engine;

void SpecialAttack::Started() {
    Show(_backAttack, false);
}

void SpecialAttack::OnSetAttack(int) {
    Show(_backAttack, false);
    SceneObject::DestroyAfter(&Owner(), 1.2f);
}

}
