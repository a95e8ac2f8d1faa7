#pragma once

#include "collection/rewards/RewardCube.h"
#include "collection/rewards/RewardElement.h"

#include <array>
#include <vector>

namespace Lobby {
struct QuestReward;
}

namespace UI2 {

// Shows what something gives, one cell for each reward, in the order of the calls. A tap on a card or a cube
// opens its tooltip. Templates: "ui2/common:RewardList" wraps into rows, "ui2/common:RewardRow" does not.
//
//     list->RecycleAll();
//     list->OnSetData(reward, false, true);
//     list->OnSetPellixReward(card.Id, card.Count, 0);
//
// Screens that only inform use the smaller list in simple/.
class RewardList final : public Engine::Component {
public:
    using RewardType = RewardElement::RewardType;

    // These three leave out amounts that are not positive. A quest's cards are shown one by one, as only its
    // result knows which of them are surplus.
    void OnSetData(const ::Lobby::QuestReward* rewardInfo);
    void OnSetData(const Common::StaticData::Mission::MissionRewardInfo* rewardInfo,
                   bool isShowFixedCubePreview, bool isButtonAdd);
    void OnSetData(int gold, int jewel, int elo, int cubePiece, int timeElixir);

    Engine::Ref<RewardElement> OnSetData(RewardType type, int count);
    void OnSetEloData(int count);
    Engine::Ref<RewardElement> OnSetCubePice(int count);
    // The gold for `overCount` surplus cards flies into the player's wallet a moment later, once for each
    // call.
    void OnSetPellixReward(int id, int count, int overCount);
    void OnSetCubeData(const RewardCube& cube);
    void OnSetSeperator();
    void OnSetPaybackJewel(int count);
    // Face-down cards: `cardNumber` are pictured, and there are `count`.
    void OnSetCardBackPlate(int cardNumber, Common::Types::MonsterGrade grade, bool isFixed, int count,
                            int selectCardInfoId, bool interactTouch);

    // Empties the list and keeps its cells for the next filling; OnReset destroys them.
    void RecycleAll();
    void OnReset();
    // These two also reach the cells that are kept.
    void OnSetRewardScale(float scale);
    void OnSetComplete(bool isComplete);
    void RewardInteractable(bool active);

    const std::vector<Engine::Ref<RewardElement>>& RewardAllList() const { return _rewardAllList; }

private:
    DESCRIBED_FIELDS(RewardList)

    enum Kind { Amount, Cube, Skill, Monster, Seperator, PaybackJewel, Plate, KindCount };
    struct Pool {
        std::vector<Engine::Ref<RewardElement>> Live;
        std::vector<Engine::Ref<RewardElement>> Parked;
    };

    Engine::Ref<RewardElement> TemplateOf(Kind kind) const;
    // None when the kind has no template.
    Engine::Ref<RewardElement> Take(Kind kind);
    Engine::Ref<RewardElement> Make(Engine::Ref<RewardElement> original);
    // None when the tables do not know it.
    Engine::Ref<RewardElement> AddCard(int id, int count);
    void PayOverflow(Engine::Ref<RewardElement> cell, int gold, int overCount);

    Engine::Ref<Engine::SceneObject> _rewardGrid;
    // Templates; any may be absent.
    Engine::Ref<RewardElement> _rewardElement;
    Engine::Ref<RewardElement> _cubeElement; // without it, the one for amounts serves
    Engine::Ref<RewardElement> _monster;
    Engine::Ref<RewardElement> _skill;
    Engine::Ref<RewardElement> _seperator;
    Engine::Ref<RewardElement> _paybackJewel;
    Engine::Ref<RewardElement> _cardBackPlate;
    Engine::Ref<Engine::SceneObject> _background; // copied behind every cell

    Engine::Ref<Engine::SceneObject> _recycleRewardGrid;
    std::vector<Engine::Ref<RewardElement>> _rewardAllList;
    std::array<Pool, KindCount> _pools;
};

}
