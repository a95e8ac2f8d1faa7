/*
 * Lists the cards of the static tables by kind and tier, and draws one of a wished grade at
 * random. Draw narrows what CardsOf lists and loosens its demands step by step when nothing is
 * left. KindOfSlot stands apart: it sorts a deck's slots by their bounds.
 */
#include "practice/lobby/world/Catalogue.h"

#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"

namespace Practice::Service {

using Common::Types::MonsterGrade;
using Common::Types::PellixType;

std::vector<int> Catalogue::CardsOf(const GameData& data, PellixType kind, int tier) {
    std::vector<int> cards;
    const auto consider = [&](const auto& card) {
        if (data.GetPellixType(card.Id) == kind && card.IsUsable && !card.IsHide && card.MinimumArena <= tier)
            cards.push_back(card.Id);
    };
    for (const auto& actor : data.ActorInfos().GetList())
        consider(*actor);
    // Skills with an owning actor and the one that marks an empty slot are passed over.
    for (const auto& skill : data.SkillInfos().GetList())
        if (skill->OwnerActorId == 0 && skill->Id != data.GameLogicInfo()->Numerics->EmptySlotSkillId)
            consider(*skill);
    return cards;
}

int Catalogue::Draw(const GameData& data, Common::Utility::SerializableRandom& random, PellixType kind,
                    MonsterGrade grade, int tier) {
    const auto ofTheGrade = [&](PellixType wanted) {
        std::vector<int> cards = CardsOf(data, wanted, tier);
        std::erase_if(cards, [&](int id) { return data.GetCardGrade(id) != grade; });
        return cards;
    };
    std::vector<int> cards = ofTheGrade(kind);
    // Monster and Summoner both fall back to Skill.
    if (cards.empty())
        cards = ofTheGrade(kind == PellixType::Skill ? PellixType::Monster : PellixType::Skill);
    // The original kind is passed on, so both kinds are tried again at each lower grade, down to
    // Common.
    if (cards.empty() && grade > MonsterGrade::Common)
        return Draw(data, random, kind, MonsterGrade(int(grade) - 1), tier);
    return random.Choose(cards);
}

PellixType Catalogue::KindOfSlot(int slot) {
    using namespace Lobby::Deck;
    if (slot < StartSlot || slot > MaxSlot)
        return PellixType::Undefined;
    return slot < MonsterStartSlot ? PellixType::Summoner
           : slot < SkillStartSlot ? PellixType::Monster
                                   : PellixType::Skill;
}

}
