#include "lobby/social/AbstractPopup.h"

#include "engine/reflect/Describe.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

DESCRIBE_COMPONENT(Social::AbstractPopup, (UI2::ClosablePopup), (), ())

namespace Social {

AbstractPopup::Manners AbstractPopup::GetManners() const {
    return {.HideSound = Common::StaticInfo::StaticInfoManager::Instance().SoundInfo()->Expedition_Exit};
}

}
