#include "lobby/social/AbstractPopup.h"

#include "engine/reflect/Describe.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/popups/BackButtonController.h"

DESCRIBE_COMPONENT(Social::AbstractPopup, (UI2::ClosablePopup), (), ())

namespace Social {

AbstractPopup::Manners AbstractPopup::GetManners() const {
    return {.HideSound = Common::StaticInfo::StaticInfoManager::Instance().SoundInfo()->Expedition_Exit};
}

void AbstractPopup::BringToFront() {
    OnSetOrder();
    if (const auto backKey = UI2::BackButtonController::Current()) {
        backKey->OnRemoveBack({this, &ClosablePopup::Close});
        backKey->OnAddBack({this, &ClosablePopup::Close});
    }
}

}
