/*
 * Fills one player's panel and flies it into place. SetMatchedPlayer and SetRecordedPlayer both go
 * through SetPlayer, which writes the common widgets and hides rank and rating. ShowRank and
 * ShowElo therefore have to be called after them, or what they show is hidden again.
 */
#include "battle/hud/entry/VSTeamUI.h"

#include "battle/hud/screen/Widgets.h"
#include "engine/animation/Animator.h"
#include "engine/reflect/Describe.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RawPicture.h"
#include "engine/ui/Text.h"
#include "foundation/util/FormatText.h"
#include "online/service/models/ReplayModels.h"

DESCRIBE_COMPONENT(Hud::VSTeamUI, (),
                   (NickName, ArenaPoint, TurnText, ClanName, ClanIcon, Flag, ArenaIcon, Character, Rank,
                    Mana, PlayerGradeText),
                   ())

namespace Hud {

using namespace Engine;
using Foundation::FormatText;

void VSTeamUI::SetPlayer(const std::string& name, int summonerId, const std::string& country,
                         int arenaPoint) {
    SetLabel(NickName, name);
    SetLabel(ArenaPoint, arenaPoint);
    SetSummonerPicture(Character, summonerId);
    SetFlag(Flag, country);
    ShowRank(0);
    ShowElo(false);
}

void VSTeamUI::SetMatchedPlayer(const Events::OnArenaMatchResultParam::TeamInfo& player, bool movesFirst) {
    SetPlayer(player.Name, player.SummonerId, player.Country, player.ArenaPoint);
    SetLabel(TurnText, Translate(movesFirst ? "UI.InGame.Start.FirstTurn" : "UI.InGame.Start.LaterTurn"));
    Show(Mana, !movesFirst);
}

void VSTeamUI::SetRecordedPlayer(const Lobby::UserModel& user) {
    // The recorded user's Id stands as the name, the deck's first entry gives the summoner, and an
    // empty deck gives id 0. The rating of 0 stays hidden unless ShowElo is called.
    SetPlayer(user.Id, user.Deck.empty() ? 0 : user.Deck.front().Id, user.Country, 0);
    SetClan(ClanName, ClanIcon, user.Clan, user.ClanMarkIndex);
}

void VSTeamUI::ShowRank(int rank) {
    Show(Rank, rank > 0);
    SetLabel(Rank, FormatText("#{0}", rank));
}

void VSTeamUI::ShowElo(bool shown) {
    Show(ArenaIcon, shown);
    Show(ArenaPoint, shown);
}

void VSTeamUI::SetGrade(std::string text) {
    // This widget is dereferenced here, so a layout without it is turned away first.
    if (!PlayerGradeText)
        return;
    Show(PlayerGradeText->Owner().Parent(), !text.empty());
    // The text is moved away last, because the line above still asks whether it is empty.
    PlayerGradeText->SetText(std::move(text));
}

// With `seconds` at 2 the flight runs from 0.2 to 0.8, a wait of 1.4 follows, and `then` comes at
// 2.2. `seconds` should be at least flightSeconds, or that wait is negative.
void VSTeamUI::FlyIn(glm::vec3 offset, Ease ease, float seconds, Action<> then) {
    constexpr float flightSeconds = 0.6f;
    Owner().SetShown(true);
    // The goal is where the panel stands now, so it must be at rest in its place before the call.
    const glm::vec3 place = Owner().Transform.LocalPosition();
    Owner().Transform.SetLocalPosition(place + offset);
    Tween::Sequence()
        .Wait(0.2f)
        .Append(Tween::LocalPosition(this, place, flightSeconds).SetEase(ease))
        .Wait(seconds - flightSeconds)
        .Call({this, [this, then = std::move(then)] {
                   // Needs a child "Summoner" with an Animator.
                   Owner().Find("Summoner")->Get<Animator>()->SetBool("IsFinish", true);
                   then();
               }});
}

}
