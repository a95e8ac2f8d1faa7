#pragma once

#include "services/LoadAllSprite.h"

// The chat's emoticons, which travel by the names of their sprites. They are loaded once for the run.
namespace Social::ChatEmoticons {

// None, and no complaint, when there is no such thing.
LoadAllSprite::Sprite Find(std::string_view name);
LoadAllSprite::Sprite Last();

}
