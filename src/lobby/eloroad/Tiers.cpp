/*
 * Answers what belongs to a tier or a league from the static tables, and builds the scene objects
 * that show it. A rating is in a league when GetTierLeagueGrade gives anything but Unknown;
 * otherwise its tier counts. For cards, SkillsOf and MonstersOf filter and sort the tables, and
 * AddCardsOf turns both lists into copies of a template. Nothing is kept between calls, so the
 * caller owns the task of removing those copies.
 */
#include "lobby/eloroad/Tiers.h"

#include "collection/cards/Element.h"
#include "collection/marks/Marks.h"
#include "collection/tooltips/CardTooltip.h"
#include "engine/base/Clock.h"
#include "engine/base/StableSort.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/Clone.h"
#include "engine/ui/Picture.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/records/lobby/TierTable.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/CreateFromAsset.h"
#include "ui/Widgets.h"

namespace Lobby::Tiers {

using Common::StaticInfo::StaticInfoManager;
using Engine::Ref;
using Engine::SceneObject;
using Foundation::FormatText;

namespace {

constexpr int firstBackground = 2;
constexpr int backgroundsBeforeTheLeagues = 9;
constexpr int lastSummonerId = 100;

// An exact match, not "up to this tier". A minimum of 0 counts as 1, so such cards belong to the
// first tier alone.
bool Unlocks(int tier, int minimumArena) {
    return std::max(minimumArena, 1) == tier;
}

// Pairs compare by IsUsable first and true is greater than false, so an unusable card of the best
// grade still comes after every usable one. Equal cards keep the order of the table.
std::vector<Card> Sorted(std::vector<Card> cards) {
    Engine::StableSort(cards, std::greater(),
                       [](const Card& card) { return std::pair(card.IsUsable, card.Grade); });
    return cards;
}

}

// Relies on the table having at least one item and ending with the highest level.
int HighestTier() {
    return StaticInfoManager::Instance().EloInfos()->items.back().Level;
}

void ShowMark(Ref<Engine::Picture> picture, int elo) {
    const auto mark = UI2::Marks::Rating(elo);
    if (!picture || !mark)
        return;
    picture->SetSprite(mark);
    picture->SetNativeSize();
}

// Leagues are numbered after the tiers: a league whose enum value is 1 gets
// LoadImages_Background10. Tiers use their own number but start at 2, so tier 1 shares the picture
// of tier 2.
LoadAllSprite::Sprite BackgroundOf(int elo) {
    const ConsumeGrade league = StaticInfoManager::Instance().GetTierLeagueGrade(elo);
    const int number = league != ConsumeGrade::Unknown
                           ? int(league) + backgroundsBeforeTheLeagues
                           : std::max(StaticInfoManager::Instance().GetTier(elo), firstBackground);
    return LoadAllSprite::Instance().GetLoadImage(FormatText("LoadImages_Background{0}", number));
}

Ref<SceneObject> CreateBadge(ConsumeGrade league, Ref<SceneObject> parent) {
    return UI2::CreateFromAsset("ui2/common:League_" + Engine::EnumName(league), parent);
}

// Both ends are exclusive and in UTC. Between seasons there is no result, which callers have to
// expect. The record is returned as a copy.
std::optional<Common::StaticData::Ranking::TierLeagueRewardInfo> SeasonRewardOf(ConsumeGrade league) {
    const Engine::DateTime now = Engine::Clock::UtcNow();
    for (const auto& reward : StaticInfoManager::Instance().GetTierLeagueInfo()->Rewards)
        if (reward.Grade == league && reward.StartTime < now && now < reward.EndTime)
            return reward;
    return std::nullopt;
}

std::vector<Card> SkillsOf(int tier) {
    std::vector<Card> cards;
    // Skills that belong to an actor, with an OwnerActorId other than 0, are left out.
    for (const auto& skill : StaticInfoManager::Instance().SkillInfos().GetList())
        if (Unlocks(tier, skill->MinimumArena) && !skill->IsHide && skill->OwnerActorId == 0)
            cards.push_back({skill->Id, skill->IsUsable, skill->SkillGrade});
    return Sorted(std::move(cards));
}

std::vector<Card> MonstersOf(int tier) {
    std::vector<Card> cards;
    // Ids up to lastSummonerId are left out, so 100 is skipped and 101 is taken.
    for (const auto& actor : StaticInfoManager::Instance().ActorInfos().GetList())
        if (Unlocks(tier, actor->MinimumArena) && !actor->IsHide && actor->Id > lastSummonerId)
            cards.push_back({actor->Id, actor->IsUsable, actor->MonsterGrade});
    return Sorted(std::move(cards));
}

Ref<SceneObject> AddCard(Ref<SceneObject> cardTemplate, const Card& card) {
    const Ref<SceneObject> copy = Engine::Clone(cardTemplate, cardTemplate->Parent());
    copy->SetName(FormatText("Card{0}", card.Id));
    // Shown explicitly, so that a copy appears even if its template is hidden.
    copy->SetShown(true);
    const auto element = copy->Get<UI2::Lobby::Deck::View::Element>();
    element->OnSetDataOfMysticOrbInfoPopup(card.Id, card.IsUsable);
    // Only usable cards get a handler here. It captures nothing and takes the id that the element
    // passes.
    if (card.IsUsable)
        element->OnButtonClick = [](int id) { UI2::CardTooltip::ShowAtLowestLevel(id); };
    return copy;
}

// The copies are returned so that the caller can destroy them before it shows another tier; the
// template is not among them.
std::vector<Ref<SceneObject>> AddCardsOf(int tier, Ref<SceneObject> cardTemplate) {
    std::vector<Ref<SceneObject>> copies;
    for (const std::vector<Card>& cards : {SkillsOf(tier), MonstersOf(tier)})
        for (const Card& card : cards)
            copies.push_back(AddCard(cardTemplate, card));
    return copies;
}

}
