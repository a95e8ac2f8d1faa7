/*
 * Lists the component classes of the battle tab for the engine, in one block of Add calls without
 * conditions. Each call names its class as a template argument, so the class must be declared by
 * one of the headers above. The classes themselves, with their fields and handlers, are described
 * next to their own code. A new component of this tab needs its line here and, unless its header
 * is already there, an include.
 */
#include "engine/assets/ComponentClasses.h"
#include "lobby/battletab/craft/CraftFailMessageBox.h"
#include "lobby/battletab/craft/MakeCubeMotion.h"
#include "lobby/battletab/craft/MakeCubeTooltip.h"
#include "lobby/battletab/craft/MakeCubeWhite.h"
#include "lobby/battletab/craft/ProbablityCubeList.h"
#include "lobby/battletab/elixir/ElixerGauge.h"
#include "lobby/battletab/elixir/ElixerSaleNotice.h"
#include "lobby/battletab/elixir/ElixirStepButton.h"
#include "lobby/battletab/elixir/ElixirTip.h"
#include "lobby/battletab/lessons/NextStoryInfo.h"
#include "lobby/battletab/lessons/TutorialState.h"
#include "lobby/battletab/match/BattleRewardLimitMessageBox.h"
#include "lobby/battletab/match/EarthController.h"
#include "lobby/battletab/match/Globe.h"
#include "lobby/battletab/match/MatchController.h"
#include "lobby/battletab/match/Matching.h"
#include "lobby/battletab/match/StartGame.h"
#include "lobby/battletab/replays/ReplayDeckInfo.h"
#include "lobby/battletab/replays/ReplayList.h"
#include "lobby/battletab/replays/ReplayPopup.h"
#include "lobby/battletab/replays/ReplayPopupElement.h"
#include "lobby/battletab/single/AIMatchElement.h"
#include "lobby/battletab/single/AIMatchPopup.h"
#include "lobby/battletab/single/PuzzleModeElement.h"
#include "lobby/battletab/single/PuzzleModeList.h"
#include "lobby/battletab/single/PuzzleModeTip.h"
#include "lobby/battletab/single/SingleModePopup.h"
#include "lobby/battletab/single/StoryModeElement.h"
#include "lobby/battletab/single/StoryModeList.h"
#include "lobby/battletab/slots/CubeOpener.h"
#include "lobby/battletab/slots/CubePiece.h"
#include "lobby/battletab/slots/CubeSlot.h"
#include "lobby/battletab/slots/CubeSlotInfoPopup.h"
#include "lobby/battletab/slots/CubeSlotsView.h"
#include "lobby/battletab/slots/GetCubePieceMotion.h"
#include "lobby/battletab/spare/LessonWidgets.h"
#include "lobby/battletab/tab/BattleManager.h"
#include "lobby/battletab/tab/BattleView.h"
#include "lobby/battletab/tab/DeckImageView.h"
#include "lobby/battletab/tab/ModePopups.h"
#include "lobby/battletab/tab/PvPButton.h"
#include "lobby/battletab/tab/SingleButton.h"

COMPONENTS_OF_ROOM(lobby_battletab) {
    using namespace UI2::Lobby::Battle;
    // From here to TVButton the classes stand in alphabetical order, which makes a missing or
    // doubled one easy to spot.
    Add<AIButton>();
    Add<AIMatchElement>();
    Add<AIMatchPopup>();
    Add<BattleManager>();
    Add<BattleRewardLimitMessageBox>();
    Add<BattleView>();
    Add<ChallengeInfoPopup>();
    // Declared in CraftFailMessageBox.h, together with the message box, so it has no include of
    // its own.
    Add<CraftButton>();
    Add<CraftFailMessageBox>();
    Add<CubeOpener>();
    Add<CubePiece>();
    Add<CubeSlot>();
    Add<CubeSlotInfoPopup>();
    Add<CubeSlotsView>();
    Add<DeckImageView>();
    Add<EarthController>();
    // Class names with "Elixer" and with "Elixir" both occur, and each call must use the spelling
    // of its class.
    Add<ElixerGauge>();
    Add<ElixerSaleNotice>();
    Add<ElixirStepButton>();
    Add<ElixirTip>();
    Add<GetCubePieceMotion>();
    Add<Globe>();
    Add<MakeCubeMotion>();
    Add<MakeCubeTooltip>();
    // Comes with MakeCubeTooltip.h; it is the button that opens the tooltip.
    Add<MakeCubeTooltipButton>();
    // MakeCubeMotion refers to this class, and this class to ProbablityCubeList, so the three
    // entries belong together.
    Add<MakeCubeWhite>();
    Add<MatchController>();
    Add<ModeOpenPopup>();
    Add<ProbablityCubeList>();
    Add<PuzzleModeElement>();
    Add<PuzzleModeList>();
    Add<PuzzleModeTip>();
    Add<PvPButton>();
    Add<ReplayBestList>();
    Add<ReplayCard>();
    Add<ReplayDeckInfo>();
    Add<ReplayMyList>();
    Add<ReplayPopup>();
    Add<ReplayPopupElement>();
    Add<SingleButton>();
    Add<SingleModePopup>();
    Add<StartGame>();
    Add<StoryModeElement>();
    Add<StoryModeList>();
    Add<TVButton>();
    // Lives in another namespace than the rest, so the using directive above does not reach it and
    // the name is written out.
    Add<UI2::InGame::View::Matching>();
    Add<TutorialState>();
    Add<NextStoryInfo>();
    Add<LobbyGuideLobbyTutorial>();
    Add<PvpWinBonusTutorialTip>();
    Add<TutorialNavi>();
}
