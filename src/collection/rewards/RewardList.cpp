/*
 * Fills a grid with reward cells drawn from one pool per kind, so that a list can be filled again
 * without cloning. The OnSet calls choose a kind, and Take reuses a parked cell or clones the
 * template; the caller then writes the content into it. RecycleAll should come before a new
 * filling, since the OnSet calls only add cells. A reused cell still carries its last tap and
 * texts, so the fillers overwrite or clear what their kind uses. _rewardAllList holds the made
 * cells, parked ones included, while the pools record which are in use.
 */
#include "collection/rewards/RewardList.h"

#include "collection/cards/CardBackPlate.h"
#include "collection/cards/MonsterSlot.h"
#include "collection/cubes/CubeTooltip.h"
#include "collection/rewards/HeldGold.h"
#include "collection/rewards/RewardElement.h"
#include "collection/rewards/choice/CardSelectProductTooltip.h"
#include "collection/tooltips/CardTooltip.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/Clone.h"
#include "engine/ui/FadeGroup.h"
#include "foundation/core/Debug.h"
#include "online/requests/Belongings.h"
#include "online/service/models/QuestModels.h"
#include "staticdata/records/lobby/FixedCubeInfo.h"
#include "staticdata/records/lobby/OrbInfo.h"
#include "staticdata/records/mission/MissionRewardInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/UIStaticInfo.h"
#include "ui/Widgets.h"
#include "ui/buttons/ButtonController.h"

// The grid and the templates are listed here; the pools and the recycle object are left out
// because they are filled while running.
DESCRIBE_COMPONENT(UI2::RewardList, (),
                   (_rewardGrid, _rewardElement, _cubeElement, _monster, _skill, _seperator, _paybackJewel,
                    _cardBackPlate, _background),
                   ())

namespace UI2 {

using namespace Engine;
using Common::StaticInfo::StaticInfoManager;
using Common::Types::MonsterGrade;

namespace {

Colour PlateCountColour(MonsterGrade grade) {
    switch (grade) {
    case MonsterGrade::Rare:
        return Colour::FromBytes(158, 242, 255);
    case MonsterGrade::Epic:
        return Colour::FromBytes(197, 139, 255);
    case MonsterGrade::Legendary:
        return Colour::FromBytes(254, 255, 86);
    default:
        return Colour::FromBytes(254, 255, 242);
    }
}

// Both switches move together, and a missing group is passed over, so callers may hand in the
// result of Get unchecked.
void SetTouchable(Ref<FadeGroup> group, bool isTouchable) {
    if (!group)
        return;
    group->SetInteractive(isTouchable);
    group->SetBlocksTouches(isTouchable);
}

// The card that stands for a fixed cube which opens as no cube of the tables.
std::optional<Common::StaticData::Card> PreviewOf(int fixedCubeId) {
    const auto& tables = StaticInfoManager::Instance();
    // The check comes before the lookup, so an unknown id gives no preview and OnSetCubeData goes
    // on to show an ordinary cube cell.
    if (!tables.ExistFixedCubeInfo(fixedCubeId))
        return std::nullopt;
    const auto cube = tables.GetFixedCubeInfo(fixedCubeId);
    if (cube->OrbInfoId != 0 || cube->Cards.empty())
        return std::nullopt;
    // Only the first card stands for the cube, however many it holds. It is returned by value and
    // so does not depend on the record.
    return cube->Cards.front();
}

}

// The entries must stand in the order of Kind, because the kind is the index: Skill is 2 and
// Monster is 3, so _skill comes before _monster.
Ref<RewardElement> RewardList::TemplateOf(Kind kind) const {
    const std::array<Ref<RewardElement>, KindCount> templates{
        _rewardElement, _cubeElement ? _cubeElement : _rewardElement,
        _skill,         _monster,
        _seperator,     _paybackJewel,
        _cardBackPlate};
    return templates[kind];
}

Ref<RewardElement> RewardList::Take(Kind kind) {
    Pool& pool = _pools[kind];
    // Parked cells are taken from the back: after A, B and C were parked, C is the first to be
    // reused. Cloning happens only when none is left.
    if (!pool.Parked.empty()) {
        pool.Live.push_back(pool.Parked.back());
        pool.Parked.pop_back();
        pool.Live.back()->Owner().SetParent(_rewardGrid, SceneObject::Keep::Local);
    } else if (const auto original = TemplateOf(kind)) {
        pool.Live.push_back(Make(original));
    } else {
        return nullptr;
    }
    Show(pool.Live.back(), true);
    return pool.Live.back();
}

Ref<RewardElement> RewardList::Make(Ref<RewardElement> original) {
    const Ref<SceneObject> cell = Clone(&original->Owner(), _rewardGrid);
    // The background is added once, when the cell is made, and travels with it through recycling.
    // It goes to the back so that it doesn't cover the cell's own content.
    if (_background) {
        const Ref<SceneObject> background = Clone(_background, cell);
        background->MoveToBack();
        background->SetShown(true);
    }
    return _rewardAllList.emplace_back(cell->Get<RewardElement>());
}

void RewardList::RecycleAll() {
    // Made at the first recycling and kept afterwards. It is hidden and lies beside the grid, so
    // parked cells vanish with their parent and no longer take part in the grid.
    if (!_recycleRewardGrid) {
        _recycleRewardGrid = SceneObject::Create("Recycle", _rewardGrid->Parent());
        _recycleRewardGrid->SetShown(false);
    }
    for (Pool& pool : _pools) {
        for (const Ref<RewardElement>& cell : pool.Live) {
            cell->Owner().SetParent(_recycleRewardGrid, SceneObject::Keep::Local);
            pool.Parked.push_back(cell);
        }
        pool.Live.clear();
    }
}

// The pools hold references to the same cells as _rewardAllList, so both are emptied together;
// otherwise Take could hand out a destroyed cell. The recycle object stays for the next use.
void RewardList::OnReset() {
    for (const Ref<RewardElement>& cell : _rewardAllList)
        SceneObject::Destroy(&cell->Owner());
    _rewardAllList.clear();
    _pools = {};
}

void RewardList::OnSetData(const ::Lobby::QuestReward* rewardInfo) {
    if (rewardInfo != nullptr)
        OnSetData(rewardInfo->Gold, rewardInfo->Jewel, 0, rewardInfo->CubePiece, rewardInfo->TimeElixir);
}

// Cells appear as cube, amounts, then card. With isButtonAdd false neither the cube nor the card
// reacts with a tooltip, though the cube still gets its button component.
void RewardList::OnSetData(const Common::StaticData::Mission::MissionRewardInfo* rewardInfo,
                           bool isShowFixedCubePreview, bool isButtonAdd) {
    if (rewardInfo == nullptr)
        return;
    const auto& reward = *rewardInfo;
    if (reward.CubeCount > 0)
        OnSetCubeData({.Grade = reward.CubeGrade,
                       .Level = reward.CubeLevel,
                       .Type = reward.CubeType,
                       .FixedCubeId = reward.CubeId,
                       .Count = reward.CubeCount,
                       .IsPreviewed = isShowFixedCubePreview,
                       .AddsButton = true,
                       .OpensTooltip = isButtonAdd});
    OnSetData(reward.Gold, reward.Jewel, reward.Elo, reward.CubePieceCount, reward.TimeElixir);
    // AddCard always sets a tooltip tap, so it has to be taken away again here when no buttons are
    // wanted.
    if (reward.DiscPellixId != 0)
        if (const auto card = AddCard(reward.DiscPellixId, reward.DiscPellixCount); card && !isButtonAdd)
            card->SetTap(nullptr);
}

void RewardList::OnSetData(int gold, int jewel, int elo, int cubePiece, int timeElixir) {
    using enum RewardType;
    // The order of the pairs is the order of the cells. Gold 100, jewel 0, elo 0, cubePiece 5 and
    // timeElixir 0 give two cells, gold and then cube pieces.
    for (const auto& [type, count] : {std::pair(Gold, gold), std::pair(Jewel, jewel), std::pair(Elo, elo),
                                      std::pair(CubePiece, cubePiece), std::pair(TimeElixir, timeElixir)})
        if (count > 0)
            OnSetData(type, count);
}

Ref<RewardElement> RewardList::OnSetData(RewardType type, int count) {
    const auto cell = Take(Amount);
    if (cell)
        cell->OnSetData(type, count);
    return cell;
}

void RewardList::OnSetEloData(int count) {
    OnSetData(RewardType::Elo, count);
}

Ref<RewardElement> RewardList::OnSetCubePice(int count) {
    const auto cell = Take(Amount);
    if (cell)
        cell->OnSetCubePice(count);
    return cell;
}

// The card's number is made from both count and overCount, so surplus copies are counted as
// received before their payment in gold is shown.
void RewardList::OnSetPellixReward(int id, int count, int overCount) {
    const auto cell = AddCard(id, ::Lobby::Belongings::Sum(count, overCount));
    if (cell && overCount > 0)
        PayOverflow(cell, ::Lobby::Belongings::GoldForSurplus(id, overCount), overCount);
}

Ref<RewardElement> RewardList::AddCard(int id, int count) {
    const MonsterGrade grade = StaticInfoManager::Instance().GetCardGrade(id);
    // The grade is checked before Take, so an unknown card leaves no empty cell in the grid.
    if (grade == MonsterGrade::Unknown) {
        Debug::LogWarningFormat("A reward names the unknown card {}", id);
        return nullptr;
    }
    const bool isSkill = UIStaticInfo::IsSkill(id);
    const auto cell = Take(isSkill ? Skill : Monster);
    if (!cell)
        return nullptr;
    cell->SetTap([id] { CardTooltip::ShowAtLowestLevel(id); });
    if (const auto slot = cell->Get<MonsterSlot>())
        slot->OnSetData(id);
    cell->OnSetRewardCount(count, "×");
    cell->OnSetCardData(id);
    cell->OnSetEnableCount(UIStaticInfo::GetDisplayCountByCardAmount(count));
    cell->OnSetGrade(grade, isSkill);
    // A recycled cell may still show the payment of an earlier card. It is hidden here, and
    // PayOverflow shows it again if there is a surplus.
    cell->OnSetOverCountGroupAlpha(0);
    return cell;
}

void RewardList::PayOverflow(Ref<RewardElement> cell, int gold, int overCount) {
    // The payment's display is handed to HeldGold as a callback instead of being run here. It
    // captures its values by copy because this call's arguments are gone by the time a later call
    // would come.
    const auto showPayment = [cell, gold, overCount] {
        cell->OnSetOverCountGroupAlpha(1);
        cell->OnSetOverCount(gold, overCount);
    };
    HeldGold::Release(gold, &Owner(), {cell.Get(), showPayment});
}

void RewardList::OnSetCubeData(const RewardCube& cube) {
    // A previewed fixed cube that resolves to a card is shown as that card, with no surplus, and
    // takes no cube cell.
    if (cube.Type == Common::Types::CubeType::Fixed && cube.IsPreviewed)
        if (const auto card = PreviewOf(cube.FixedCubeId))
            return OnSetPellixReward(card->DiscPellixId, card->Count, 0);
    const auto cell = Take(Cube);
    if (!cell)
        return;
    // The button must exist before SetTap, which needs one beside it. The next check also catches
    // a button that came with the template or was added in an earlier use of this cell.
    if (cube.AddsButton)
        cell->Owner().GetOrAdd<ButtonController>();
    if (cell->Get<ButtonController>())
        SetTouchable(cell->Get<FadeGroup>(), true);
    cell->SetTap(nullptr);
    // The cube is captured by copy, since the argument can be a temporary, as it is for mission
    // rewards, while the tap comes later.
    if (cube.OpensTooltip)
        cell->SetTap([cube] {
            CubeTooltip::ShowReward(cube.Grade, cube.Level, cube.FixedCubeId, cube.GroupLeagueTier);
        });
    // A tier other than 0 selects the group league look, which ignores grade and level.
    if (cube.GroupLeagueTier != 0)
        cell->SetCubeData(cube.FixedCubeId, cube.GroupLeagueTier);
    else
        cell->SetCubeData(cube.Grade, cube.Level, cube.FixedCubeId);
    cell->OnSetCubeCount(cube.Count);
}

void RewardList::OnSetSeperator() {
    Take(Seperator);
}

void RewardList::OnSetPaybackJewel(int count) {
    if (const auto cell = Take(PaybackJewel))
        cell->OnSetRewardCount(count, "");
}

void RewardList::OnSetCardBackPlate(int cardNumber, MonsterGrade grade, bool isFixed, int count,
                                    int selectCardInfoId, bool interactTouch) {
    const auto cell = Take(Plate);
    if (!cell)
        return;
    cell->OnSetRewardCountColor(PlateCountColour(grade));
    cell->SetTap(nullptr);
    // The tap needs both a choice id and permission; otherwise the cleared tap from the line above
    // stays.
    if (selectCardInfoId != 0 && interactTouch)
        cell->SetTap([selectCardInfoId] { CardSelectProductTooltip::Instance()->OnShow(selectCardInfoId); });
    if (const auto plate = cell->Owner().GetFromChildren<CardBackPlate>())
        plate->Init(cardNumber, grade, isFixed, count);
}

// Cells cloned after this call are not reached, so scale once the list is filled.
void RewardList::OnSetRewardScale(float scale) {
    for (const Ref<RewardElement>& cell : _rewardAllList)
        if (cell->Parent())
            cell->Parent()->Transform.SetLocalScale(scale);
}

void RewardList::OnSetComplete(bool isComplete) {
    for (const Ref<RewardElement>& cell : _rewardAllList)
        cell->OnComplete(isComplete);
}

// Acts on the grid's own group, leaving the groups of single cells as they are.
void RewardList::RewardInteractable(bool active) {
    SetTouchable(_rewardGrid->Get<FadeGroup>(), active);
}

}
