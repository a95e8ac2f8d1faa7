/*
 * Builds a numbered row of steps for the story stages, and builds it anew when it is shown or the
 * player's info arrives. Build clones the hidden template once per stage and ticks the stages
 * found in CompletedMissions. The OnCompletedStageTutorial event removes the whole object.
 */
#include "collection/lessons/TutorialStageNavi.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/Clone.h"
#include "engine/ui/Text.h"
#include "foundation/events/EventAttributeType.h"
#include "online/player/Lessons.h"
#include "online/player/MyInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::TutorialStageNavi, (), (_step), ())

namespace UI2::Lobby {

using Engine::SceneObject;
using Events::EventAttributeType;

const Events::EventHandlers& TutorialStageNavi::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&TutorialStageNavi::Build>(EventAttributeType::OnInitPlayerInfo),
        Events::Handler<&TutorialStageNavi::OnCompletedStageTutorial>(
            EventAttributeType::OnCompletedStageTutorial),
    };
    return handlers;
}

void TutorialStageNavi::Build() {
    // Until the tables are loaded the row is left as it is; a later call builds it.
    if (!::Common::StaticInfo::StaticInfoManager::Instance().IsInit())
        return;
    // Emptying _steps also restarts the numbering, which is taken from its size: the first clone
    // gets 1.
    for (const auto& step : std::exchange(_steps, {}))
        SceneObject::Destroy(step);
    for (const int stage : ::Lobby::Lessons::StoryStages()) {
        const auto step = _steps.emplace_back(Engine::Clone(_step, _step->Parent()));
        SetLabel(step->Child("Number")->Get<Engine::Text>(), int(_steps.size()));
        Show(step->Child("Check"), ::Lobby::MyInfo::Instance()->CompletedMissions.contains(stage));
        Show(step, true);
    }
}

void TutorialStageNavi::OnCompletedStageTutorial() {
    SceneObject::Destroy(&Owner());
}

}
