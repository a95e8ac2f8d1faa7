/*
 * Builds the battle screen without a running session and gives the tests short ways to send it
 * battle events. The constructor prepares two players, Open loads map, screen and arena and sends
 * the opening events, and Enter goes on until the entry is over. The other helpers fill an event's
 * parameter and send it, and some also let time pass so that the result can be read. What the
 * screen asks for in return is collected in Battle, which Open hands to the controller.
 */
#include "tests/battle/hud/HudTest.h"

#include "battle/core/world/BattleEnd.h"
#include "engine/draw/Sprite.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Picture.h"
#include "engine/world/Camera.h"
#include "foundation/events/battle/MonsterEvents.h"
#include "foundation/events/battle/SkillEvents.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "foundation/events/battle/TurnEvents.h"
#include "foundation/util/TransformExtention.h"
#include "online/service/models/ReplayModels.h"
#include "presentation/camera/CameraManager.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

using namespace Engine;
using namespace Events;

// Only defaults: a test may change the kind of battle or Match until it calls Open. The enemy has
// rank 12 and the player 0, which shows no rank.
HudTest::HudTest() {
    Me().PrepareBattle(MatchType::ELO);
    Match.MyUserInfo = {Black, "Pebble", 1, 120, "KR", 0, 0};
    Match.EnemyUserInfo = {White, "Sir <b>Flingalot", 4, 145, "GB", 12, 0};
}

void HudTest::WatchReplay() {
    Game->Context = App::GameContextType::Replay;
    Lobby::ReplayModel replay{.matchType = int(MatchType::ELO)};
    replay.user1 = {
        .Deck = {{1, 1}, {908, 1}, {SummonersOwn, 1}, {Heal3, 1}, {Boom4, 1}, {Shield3, 1}, {90017, 1}},
        .Id = "Pebble",
        .Clan = "Slingers",
        .ClanMarkIndex = 1,
        .Country = "KR"};
    replay.user2 = {.Deck = {{4, 1}, {90103, 1}, {90004, 1}, {90005, 1}, {90008, 1}, {90009, 1}},
                    .Id = "Sir <b>Flingalot",
                    .Country = "GB"};
    // Gives Me() its replay data, by which Open picks the replay screen.
    Me().DescribeReplay(std::make_shared<Lobby::ReplayModel>(replay));
}

void HudTest::Open(TeamType player) {
    LoadMap(player);
    Load(Me().ReplayData() ? "ui2/in_game:ReplayScreen" : "ui2/in_game:LiveScreen");
    Find("Main Canvas")->Get<Canvas>()->SetCamera(Presentation::CameraManager::Instance()->UiCamera());
    // Without an arena here. A test that needs one creates it and calls Init again.
    Hud::InGameController::Instance()->Init(&Battle, nullptr);
    Step();

    BuildArena(ArenaBuilder::Usual());
    OnInitRoomParam room(1, &Me(), 20);
    room.SummonerCurrentMp = 4;
    Send(Event::OnInitRoom, &room);
    int place = 0;
    // The order gives the places: Heal3 gets 0 and SummonersOwn 4. The cooldowns come from the
    // skill table, so an id that is missing there can't be used.
    for (const int id : {Heal3, Boom4, Shield3, Vision2, SummonersOwn}) {
        const int coolTime = Common::StaticInfo::StaticInfoManager::Instance().SkillInfos()[id]->CoolTimeTurn;
        Send(Event::OnInitSkill, OnInitSkillParam({id, 1, place++, coolTime}));
    }
    Send(Event::OnInitEnemySkills, OnInitEnemySkillParam({{.Id = 90101}, {.Id = Boom4}}));
    // Only the sides change hands. MyUserInfo keeps its name and rank but plays White, and the
    // enemy plays Black.
    if (player == White)
        std::swap(Match.MyUserInfo.TeamType, Match.EnemyUserInfo.TeamType);
    // Sent last, when the room and the skills are known. It carries whatever the test has put into
    // Match.
    Send(Event::OnArenaMatchResult, &Match);
    Step();
}

void HudTest::Enter(TeamType player) {
    Open(player);
    // Long enough for the slowest entry timed in these tests, the one with a tier, whose call to
    // fight comes at 7.4 seconds.
    Wait(8.6);
    // Drops the start, so that a test reads only what is asked from here on.
    Battle.Asked.clear();
}

// Lets just one frame pass, so the turn's banner is still to come. StartTurn is the one that waits
// for it.
void HudTest::ChangeTurn(TeamType team, bool skip) {
    OnChangeTurnParam turn;
    turn.Team = team;
    turn.NextTurnChangeMpAmount = 2;
    turn.SkipTurn = skip;
    Send(Event::OnChangeTurn, &turn);
    Step();
}

void HudTest::StartTurn(TeamType team, int mana) {
    ChangeTurn(team);
    // After the change of turn, so that this amount is the one that stays.
    SetMana(team, mana);
    Wait(1.6);
}

void HudTest::SetMana(TeamType team, int mana) {
    OnChangeMpParam change;
    change.Team = team;
    change.Mp = mana;
    change.MaxMp = 20;
    Send(Event::OnChangeMp, &change);
}

void HudTest::Answer(int skillId, Toggle result, std::vector<int> chosen) {
    Send(Event::OnToggleSkillResult, OnToggleSkillResultParam(skillId, result, std::move(chosen)));
    Step();
}

// Takes the value after the change and the change itself, and doesn't check one against the other:
// 300 and 120 mean healed by 120 up to 300. Team and maximum come from the actor, so the serial
// must belong to one in the arena.
void HudTest::ChangeHp(int serial, int current, int delta, int shield) const {
    OnChangeActorHpParam hp;
    hp.Serial = serial;
    hp.Team = ActorOf(serial).Team();
    hp.Max = ActorOf(serial).MaxHp();
    hp.Current = current;
    hp.DeltaHp = delta;
    hp.Shield = shield;
    Send(Event::OnChangeActorHp, &hp);
}

// Leaves the change itself unset, so this sets how much is left without describing a blow.
void HudTest::SetEnemySummonerHp(int current, int maximum) {
    OnChangeSummonerHpParam hp;
    hp.Current = current;
    hp.Max = maximum;
    Send(Event::OnChangeEnemySummonerHp, &hp);
}

void HudTest::EndBattle(TeamType winner) {
    ::Battle::BattleEnd::Instance()->Deliver(winner);
}

void HudTest::ShowResult(bool isWin, const std::function<void(OnArenaResultUIParam&)>& fill) {
    OnArenaResultUIParam result;
    result.IsWin = isWin;
    result.EloDelta = isWin ? 28 : -19;
    // Runs after the defaults, so a test can replace even these, and before the event goes out.
    if (fill)
        fill(result);
    // The battle ends before its result is shown, with White as the winner whatever isWin says.
    EndBattle();
    Send(Event::OnArenaResultUI, &result);
    // A test's own waits begin after these 0.6 seconds.
    Wait(0.6);
}

std::string HudTest::DigitsOf(Ref<SceneObject> row) {
    std::string digits;
    // Digits that are switched off stay in the row and are passed over. The last character of the
    // sprite's name is the digit, and a row with none shown gives an empty text.
    for (const Ref<SceneObject>& digit : row->Children())
        if (digit->IsShownInScene())
            digits += digit->Get<Picture>()->GetSprite()->Name.back();
    return digits;
}

// Searches at every depth below the actor, so two parts of the same name under one actor can't be
// told apart. The result is empty when the part is gone, as after a monster's removal.
Ref<SceneObject> HudTest::At(int serial, const std::string& name) const {
    return Foundation::TransformExtention::FindRecursive(ActorOf(serial).Owner(), name);
}
