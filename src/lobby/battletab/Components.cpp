#include "engine/assets/ComponentClasses.h"
#include "lobby/battletab/match/BattleRewardLimitMessageBox.h"
#include "lobby/battletab/match/EarthController.h"
#include "lobby/battletab/match/Globe.h"
#include "lobby/battletab/match/MatchController.h"
#include "lobby/battletab/match/Matching.h"
#include "lobby/battletab/match/StartGame.h"
#include "lobby/battletab/tab/BattleManager.h"
#include "lobby/battletab/tab/BattleView.h"
#include "lobby/battletab/tab/DeckImageView.h"
#include "lobby/battletab/tab/PvPButton.h"

COMPONENTS_OF_ROOM(lobby_battletab) {
    using namespace UI2::Lobby::Battle;
    Add<BattleManager>();
    Add<BattleRewardLimitMessageBox>();
    Add<BattleView>();
    Add<DeckImageView>();
    Add<EarthController>();
    Add<Globe>();
    Add<MatchController>();
    Add<PvPButton>();
    Add<StartGame>();
    Add<UI2::InGame::View::Matching>();
}
