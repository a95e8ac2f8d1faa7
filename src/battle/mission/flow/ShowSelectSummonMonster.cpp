/*
 * Builds an offer of monsters, levels and places from the script or, where the script names no
 * monsters, from the player's deck, and sends it out as an event. The answer comes back as another
 * event holding indexes, which are packed into strings and sent along with the request for the
 * next step. Releasing the condition sends a last event to end the selection.
 */
#include "battle/core/world/Tables.h"
#include "battle/mission/steps/AbstractCondition.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/StageEvents.h"
#include "online/player/MyInfo.h"
#include "online/service/models/DeckModels.h"
#include "staticdata/records/battle/ActorInfo.h"

namespace Battle::ConditionClass {

using Lobby::MyInfo;

namespace {

std::vector<int> DeckMonsters() {
    std::vector<int> ids;
    // Exist has to come first, as the second test reads the record. Cards with a summoner skill
    // are left out, so only monsters remain.
    for (const auto [slot, id] : MyInfo::Instance()->DeckInfoModel->GetCurrentDeckInfo()->SlotData)
        if (Tables().ActorInfos().Exist(id) && Tables().ActorInfos()[id]->SummonerSkillId == 0)
            ids.push_back(id);
    return ids;
}

int LevelOf(int id) {
    const auto& cards = MyInfo::Instance()->MonsterList;
    const auto owned = std::ranges::find(cards, id, &Lobby::MonsterPellixModel::Id);
    // A monster the player does not own, as a script may name, gets the lowest level the table has
    // for it.
    return owned != cards.end() ? (*owned)->Level : Tables().LevelUpInfoGetMinLevel(id);
}

std::vector<std::pair<int, int>> InPairs(const std::vector<int>& values) {
    std::vector<std::pair<int, int>> pairs;
    // {4, 1, 7} gives the pair (4, 1), and the odd 7 is dropped. Writing at + 1 < size also keeps
    // an empty list from wrapping below zero, as size - 1 would.
    for (size_t at = 0; at + 1 < values.size(); at += 2)
        pairs.emplace_back(values[at], values[at + 1]);
    return pairs;
}

}

// Lets the player choose monsters and their places. The choice goes to the server with the next step, whose
// SummonMonsterByClientParam summons them.
class ShowSelectSummonMonster final : public AbstractCondition {
    ConditionDescInfo GetDesc() const override {
        return {"몬스터 소환 프리셋 UI 출력",
                ParamList{{"Team", ParamType::Team, ValueType::TeamType},
                          {"소환할 몬스터 수", ParamType::Count, ValueType::Int},
                          {"소환 위치", ParamType::Position, ValueType::Vector2},
                          {"몬스터 ID, 없으면 덱 사용", ParamType::MonsterId, ValueType::Int},
                          {"몬스터 Level, 없으면 덱 사용", ParamType::Level, ValueType::Int},
                          {"[좌표 고정] 첫 번쨰 몬스터 프리셋 인덱스, 두 번째 좌표 프리셋 인덱스",
                           ParamType::Index, ValueType::Int},
                          {"[안내 UI 표시] 활성화 여부", ParamType::Enable, ValueType::Bool},
                          {"[안내 UI 표시] 첫 번쨰 몬스터 프리셋 인덱스, 두 번째 좌표 프리셋 인덱스",
                           ParamType::GuideIndex, ValueType::Int}}};
    }

    void OnInit() override {
        // Listening starts before the offer goes out, so an answer given while the offer is being
        // sent is not missed.
        Hear(Event::OnEndSelectSummonMonster, &ShowSelectSummonMonster::OnEndSelectSummonMonster);
        Events::OnStartSelectSummonMonsterParam offer;
        offer.Count = ParamParser::GetInt(param, ParamType::Count);
        for (const auto& place : ParamParser::GetVector2All(param, ParamType::Position))
            offer.Positions.emplace_back(place.X, place.Y);
        if (offer.Positions.empty())
            return LogError("ShowSelectSummonMonster has no Position");

        offer.MonsterIds = HasParam(ParamType::MonsterId)
                               ? ParamParser::GetIntAll(param, ParamType::MonsterId)
                               : DeckMonsters();
        offer.Levels = ParamParser::GetIntAll(param, ParamType::Level);
        // Levels run parallel to MonsterIds, one for each id in the same order. Levels from the
        // script are taken as they are, so the script has to keep both lists the same length.
        if (offer.Levels.empty())
            std::ranges::transform(offer.MonsterIds, std::back_inserter(offer.Levels), LevelOf);
        offer.FixedIndexes = InPairs(ParamParser::GetIntAll(param, ParamType::Index));
        offer.GuideIndexes = InPairs(ParamParser::GetIntAll(param, ParamType::GuideIndex));
        // The offer is a local passed by its address: a listener that needs it after this method
        // returns must copy it.
        Events::Send(Event::OnStartSelectSummonMonster, &offer);
    }

    void OnRelease() override { Events::Send(Event::OnReleaseSelectSummonMonster); }

    void OnEndSelectSummonMonster(const Events::OnEndSelectSummonMonsterParam& choice) {
        // The shortest of the three decides, so the loop stays inside both lists even if Count is
        // larger. A count of zero or less gives an empty parameter list.
        const auto count = std::min<ptrdiff_t>(
            {choice.Count, std::ssize(choice.MonsterIdIndexes), std::ssize(choice.PositionIndexes)});
        std::vector<std::string> clientParam;
        for (ptrdiff_t at = 0; at < count; ++at) {
            // Monster and place alternate: monsters {2, 0} with places {1, 3} become "2", "1",
            // "0", "3". These are indexes into the offer's lists, not monster ids, so the reader
            // of the next step needs the same lists in the same order.
            clientParam.push_back(std::to_string(choice.MonsterIdIndexes[at]));
            clientParam.push_back(std::to_string(choice.PositionIndexes[at]));
        }
        // The step after the one that created this condition is requested, and the choice travels
        // with that request.
        OnResetMissionWithParam(context.CreatedStepIndex + 1, clientParam);
        Clear();
    }
};
CONDITION_KIND(ShowSelectSummonMonster)

}
