/*
 * Plays the configured sound when the reported pointer event is the configured one.
 */
#include "ui/sound/UIEventSound.h"

#include "engine/reflect/Describe.h"
#include "staticdata/records/SoundInfo.h"
#include "ui/Widgets.h"

// These lists repeat the enumerators of the header, so a new one has to be added in both places.
DESCRIBE_ENUM(UI2::UIEventSound::SoundType,
              (CommonButtonDown, CommonPopupShow, CommonPopupHide, CommonPageSlide))
DESCRIBE_ENUM(UI2::UIEventSound::TriggerType,
              (PointerEnter, PointerExit, PointerDown, PointerUp, PointerClick))
DESCRIBE_COMPONENT(UI2::UIEventSound, (), (_soundType, _triggerType), ())

namespace UI2 {

void UIEventSound::Sound(TriggerType happened) const {
    if (happened != _triggerType)
        return;
    using Common::StaticData::SoundInfo;
    // Each case passes the address of a SoundInfo member, so the path itself is not read here.
    switch (_soundType) {
    case SoundType::CommonButtonDown:
        PlaySound(&SoundInfo::CommonButtonSfxPath);
        break;
    case SoundType::CommonPopupShow:
        PlaySound(&SoundInfo::CommonPopupShowSfxPath);
        break;
    case SoundType::CommonPopupHide:
        PlaySound(&SoundInfo::CommonPopupHideSfxPath);
        break;
    case SoundType::CommonPageSlide:
        PlaySound(&SoundInfo::CommonPageSlideSfxPath);
        break;
    }
}

}
