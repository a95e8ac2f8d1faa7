/*
 * Builds a strip of rewards from the current quest to the end of the chain, one step for each
 * quest whose records are found. The rows are rebuilt on each call. A tap on a later step fills
 * the shared detail row with that quest and moves its tail under the step.
 */
#include "lobby/quests/chain/QuestPopupRewardStep.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/ScrollArea.h"
#include "engine/ui/Text.h"
#include "lobby/quests/chain/QuestElement.h"
#include "online/service/models/QuestModels.h"
#include "staticdata/records/lobby/QuestSystemInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::Quests::QuestPopupRewardStep, (),
                   (_rewardListElement, _stepCount, _scroll, _questDetailInfo, _questDetailInfoTail), ())

namespace UI2::Lobby::Quests {

void QuestPopupRewardStep::OnSetRewardList(int currentQuestId) {
    const auto chain = ::Common::StaticInfo::StaticInfoManager::Instance().GetLinearQuestInfo()->QuestIds;
    // An id outside the chain gives end(): the strip hides and the loop below adds no step.
    const auto current = std::ranges::find(chain, currentQuestId);
    Owner().SetShown(current != chain.end());
    Show(_questDetailInfo, false);
    // Counts the quests before the current one, so the third of ten shows "2/10".
    SetLabel(_stepCount, Foundation::FormatText("{0}/{1}", current - chain.begin(), chain.size()));
    _steps.Clear();
    for (auto quest = current; quest != chain.end(); ++quest)
        AddStep(*quest, quest + 1 == chain.end(), quest == current);
    _scroll->SetOffset({0, 0});
}

void QuestPopupRewardStep::AddStep(int questId, bool isLast, bool isCurrent) {
    const auto info = InfoOf(questId);
    const auto goal = info != nullptr ? GoalOf(*info) : nullptr;
    // A quest without info or goal is skipped, and the strip closes up around it.
    if (goal == nullptr)
        return;
    const Engine::Ref<Step> step = _steps.Add(_rewardListElement);
    step->Owner().SetName("Step" + std::to_string(questId));
    step->ShowReward(*goal);
    Show(step->SelectBackground, isCurrent);
    Show(step->Bar, !isLast);
    // Old handlers go first, so that a tap opens this quest alone.
    step->Tapped.Clear();
    if (!isCurrent)
        step->Tapped.Add({this, [this, questId, step] { OnShowDetailInfo(questId, step->Owner()); }});
}

void QuestPopupRewardStep::OnShowDetailInfo(int questId, const Engine::SceneObject& step) {
    const glm::vec3 place = step.Transform.WorldPosition();
    const Engine::Transform& window = _scroll->Viewport()->Transform;
    // Distance from the viewport's corner in its own space. With the corner at -200 and a width of
    // 400, a step at 50 gives 250 and passes; one at 230 gives 430 and is turned away.
    const float across = window.ToLocal(place).x - window.Corner().x;
    if (across < 0 || across > window.Size().x)
        return; // the tail would point beside the strip
    _questDetailInfo->OnInit(std::make_shared<Quest>(Quest{.infoId = questId}), true);
    Engine::Transform& tail = _questDetailInfoTail->Transform;
    // Only x follows the step; the tail keeps its height.
    tail.SetWorldPosition({place.x, tail.WorldPosition().y, 0});
}

}
