#include "lobby/social/war/deck/ClanWarDeckPopController.h"

void Social::ClanWarDeckPopController::Show() {}
