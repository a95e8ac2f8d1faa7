/*
 * Converts expeditions, static tables and the player's state into plain records that the map view
 * and the monster popup display. CreateViewData assembles the whole map from points, monster slots
 * and tier locks; the smaller functions also serve alone when just a part has to be redrawn. The
 * chosen monsters are read from ChosenMonsters at the time of the call, so a new choice must be
 * stored before the records are made. Nothing is cached here.
 */
#include "lobby/expedition/ExpeditionDataFactory.h"

#include "engine/reflect/Describe.h"
#include "foundation/core/Debug.h"
#include "lobby/expedition/ChosenMonsters.h"
#include "lobby/expedition/map/ExpeditionPositions.h"
#include "online/player/MyInfo.h"
#include "online/requests/Belongings.h"
#include "online/service/models/QuestModels.h"
#include "services/LoadAllSprite.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/lobby/QuestInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/UIStaticInfo.h"
#include "ui/Widgets.h"

#include <array>

namespace UI2::Lobby::Expedition {

using namespace ::Common::StaticData::Quest;
using ::Common::Types::MonsterGrade;
using ::Lobby::MyInfo;
using ::Lobby::Quest;
using RewardType = ExpeditionPointView::RewardType;

namespace {

// The monster slots of the map and the sections of the popup both follow this order.
constexpr std::array choosableGrades{MonsterGrade::Common, MonsterGrade::Rare, MonsterGrade::Epic};
constexpr int monsterSlotTier = 3;
constexpr int lastLockTier = 4;
constexpr int secondsInAnHour = 3600;

struct Currency {
    // Points to the part of the composition that holds the amount; a null part means that the
    // expedition does not bring this currency.
    Common::StaticData::RecordPart<Range> GainMoneyComposition::* Amount;
    RewardType Type;
    std::array<const char*, 4> Sprites; // by grade
};
// An expedition is shown as the first that it brings.
constexpr std::array<Currency, 4> currencies{{
    {&GainMoneyComposition::GoldRange,
     RewardType::Gold,
     {"LobbyAtlas_IconGold", "LobbyAtlas_shop_icon_gold1", "LobbyAtlas_shop_icon_gold2",
      "LobbyAtlas_shop_icon_gold5"}},
    {&GainMoneyComposition::TimeElixirRange,
     RewardType::TimeElixir,
     {"LobbyAtlas_Elixir_icon", "LobbyAtlas_Elixir_bottle1", "LobbyAtlas_Elixir_bottle2",
      "LobbyAtlas_Elixir_bottle3"}},
    {&GainMoneyComposition::JewelRange,
     RewardType::Jewel,
     {"LobbyAtlas_IconGem", "LobbyAtlas_shop_icon_gem1", "LobbyAtlas_shop_icon_gem2",
      "LobbyAtlas_shop_icon_gem4"}},
    {&GainMoneyComposition::CubePieceRange,
     RewardType::CubePiece,
     {"LobbyAtlas_icon_cube1", "LobbyAtlas_icon_cube1", "LobbyAtlas_icon_cube1", "LobbyAtlas_icon_cube1"}},
}};

const ::Common::StaticInfo::StaticInfoManager& Tables() {
    return ::Common::StaticInfo::StaticInfoManager::Instance();
}

LoadAllSprite::Sprite IconOf(int monsterId) {
    // Id 0 stands for any monster, which has no picture of its own.
    return monsterId != 0 ? LoadAllSprite::Instance().GetMonsterOrSkillAtlas(monsterId) : nullptr;
}

bool HasExpeditions(MonsterGrade grade) {
    return std::ranges::any_of(Tables().QuestInfos().GetList(), [grade](const auto& info) {
        return info->Type == ::Common::Types::QuestType::Expedition && info->Grade == grade;
    });
}

// 0 when the service does not say.
int MonsterSentOn(const Quest& expedition) {
    try {
        // Parsing can throw on data that does not fit. The point is then still drawn, with monster
        // 0, instead of the whole map failing.
        const auto sent = ::Lobby::QuestComposition::ParseFrom(expedition.jsonData).Monsters;
        return sent.empty() ? 0 : sent.front();
    } catch (const std::exception& error) {
        Debug::LogWarningFormat("Expedition {} names no monster: {}", expedition.questIndex, error.what());
        return 0;
    }
}

void SetCounts(ExpeditionPointView::Data& point, const Range& range) {
    point.MinRewardCount = range.Min;
    // The upper bound of the range is exclusive: 3 to 6 is shown as 3 to 5.
    point.MaxRewardCount = range.Max - 1;
}

void SetMonsterReward(ExpeditionPointView::Data& point, const UniqueMonsterComposition& hunt, int monsterId) {
    point.RewardType = RewardType::Monster;
    point.IsRandomMonster = monsterId == 0;
    point.RewardIcon = LoadAllSprite::Instance().GetMonsterOrSkillAtlas(monsterId);
    // The first reward alone gives the counts. Without rewards, those set by the caller remain.
    if (!hunt.Rewards.empty())
        SetCounts(point, hunt.Rewards.front().CountRange);
}

void SetMoneyReward(ExpeditionPointView::Data& point, const GainMoneyComposition& money) {
    // The order of the table decides: an expedition with both gold and jewels is shown as gold.
    const auto currency =
        std::ranges::find_if(currencies, [&](const Currency& each) { return money.*each.Amount != nullptr; });
    // With none of the four currencies, the point keeps its default type and icon.
    if (currency == currencies.end())
        return;
    point.RewardType = currency->Type;
    // The grade's number is the index into the four sprites, and at() throws for a grade beyond
    // them.
    point.RewardIcon =
        LoadAllSprite::Instance().GetLobbyUIAtlas(currency->Sprites.at(size_t(point.MonsterGrade)));
    SetCounts(point, *(money.*currency->Amount));
}

// The expedition must be in the tables, since info is used without a check. ExpeditionManager
// drops unknown ones before it calls.
ExpeditionPointView::Data CreatePointViewData(const Quest& expedition, const ExpeditionPositions& positions) {
    const auto info = Tables().QuestInfos()[expedition.infoId];
    // The hours are whole ones: 14400 seconds give 4, and 5400 give 1. An expedition on offer has
    // no start yet, so the epoch stands in for it.
    ExpeditionPointView::Data point{
        .RunningHoursFormat = "{0}" + Translate("UI.Social.Tab.Member.Chat.Time.H"),
        .RunningHours = info->FinishTakeSecond / secondsInAnHour,
        .RunningAt = expedition.IsOnOffer() ? Engine::DateTime::UnixEpoch : expedition.startedTime,
        .EndAt = expedition.EndTime(),
        .Position = positions.GetPosition(expedition.questIndex),
        .MonsterGrade = info->Grade};
    // Gives the counts a value for the cases below that set none.
    SetCounts(point, {});
    // The class of the composition decides what is shown. An expedition on offer follows the
    // player's current choice, while a started one shows the monster it was sent with, so a later
    // change of choice does not alter it.
    if (const auto* hunt = dynamic_cast<const UniqueMonsterComposition*>(info->CompositionInfo.get()))
        SetMonsterReward(point, *hunt,
                         expedition.IsOnOffer() ? ChosenMonsters::Of(info->Grade)
                                                : MonsterSentOn(expedition));
    else if (const auto* money = dynamic_cast<const GainMoneyComposition*>(info->CompositionInfo.get()))
        SetMoneyReward(point, *money);
    return point;
}

std::vector<ExpeditionMonsterElement::Data> CreateElementDatas(MonsterGrade grade) {
    // The entry for any monster comes first and is there even if the grade has no expeditions. The
    // others must also be within reach of the player's best tier.
    std::vector elements{ExpeditionDataFactory::CreateElementData(grade, 0)};
    if (HasExpeditions(grade))
        for (const int id : ChosenMonsters::Candidates(grade))
            if (Tables().ActorInfos()[id]->MinimumArena <= MyInfo::Instance()->BestTier())
                elements.push_back(ExpeditionDataFactory::CreateElementData(grade, id));
    return elements;
}

}

ExpeditionView::Data ExpeditionDataFactory::CreateViewData(const Quests& expeditions, int runningCount,
                                                           const ExpeditionPositions& positions) {
    const MyInfo& me = *MyInfo::Instance();
    const int tier = Tables().GetTier(me.BestElo());
    // Each lock pairs the tier it stands for with the tier of the player's best rating: for a
    // player at tier 3 they are {3, 3} and {4, 3}.
    ExpeditionView::Data view{.MonsterSlotUnlocked = me.BestTier() >= monsterSlotTier,
                              .RunningSlotsCount = runningCount,
                              .PointViewDatas = CreatePointViewDatas(expeditions, positions),
                              .TierLockDatas = {{monsterSlotTier, tier}, {lastLockTier, tier}}};
    for (const MonsterGrade grade : choosableGrades)
        view.MonsterSlotDatas.push_back(CreateMonsterSlotData(grade, ChosenMonsters::Of(grade)));
    return view;
}

std::vector<ExpeditionPointView::Data>
ExpeditionDataFactory::CreatePointViewDatas(const Quests& expeditions, const ExpeditionPositions& positions) {
    std::vector<ExpeditionPointView::Data> points;
    // One point for each expedition, in the same order. ExpeditionManager uses a point's index to
    // find the expedition in its own list, so nothing may be skipped or sorted here.
    for (const auto& expedition : expeditions)
        points.push_back(CreatePointViewData(*expedition, positions));
    return points;
}

ExpeditionMonsterSlotView::Data ExpeditionDataFactory::CreateMonsterSlotData(MonsterGrade grade,
                                                                             int monsterId) {
    return {IconOf(monsterId), grade};
}

ExpeditionMonsterSlotsPopup::Data ExpeditionDataFactory::CreateMonsterSlotsPopupData() {
    ExpeditionMonsterSlotsPopup::Data popup;
    for (const MonsterGrade grade : choosableGrades) {
        // The enumerator's name is part of the text key, so a new choosable grade needs a text
        // under its own name.
        const std::string title =
            Translate("Expedition.FindMonster.SelectPage.Grade." + Engine::EnumName(grade));
        popup.CurrentSlotDatas.push_back({title, grade, CreateElementData(grade, ChosenMonsters::Of(grade))});
        popup.GradeTitleDatas.push_back({grade, title});
        popup.ElementDatas[grade] = CreateElementDatas(grade);
    }
    return popup;
}

ExpeditionMonsterElement::Data ExpeditionDataFactory::CreateElementData(MonsterGrade grade, int monsterId) {
    const auto owned = ::Lobby::Belongings::FindCard(monsterId);
    // A monster that the player does not own, or owns at level 0, is shown at the default level of
    // its grade.
    const int level = owned != nullptr ? owned->Level : 0;
    return {.MonsterId = monsterId,
            .MonsterCount = owned != nullptr ? owned->Count : 0,
            .MonsterLevel = level != 0 ? level : UIStaticInfo::GetDefaultLevelByMonsterGrade(grade),
            .IsRandom = monsterId == 0,
            .Icon = IconOf(monsterId),
            .Grade = grade};
}

}
