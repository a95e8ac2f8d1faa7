/*
 * When the player's info arrives, this looks up the next stage and puts its title and picture on
 * the card. The card destroys itself instead if there is no such stage or home is already open,
 * and also when the event of the completed stage lessons comes.
 */
#include "lobby/battletab/lessons/NextStoryInfo.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/events/EventAttributeType.h"
#include "online/player/Lessons.h"
#include "online/player/Places.h"
#include "services/LoadAllSprite.h"
#include "staticdata/records/FindRow.h"
#include "staticdata/records/mission/StoryModeInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::NextStoryInfo, (), (_image, _title), ())

namespace UI2::Lobby::Battle {

using ::Common::StaticData::StoryModeInfo;
using Events::EventAttributeType;

const Events::EventHandlers& NextStoryInfo::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&NextStoryInfo::OnInitPlayerInfo>(EventAttributeType::OnInitPlayerInfo),
        Events::Handler<&NextStoryInfo::Leave>(EventAttributeType::OnCompletedStageTutorial),
    };
    return handlers;
}

void NextStoryInfo::OnInitPlayerInfo() {
    const auto next = ::Lobby::Lessons::NextStage();
    // Home counts by itself: once it is open the card goes, even if a stage is still left.
    if (!next || ::Lobby::Places::IsOpen(::Lobby::Place::Home))
        return Leave();
    const auto story = ::Common::StaticInfo::StaticInfoManager::Instance().GetStoryModeInfo();
    // Only the first page of the first region is searched. A stage that is not on it leaves the
    // card as it is, without removing it.
    if (const auto* stage = ::Common::StaticData::FindRow(story->RegionInfos.at(0).Pages.at(0).StageInfos,
                                                          &StoryModeInfo::StoryStageInfo::MissionId, *next)) {
        SetLabel(_title, Translate(stage->Title));
        _image->SetSprite(LoadAllSprite::Instance().GetFullPathSprite(stage->ImagePath));
    }
}

void NextStoryInfo::Leave() {
    Engine::SceneObject::Destroy(&Owner());
}

}
