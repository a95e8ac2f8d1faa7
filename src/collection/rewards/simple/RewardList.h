#pragma once

#include "collection/rewards/simple/RewardElement.h"

#include <vector>

namespace Common::StaticData::Mail {
struct MailTemplateRewardInfo;
}

namespace Lobby {
struct QuestReward;
}

namespace UI::Common::Rewards {

// A compact row of what a rank, a league or a mission pays: amounts and cubes, never cards. Its template is
// "ui2/common:SimpleRewardList". (The list of shops and results is UI2::RewardList.)
class RewardList final : public Engine::Component {
public:
    // Each adds to what is there; none adds nothing.
    void OnSetData(const Lobby::QuestReward* reward);
    void OnSetData(const ::Common::StaticData::Mail::MailTemplateRewardInfo* reward);
    void OnSetData(const ::Common::StaticData::Mission::MissionRewardInfo* reward);
    void OnClear();

    // Nothing for 0.
    void OnAddNumericElement(RewardNumericElement::RewardType type, int count);
    // A tier above 98 is the player's own. With `isShowCard` a fixed cube is left out.
    void OnAddCubeElement(::Common::Types::ConsumeGrade grade, int tier, int cubeId, bool isShowCard);

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(RewardList)

    template <class Entry>
    Engine::Ref<Entry> Add(Engine::Ref<Entry> original);

    Engine::Ref<RewardNumericElement> _rewardNumericElement;
    Engine::Ref<RewardCubeElement> _rewardCubeElement;

    std::vector<Engine::Ref<Engine::SceneObject>> _elements;
};

}
