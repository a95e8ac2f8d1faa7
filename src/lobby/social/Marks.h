#pragma once

#include "foundation/shared/Types.h"
#include "services/LoadAllSprite.h"

// The small pictures beside the names of clans and players. What a service names and the atlas lacks gets a
// neutral one.
namespace Social::Marks {

LoadAllSprite::Sprite Emblem(int badgeIndex);
// Of a country or a clan's region; continents have the default flag.
LoadAllSprite::Sprite Flag(std::string code);

LoadAllSprite::Sprite TierLeague(Common::Types::ConsumeGrade grade);
LoadAllSprite::Sprite GroupLeague(int grade);
// None for a number that is no grade.
LoadAllSprite::Sprite ClanLeague(Common::Types::ConsumeGrade grade);

}
