/*
 * Describes the fields of a mask and notes a change of shape with its object.
 */
#include "engine/ui/Mask.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"

DESCRIBE_COMPONENT(Engine::Mask, (), (_shaped, _showPicture), (), PlainNames())

namespace Engine {

void Mask::SetShaped(bool shaped) {
    _shaped = shaped;
    Owner().NoteChange();
}

}
