#include "lobby/social/ClanApplyGuidPopup.h"

#include "engine/reflect/Describe.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

DESCRIBE_COMPONENT(Social::ClanApplyGuidPopup, (Social::AbstractPopup), (), ())

namespace Social {

ClanApplyGuidPopup::Manners ClanApplyGuidPopup::GetManners() const {
    Manners manners = AbstractPopup::GetManners();
    manners.ShowSound = Common::StaticInfo::StaticInfoManager::Instance().SoundInfo()->FreeReward_ChangePage;
    return manners;
}

}
