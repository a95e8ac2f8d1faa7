#include "ui/sound/UIEventSound.h"

#include "engine/reflect/Describe.h"

DESCRIBE_ENUM(UI2::UISound::SoundType, (CommonButtonDown, CommonPopupShow, CommonPopupHide, CommonPageSlide))
DESCRIBE_ENUM(UI2::UIEventSound::TriggerType,
              (PointerEnter, PointerExit, PointerDown, PointerUp, PointerClick))
DESCRIBE_COMPONENT(UI2::UIEventSound, (), (_soundType, _triggerType), ())

namespace UI2 {

void UIEventSound::Sound(TriggerType happened) const {
    if (happened == _triggerType)
        UISound::Play(_soundType);
}

}
