#pragma once

#include "foundation/shared/Types.h"
#include "services/LoadAllSprite.h"

// The small pictures beside the names of players and clans. What a service names and the atlas lacks gets a
// neutral one.
namespace UI2::Marks {

LoadAllSprite::Sprite Emblem(int badgeIndex);
// Of a country or a clan's region; continents have the default flag.
LoadAllSprite::Sprite Flag(std::string code);

// Of the league that a rating is in, or else of its tier. None below the first tier.
LoadAllSprite::Sprite Rating(int elo);
LoadAllSprite::Sprite TierLeague(Common::Types::ConsumeGrade grade);
std::string TierLeagueName(Common::Types::ConsumeGrade grade);
LoadAllSprite::Sprite GroupLeague(int grade);
// None for a number that is no grade.
LoadAllSprite::Sprite ClanLeague(Common::Types::ConsumeGrade grade);

}
