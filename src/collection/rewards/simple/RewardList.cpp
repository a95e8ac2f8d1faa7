/*
 * Turns three kinds of reward record into a row of copies of two template entries. Each OnSetData
 * picks the fields that its record has and hands them to OnAddNumericElement and OnAddCubeElement,
 * which drop what is not to be shown and let Add make the copy. The copies are kept in _elements,
 * so rewards pile up over several calls until OnClear destroys them.
 */
#include "collection/rewards/simple/RewardList.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/Clone.h"
#include "online/service/models/QuestModels.h"
#include "staticdata/records/lobby/FixedCubeInfo.h"
#include "staticdata/records/lobby/MailTemplateInfo.h"
#include "staticdata/records/mission/MissionRewardInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI::Common::Rewards::RewardList, (), (_rewardNumericElement, _rewardCubeElement), ())

namespace UI::Common::Rewards {

using namespace Engine;
using RewardType = RewardNumericElement::RewardType;

// The two originals serve as patterns for Add and are no rewards themselves, so they must not be
// seen in the row.
void RewardList::Created() {
    UI2::Show(_rewardNumericElement, false);
    UI2::Show(_rewardCubeElement, false);
}

void RewardList::OnSetData(const Lobby::QuestReward* reward) {
    if (reward == nullptr)
        return;
    OnAddNumericElement(RewardType::Gold, reward->Gold);
    OnAddNumericElement(RewardType::Jewel, reward->Jewel);
    OnAddNumericElement(RewardType::CubePiece, reward->CubePiece);
    OnAddNumericElement(RewardType::TimeElixir, reward->TimeElixir);
}

void RewardList::OnSetData(const ::Common::StaticData::Mail::MailTemplateRewardInfo* reward) {
    if (reward == nullptr)
        return;
    OnAddNumericElement(RewardType::Gold, reward->Gold);
    OnAddNumericElement(RewardType::Jewel, reward->Jewel);
    for (const auto& cube : reward->CubeList)
        OnAddCubeElement(cube.CubeGrade, cube.CubeLevel, cube.FixedCubeId, false);
}

void RewardList::OnSetData(const ::Common::StaticData::Mission::MissionRewardInfo* reward) {
    if (reward == nullptr)
        return;
    OnAddNumericElement(RewardType::Gold, reward->Gold);
    OnAddNumericElement(RewardType::Jewel, reward->Jewel);
    OnAddNumericElement(RewardType::TimeElixir, reward->TimeElixir);
    // The count decides only whether there is a cube entry: 3 gives the same single entry as 1.
    if (reward->CubeCount != 0)
        OnAddCubeElement(reward->CubeGrade, reward->CubeLevel, reward->CubeId, false);
}

// Emptying the list alone would drop the references and leave the copies standing in the row, so
// the objects are destroyed first.
void RewardList::OnClear() {
    for (const Ref<SceneObject>& entry : _elements)
        SceneObject::Destroy(entry);
    _elements.clear();
}

template <class Entry>
Ref<Entry> RewardList::Add(Ref<Entry> original) {
    const Ref<SceneObject> entry = _elements.emplace_back(Clone(&original->Owner(), &Owner()));
    // The original was hidden in Created, and its copy must not stay so.
    entry->SetShown(true);
    return entry->Get<Entry>();
}

void RewardList::OnAddNumericElement(RewardType type, int count) {
    if (count != 0)
        Add(_rewardNumericElement)->OnSetData(type, count);
}

void RewardList::OnAddCubeElement(::Common::Types::ConsumeGrade grade, int tier, int cubeId,
                                  bool isShowCard) {
    // An id without a record is passed on as 0, which makes the entry a plain cube of its grade
    // and tier. Such a cube is shown even with isShowCard, which leaves out fixed cubes alone.
    const bool isFixed = ::Common::StaticInfo::StaticInfoManager::Instance().ExistFixedCubeInfo(cubeId);
    if (!isShowCard || !isFixed)
        Add(_rewardCubeElement)->OnSetData(grade, tier, isFixed ? cubeId : 0);
}

}
