/*
 * Animates two shop cards that advertise what a cube may give. The gacha card follows its fixed
 * cube to a table of chances and, once Init has succeeded, runs a routine that shows one chance
 * after another. The starter package lists its rewards as its base class does, then collects the
 * epic cards of the cube's tier and fades them through its frames, one routine for each frame.
 * Both use ShowPortrait, which picks the skill or the monster widget.
 */
#include "lobby/shop/products/ShowcaseProducts.h"

#include "collection/rewards/BuyMessageBox.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/reflect/Describe.h"
#include "engine/routine/Routine.h"
#include "engine/tween/Tween.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RawPicture.h"
#include "engine/ui/Text.h"
#include "foundation/core/Debug.h"
#include "lobby/shop/products/ProductRewards.h"
#include "services/LoadAllSprite.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/records/lobby/OrbInfo.h"
#include "staticdata/records/lobby/ProductInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/UIStaticInfo.h"
#include "ui/Widgets.h"

namespace Cards = UI2::Lobby::Shop::View::ShopProduct;

DESCRIBE_COMPONENT(Cards::ShopProductGachaCard, (Cards::AbstractShopProduct),
                   (_cardName, _cardCount, _percent, _monster, _skillIcon, _portraitAni, _titleAnis), ())
DESCRIBE_COMPONENT(Cards::ShopProductStarterPackage, (Cards::ShopProductCardGrade), (_imageElement), ())

namespace UI2::Lobby::Shop::View::ShopProduct {

using namespace Engine;
using ::Common::StaticData::ExtraOrbInfo;
using ::Common::StaticInfo::StaticInfoManager;

namespace {

// Waits are given in Seconds, whereas the fade is a plain float because it is handed to the tween.
constexpr Seconds forEachChance{3};
constexpr Seconds beforeTheSlideshow{0.2f};
constexpr float slideFadeSeconds = 0.2f;
constexpr Seconds forEachSlide{1.2f};

// A skill has a sprite, a monster a texture.
void ShowPortrait(int cardId, Ref<Picture> skill, Ref<RawPicture> monster) {
    const bool isSkill = UIStaticInfo::IsSkill(cardId);
    // Both widgets are switched each time, since the card shown before may have been of the other
    // sort.
    Show(skill, isSkill);
    Show(monster, !isSkill);
    if (isSkill && skill)
        skill->SetSprite(LoadAllSprite::Instance().GetMonsterOrSkillAtlas(cardId));
    if (!isSkill && monster)
        monster->SetTexture(LoadAllSprite::Instance().GetMonsterTexture("Monster_" + std::to_string(cardId)));
}

// Those that a cube of this tier can hold.
std::vector<int> EpicCardsOfTier(int tier) {
    const StaticInfoManager& tables = StaticInfoManager::Instance();
    std::vector<int> cards;
    // Skills and monsters keep their grade under different names, so the caller passes it in; the
    // other tests are shared. For tier 3, a card with a MinimumArena of 3 is taken and one with 4
    // is not.
    const auto consider = [&](const auto& card, ::Common::Types::MonsterGrade grade) {
        if (!card.IsHide && card.IsUsable && grade == ::Common::Types::MonsterGrade::Epic &&
            card.MinimumArena <= tier)
            cards.push_back(card.Id);
    };
    for (const auto& skill : tables.SkillInfos().GetList())
        consider(*skill, skill->SkillGrade);
    for (const auto& monster : tables.ActorInfos().GetList())
        consider(*monster, monster->MonsterGrade);
    return cards;
}

}

bool ShopProductGachaCard::Init(std::shared_ptr<ShopListItem> entry, const ShopHistoryItem* history) {
    // The routine reads the product, so it starts only after the base class has accepted the
    // entry.
    if (!AbstractShopProduct::Init(std::move(entry), history))
        return false;
    StartRoutine(Preview());
    return true;
}

void ShopProductGachaCard::InitProductReward() {
    if (ClearRewardList())
        ListCube();
}

std::shared_ptr<ExtraOrbInfo> ShopProductGachaCard::Chances() const {
    const StaticInfoManager& tables = StaticInfoManager::Instance();
    const auto orb = tables.GetOrbInfoFromFixedCube(Product().FixedCubeId);
    if (orb != nullptr && tables.ExtraOrbInfo().Exist(orb->ExtraOrbInfoId))
        return tables.ExtraOrbInfo()[orb->ExtraOrbInfoId];
    // The message names the first link that failed on the way from fixed cube to orb to extra orb,
    // which tells where the tables need a look.
    Debug::LogFormat("[ShopProductGachaCard] Invalid {}", !tables.ExistFixedCubeInfo(Product().FixedCubeId)
                                                              ? "FixedCubeInfo"
                                                          : orb == nullptr ? "OrbInfo"
                                                                           : "ExtraOrbInfo");
    return nullptr;
}

Routine ShopProductGachaCard::Preview() {
    const auto chances = Chances();
    // Goes round the list for as long as the routine runs: with 3 cards, turn 4 shows index 1.
    // Missing or empty chances end it at once, which also keeps the remainder from dividing by 0.
    for (size_t turn = 0; chances != nullptr && !chances->CardList.empty(); ++turn) {
        const auto& card = chances->CardList[turn % chances->CardList.size()];
        ShowChance(card.CardId, card.Count, card.Probability);
        co_yield forEachChance;
    }
}

void ShopProductGachaCard::ShowChance(int cardId, int count, double probability) {
    SetLabel(_cardName, UIStaticInfo::GetCardName(cardId).GetValue());
    SetLabel(_cardCount, "×" + std::to_string(count));
    SetLabel(_percent, Foundation::FormatText("{0:#%}", probability));
    ShowPortrait(cardId, _skillIcon, _monster);
    if (_portraitAni)
        _portraitAni->Play();
    for (const auto& title : _titleAnis)
        title->Play();
}

void ShopProductGachaCard::addItemOnBuyMessageBox(BuyMessageBox& box) {
    const auto chances = Chances();
    if (chances == nullptr)
        return Debug::LogError("[ShopProductGachaCard] Invalid extraOrbInfo");
    // Marked as previewed, unlike the cube that AddCube puts into a reward list.
    box.OnSetGachaCube(chances.get(), ProductRewards::CubeOf(Product(), true));
}

void ShopProductStarterPackage::InitProductReward() {
    ShopProductCardGrade::InitProductReward();
    const auto cube = StaticInfoManager::Instance().GetOrbInfoFromFixedCube(Product().FixedCubeId);
    // An absent or unknown cube adds no cards here, and the rewards listed above stay as they are.
    if (Product().CubeCount > 0 && cube != nullptr)
        _epic = EpicCardsOfTier(cube->Arena);
    for (const auto& frame : _imageElement) {
        // Frames start out invisible, so one without a slideshow never shows an unfilled portrait.
        frame->SetAlpha(0);
        if (!_epic.empty())
            StartRoutine(Slideshow(frame));
    }
}

// Needs a filled _epic, which is checked before the routine starts. It ends when its frame is
// gone.
Routine ShopProductStarterPackage::Slideshow(Ref<FadeGroup> frame) {
    co_yield beforeTheSlideshow;
    while (frame) {
        // The index is shared by all the frames, so each takes the card after the one shown last,
        // in whichever frame. With 5 cards, index 4 is followed by 0.
        _currentCardIndex = (_currentCardIndex + 1) % _epic.size();
        ShowPortrait(_epic[_currentCardIndex], frame->Owner().Child("Skill")->Get<Picture>(),
                     frame->Owner().Child("Monster")->Get<RawPicture>());
        // The new portrait is set and made transparent in the same step, so it is first seen as it
        // fades in. One slide lasts about 1.4 seconds: 0.2 for the fade and 1.2 at rest.
        frame->SetAlpha(0);
        co_yield Tween::Alpha(frame, 1, slideFadeSeconds).SetEase(Ease::InCubic);
        co_yield forEachSlide;
    }
}

}
