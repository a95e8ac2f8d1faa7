/*
 * Remembers an id and shows what belongs to it in an atlas picture, a raw picture or both.
 */
#include "ui/widgets/Icon.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RawPicture.h"
#include "services/LoadAllSprite.h"

DESCRIBE_COMPONENT(UI2::Icon, (), (_image, _rawImag), ())

namespace UI2 {

void Icon::OnSet(int id, bool isGray) {
    _id = id;
    if (_image)
        LoadAllSprite::Instance().GetMonsterOrSkillAtlas(id, _image, isGray);
    // Grey is handled by the atlas picture alone; the raw one then keeps the texture it had.
    if (_rawImag && !isGray)
        _rawImag->SetTexture(LoadAllSprite::Instance().GetMonsterTexture("Monster_" + std::to_string(id)));
}

}
