/*
 * Makes face-down cards for a reward list: a template object clones itself into the list and
 * colours the clone's frame.
 */
#include "lobby/social/war/ClanWarCardReward.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/Clone.h"
#include "engine/ui/Picture.h"
#include "ui/GradeInfo.h"
#include "ui/UIStaticInfo.h"

DESCRIBE_COMPONENT(Social::ClanWarCardReward, (), (Grade), ())

namespace Social {

void ClanWarCardReward::CopyInto(Engine::Ref<Engine::SceneObject> list, int cardId) {
    // The template itself is left untouched; the clone is shown explicitly, so the template may
    // stay hidden.
    const auto copy = Engine::Clone(&Owner(), list);
    copy->SetShown(true);
    copy->Get<ClanWarCardReward>()->Grade->SetColour(
        UI2::GradeInfo::GetInfo(UI2::UIStaticInfo::GetCardGrade(cardId)).Color);
}

}
