#include "lobby/social/war/cards/ClanWarLevelInfoPopup.h"

void Social::ClanWarLevelInfoPopup::OnShow(int /* level */) {}
