/*
 * Runs the screen shown while an opponent is sought, then turns its globe to the opponent's
 * country and fills in the opponent. OnShow resets the globe, shows the player and, for a rated
 * match, starts the wait after which the computer is offered. SetEarth replaces whatever is
 * waiting with TravelTo, and OnSetDataMatch adds the opponent's name, flag and rating. The timed
 * steps are routines of this component, so StopRoutines in ResetEarth, SetEarth and OnHide ends
 * them. The cancel button's visibility doubles as the sign that the search can still be called
 * off.
 */
#include "lobby/battletab/match/Matching.h"

#include "engine/animation/Animator.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/core/Debug.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "lobby/battletab/match/EarthController.h"
#include "online/player/ClanRegion.h"
#include "online/player/MyClanWarInfo.h"
#include "online/player/MyInfo.h"
#include "online/service/models/ClanWarModels.h"
#include "online/service/models/DeckModels.h"
#include "online/service/models/MatchModels.h"
#include "services/FPSRateTuner.h"
#include "services/LoadAllSprite.h"
#include "services/analytics/AnalyticsMgr.h"
#include "staticdata/records/FindRow.h"
#include "staticdata/records/lobby/ProgressKey.h"
#include "ui/CreateFromAsset.h"
#include "ui/Widgets.h"
#include "ui/popups/BackButtonController.h"
#include "ui/popups/CoveredTab.h"
#include "ui/popups/OpenPopups.h"

// Keep this list in step with the fields in the header. _summonerTexture and _isShowing are left
// out because the code fills them at run time.
DESCRIBE_COMPONENT(UI2::InGame::View::Matching, (),
                   (_aniController, _earth, _cancelButton, _aiMatchButton, _Tip, _status, _summoner,
                    _arenaPointParent, _winningStreakObj, _playerName, _arenaPointField, _winningStreakText,
                    _flag, _enemyInfo, _enemyArenaPointParent, _enemyName, _enemyELO, _CountryName,
                    _enemyFlag, _targetFlag),
                   (OnCancel, OnAIMatch, OnSetSummoner, MatchedAni))

namespace UI2::InGame::View {

using Analytics::AnalyticsMgr;
using Common::Types::ArenaMatchType;
using ::Lobby::MyInfo;

namespace {

constexpr Engine::Seconds untilTheComputerIsOffered{10}, untilTheCountryIsNamed{1.3f};

// Tries the country's own flag first and then the default one. It throws when neither exists, so
// callers need no null test.
LoadAllSprite::Sprite FlagOf(const std::string& country) {
    for (const std::string& name : {"FlagAtlas_" + country, std::string("FlagAtlas_Default")})
        if (const auto flag = LoadAllSprite::Instance().GetFlagAtlas(name))
            return flag;
    throw Engine::KeyNotFoundError("cannot found default flag atlas!");
}

bool IsClanWar() {
    return MyInfo::Instance()->MatchType() == ArenaMatchType::ClanWarMatch;
}

}

// The order matters: ResetEarth hides the summoner and stops the routines, so OnSetSummoner and
// OfferTheComputer have to come after it. Calling this again while shown starts the ten seconds
// anew.
void Matching::OnShow() {
    AnalyticsMgr::LogEarth_Start();
    // Just the change from hidden to shown touches the tab and the open popups, so a repeated
    // OnShow adds the owner once and OnHide removes it once.
    if (!std::exchange(_isShowing, true)) {
        Lobby::ShowTab(Lobby::SceneName::Undefined, false);
        OpenPopups::Add(&Owner()); // no swiping to another tab meanwhile
    }
    Owner().SetShown(true);
    if (const auto backKey = BackButtonController::Current())
        backKey->OnAddCover({this, &Matching::OnCancel});
    // TravelTo hides this button for a found opponent, and ResetEarth does not bring it back.
    Show(_cancelButton, true);
    ResetEarth();
    FPSRateTuner::ToHigh();

    MatchedAni();
    ShowPlayer();
    OnSetSummoner();
    if (MyInfo::Instance()->MatchType() == ArenaMatchType::ELO)
        StartRoutine(OfferTheComputer());
}

void Matching::OnHide() {
    FPSRateTuner::ToLow();
    if (std::exchange(_isShowing, false)) {
        Lobby::ShowTab(Lobby::SceneName::Undefined, true);
        OpenPopups::Remove(&Owner());
    }
    // Stopped before the button is hidden, or a pending OfferTheComputer could show it again
    // later.
    StopRoutines();
    Owner().SetShown(false);
    ActiveAIMatchButton(false);
    if (const auto backKey = BackButtonController::Current())
        backKey->OnRemoveBack({this, &Matching::OnCancel});
}

// The back key's handler is bound to this object, so it has to go even when the screen is
// destroyed without OnHide.
void Matching::Destroyed() {
    if (const auto backKey = BackButtonController::Current())
        backKey->OnRemoveBack({this, &Matching::OnCancel});
}

void Matching::ShowPlayer() {
    const MyInfo& me = *MyInfo::Instance();
    SetLabel(_playerName, me.Playerinfo->Nickname);
    Show(_arenaPointParent, !IsClanWar());
    Show(_enemyArenaPointParent, !IsClanWar());
    SetLabel(_arenaPointField, me.Elo());
    _flag->SetSprite(FlagOf(me.Playerinfo->Country));
    const int streak = me.Progresses.Get(Common::Constants::ProgressKey::PVPWinningStreak);
    // One win is not yet a streak: 1 hides the badge, 2 shows it.
    Show(_winningStreakObj, streak > 1);
    SetLabel(_winningStreakText, Translate("UI.Matching.WinningStreak", streak));
}

// An engine error here ends as a warning, so OnShow still goes on to offer the computer.
void Matching::OnSetSummoner() try {
    const auto& warDeck = ::Lobby::MyClanWarInfo::Instance().Deck;
    // Removed before the deck is looked up, so the last summoner does not linger when there is no
    // war deck or the new one fails to load.
    Engine::SceneObject::Destroy(_summonerTexture);
    if (IsClanWar() && warDeck == nullptr)
        return Debug::LogWarning("The player has no deck for the clan war");
    const int summoner = IsClanWar() ? warDeck->SummonerId()
                                     : MyInfo::Instance()->DeckInfoModel->GetCurrentDeckInfo()->SummonerId();
    // Summoner 7, for example, is built from the asset ui2/common:Summoner7.
    _summonerTexture = CreateFromAsset(fmt::format("ui2/common:Summoner{}", summoner), _summoner);
    Show(_summoner, true);
} catch (const Engine::Error& error) {
    Debug::LogWarning(error.what());
}

void Matching::MatchedAni() {
    if (_aniController)
        _aniController->Play("Matching_Ani");
}

void Matching::ActiveAIMatchButton(bool active) {
    Show(_aiMatchButton, active);
}

Engine::Routine Matching::OfferTheComputer() {
    co_yield untilTheComputerIsOffered;
    ActiveAIMatchButton(true);
}

void Matching::ResetEarth() {
    StopRoutines();
    _earth->Reset();
    if (const auto& player = MyInfo::Instance()->Playerinfo)
        _earth->SourceCountry(player->Country);
    SetLabel(_status, Translate("UI.Matching.Searching"));
    Show(_Tip, true);
    Show(_enemyInfo, false);
    Show(_summoner, false);
    Show(_CountryName, false);
    Show(_targetFlag, false);
    ActiveAIMatchButton(false);
}

void Matching::SetEarth(const std::string& country) {
    // Ends OfferTheComputer as well, so the computer is not offered once an opponent is found.
    StopRoutines();
    StartRoutine(TravelTo(country));
}

// Takes the country by value because the routine reads it again after the wait, when the string
// given to SetEarth may be gone.
Engine::Routine Matching::TravelTo(std::string country) {
    AnalyticsMgr::LogEarth_Done(0);
    AnalyticsMgr::LogEvent("Globe_Dest");
    SetLabel(_status, Translate("UI.Matching.Found"));
    for (const auto& part : {_Tip, _summoner, _cancelButton, _aiMatchButton})
        Show(part, false);
    if (_aniController)
        _aniController->Play("Matching_Found");
    _earth->TargetCountry(country);
    co_yield untilTheCountryIsNamed;
    SetCountryInfo(country);
    AnalyticsMgr::LogEvent("Globe_DestDone");
}

void Matching::SetCountryInfo(const std::string& country) {
    Show(_CountryName, true);
    Show(_targetFlag, true);
    const auto regions = ::Lobby::ClanRegion::GetList();
    const auto* region = Common::StaticData::FindRow(regions, &Common::StaticData::RegionInfo::Code, country);
    // A code that matches no region is shown as it stands instead of a translated name.
    SetLabel(_CountryName, region != nullptr ? region->Locale.GetValue() : country);
    if (region != nullptr)
        _targetFlag->SetSprite(FlagOf(country));
    else
        Debug::LogError("No region has the code " + country);
}

void Matching::OnSetDataMatch(const ::Lobby::MatchPlayer& opponent) {
    Show(_enemyInfo, true);
    SetLabel(_enemyName, opponent.nickname);
    _enemyFlag->SetSprite(FlagOf(opponent.country));
    // Filled in for a clan war too, though ShowPlayer has hidden _enemyArenaPointParent then.
    SetLabel(_enemyELO, opponent.elo);
}

// With the back key too.
void Matching::OnCancel() {
    if (!_cancelButton->IsShown()) // an opponent is found
        return;
    Cancel();
    AnalyticsMgr::LogEarth_Done(-1);
}

}
