#pragma once

#include "engine/scene/SceneObject.h"
#include "services/LoadAllSprite.h"
#include "staticdata/records/lobby/TierLeagueInfo.h"

#include <optional>

// How tiers and the leagues above them are pictured, and what they give.
namespace Lobby::Tiers {

using Common::Types::ConsumeGrade;

int HighestTier();
// That of UI2::Marks, in its own size. A rating without one leaves the picture as it is.
void ShowMark(Engine::Ref<Engine::Picture> picture, int elo);
LoadAllSprite::Sprite BackgroundOf(int elo);
// The large mark, in the middle of its parent.
Engine::Ref<Engine::SceneObject> CreateBadge(ConsumeGrade league, Engine::Ref<Engine::SceneObject> parent);

// How the season that runs now ends for a league.
std::optional<Common::StaticData::Ranking::TierLeagueRewardInfo> SeasonRewardOf(ConsumeGrade league);

struct Card {
    int Id = 0;
    bool IsUsable = false;
    Common::Types::MonsterGrade Grade{};
};
// What a tier unlocks: the usable ones first, then the best. The first tier also has what needs none.
std::vector<Card> SkillsOf(int tier);
std::vector<Card> MonstersOf(int tier);
// A copy of the template "ui2/common:Card" beside it. A tap on a usable one opens its tooltip.
Engine::Ref<Engine::SceneObject> AddCard(Engine::Ref<Engine::SceneObject> cardTemplate, const Card& card);
// The skills, then the monsters.
std::vector<Engine::Ref<Engine::SceneObject>> AddCardsOf(int tier,
                                                         Engine::Ref<Engine::SceneObject> cardTemplate);

}
