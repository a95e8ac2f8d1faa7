/*
 * Plays the opening of a match between two players. OnSetData must come first, as it fills the
 * panels and decides who leads; OnShow then shows the tier note, if there is one, and starts the
 * chain. OnPlaySoundMotion runs twice, once for each panel, with _isSecondPlay telling the two
 * runs apart. After the second, OnOutPlayer sends both panels off and brings up the call to fight,
 * and the end of that animation destroys the display.
 */
#include "battle/hud/entry/FightMotion.h"

#include "battle/core/world/Tables.h"
#include "battle/hud/entry/MatchTexts.h"
#include "battle/hud/entry/VSTeamUI.h"
#include "battle/hud/screen/Viewer.h"
#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "engine/tween/Tween.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Picture.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/MatchEvents.h"
#include "foundation/util/FormatText.h"
#include "ui/widgets/AnimationController.h"

DESCRIBE_COMPONENT(Hud::FightMotion, (), (_red, _blue, _fight, _tierInfo, _versus, _shade), ())

namespace Hud {

using namespace Engine;
using namespace Events;
using namespace Common::Types;
using Battle::Tables;
using Foundation::FormatText;

namespace {

constexpr float flightAcross = 700;
constexpr float panelsStaySeconds = 2;

// A match waits for this display by itself. A stage would begin behind it, so it is told only at the end.
bool StartsAtOnce() {
    return Viewer::MatchType() == ArenaMatchType::Mission;
}

void Fill(VSTeamUI& panel, const OnArenaMatchResultParam::TeamInfo& player, bool movesFirst) {
    panel.SetMatchedPlayer(player, movesFirst);
    // Rank and Elo appear only in ELO matches; other types keep the panel as SetMatchedPlayer left
    // it.
    if (Viewer::MatchType() == ArenaMatchType::ELO) {
        panel.ShowRank(player.Rank);
        panel.ShowElo(true);
    }
}

std::string GradeLineOf(const OnArenaMatchResultParam& match) {
    const std::string title = DifficultyTitle(match.DeckLevelGapDifficultType);
    if (title.empty())
        return "";
    // The limit note takes the place of the reward chance; both follow the title after a dash. No
    // title means no line at all.
    const std::string limit = LevelGapLimitNote(match.IsLimitDeckLevelGapReward);
    return title + " - " +
           (limit.empty() ? Translate("UI.InGame.DeckLevelGapCare.AdditionalRewardChance") : limit);
}

}

void FightMotion::Created() {
    Show(_red, false);
    Show(_blue, false);
    Show(_tierInfo, false);
    Show(_fight, false);
    Owner().SetShown(false);
    _fight->OnAnimationFinish.Add({this, &FightMotion::OnFightAniFinish});
}

void FightMotion::OnSetData(const OnArenaMatchResultParam& match) {
    // The player on the Black team moves first, so the opponent's panel gets the opposite flag.
    _firstTurnIsBlue = match.MyUserInfo.TeamType == TeamType::Black;
    Fill(*_blue, match.MyUserInfo, _firstTurnIsBlue);
    Fill(*_red, match.EnemyUserInfo, !_firstTurnIsBlue);
    _red->SetGrade(GradeLineOf(match));

    const int elo = EloOfBattle(match.MyUserInfo.ArenaPoint, match.EnemyUserInfo.ArenaPoint);
    const int moreHp = Tables().GetAdditionalSummonerHp(elo);
    // The alpha also serves as a flag: OnShow takes 0 to mean that there is no tier bonus to show.
    // A bonus of 0 hit points gives 0, one of 300 gives 1.
    _tierInfo->SetAlpha(moreHp >= 1 ? 1 : 0);
    SetLabel(LabelOf(&_tierInfo->Owner(), "TierText"), TierTitle(elo, elo));
    SetLabel(LabelOf(&_tierInfo->Owner(), "AddHpText"),
             FormatText("[ {1} +{0}]", moreHp, Translate("UI.Tooltip.SommonerInfo.TierAddHPInfo")));
}

void FightMotion::OnShow() {
    Owner().SetShown(true);
    const bool hasTier = _tierInfo->Alpha() != 0;
    if (hasTier && Viewer::MatchType() != ArenaMatchType::ClanWarMatch)
        Tween::Later(0.2f, {this, [this] { Show(_tierInfo, true); }});
    // With a tier bonus the players wait two seconds so that it can be read; without one they come
    // in at once.
    Tween::Later(hasTier ? 2 : 0, {this, &FightMotion::OnSeqComplete});
}

void FightMotion::OnSeqComplete() {
    OnPlaySoundMotion(_firstTurnIsBlue ? _blue : _red, panelsStaySeconds);
    // Sent here for matches and at the end of OnOutPlayer for missions, so either way it goes out
    // once.
    if (!StartsAtOnce())
        Send(EventAttributeType::OnSetCountdownFinish);
}

void FightMotion::OnPlaySoundMotion(Ref<VSTeamUI> panel, float duration) {
    Show(_tierInfo, false);
    // False for the first panel and true for the second, because the flag is set when the first
    // one lands.
    Show(_versus, _isSecondPlay);
    panel->FlyIn({0, panel == _blue ? -flightAcross : flightAcross, 0}, Ease::InOutCubic, duration,
                 {this, [this, panel] {
                      // The exchange gives the old value: false after the first flight, which
                      // starts the other panel, and true after the second, which ends the pair.
                      if (std::exchange(_isSecondPlay, true))
                          OnOutPlayer();
                      else
                          OnPlaySoundMotion(panel == _blue ? _red : _blue, panelsStaySeconds);
                  }});
}

void FightMotion::OnOutPlayer() {
    Show(_versus, false);
    Tween leaving = Tween::Sequence().Append(Tween::Alpha(_shade, 0, 1));
    for (const Ref<VSTeamUI>& panel : {_red, _blue}) {
        const glm::vec3 place = panel->Owner().Transform.LocalPosition();
        // The red panel leaves upwards from the left half or the middle and downwards from the
        // right; the blue one does the opposite. Red at x -200, y 100 goes to y 800, so panels on
        // opposite sides leave in the same direction.
        const bool goesUp = (panel == _red) == (place.x <= 0);
        leaving
            .Join(Tween::LocalY(panel, place.y + (goesUp ? flightAcross : -flightAcross), 0.5f)
                      .SetEase(Ease::InBack))
            .Join(Tween::Alpha(panel->Get<FadeGroup>(), 0, 1).SetEase(Ease::InOutBack));
    }
    // The panels are joined to the fade of the shade, so this runs once, after the longest of
    // these tweens.
    leaving.OnEnd({this, [this] {
                       Show(_shade, false);
                       Show(_fight, true);
                       if (StartsAtOnce())
                           Send(EventAttributeType::OnSetCountdownFinish);
                   }});
}

void FightMotion::OnFightAniFinish() {
    SceneObject::Destroy(&Owner());
}

}
