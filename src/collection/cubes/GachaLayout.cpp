#include "collection/cubes/GachaLayout.h"

#include "collection/rewards/RewardList.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "foundation/core/Debug.h"
#include "foundation/util/FormatText.h"
#include "staticdata/records/lobby/OrbInfo.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::GachaElement, (), (_rewardList, _percent, _percentText), ())
DESCRIBE_COMPONENT(UI2::GachaLayout, (), (_gachaElement, _dummy, _cubeGrid), ())

namespace UI2 {

void GachaElement::OnSetData(int cardId, int count, double probability) {
    _rewardList->RecycleAll();
    _rewardList->OnSetPellixReward(cardId, count, 0);
    SetLabel(_percentText, Foundation::FormatText("{0:#%}", probability));
    _percent->MoveToFront();
}

void GachaLayout::OnSetGachaData(const Common::StaticData::ExtraOrbInfo* extraOrbInfo) {
    Show(_dummy, false);
    if (extraOrbInfo == nullptr)
        return Debug::LogError("[GachaLayout] Invalid ExtraOrbInfo");
    _rows.Fill(_gachaElement, extraOrbInfo->CardList, [](GachaElement& row, const auto& card) {
        row.OnSetData(card.CardId, card.Count, card.Probability);
    });
}

void GachaLayout::OnSetCubeData(const RewardCube& cube) {
    if (!_cubeGrid)
        return;
    Show(_cubeGrid, true);
    _cubeGrid->RecycleAll();
    _cubeGrid->OnSetCubeData(cube);
    _cubeGrid->Owner().MoveToFront();
}

}
