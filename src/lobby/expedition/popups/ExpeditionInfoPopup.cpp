#include "lobby/expedition/popups/ExpeditionInfoPopup.h"

#include "engine/reflect/Describe.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

DESCRIBE_COMPONENT(UI2::Lobby::Expedition::ExpeditionInfoPopup, (UI2::ClosablePopup), (), ())

namespace UI2::Lobby::Expedition {

ClosablePopup::Manners ExpeditionInfoPopup::GetManners() const {
    const auto sounds = ::Common::StaticInfo::StaticInfoManager::Instance().SoundInfo();
    return {.ShowSound = sounds->Expedition_ChangePage, .HideSound = sounds->Expedition_Exit};
}

}
