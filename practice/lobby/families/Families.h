#pragma once

#include "online/service/models/MailBodies.h"
#include "online/service/models/PlayerModels.h"
#include "practice/lobby/families/Call.h"

namespace Common::StaticData::Mail {
struct MailTemplateInfo;
}

// The families of the service's paths, a file each, and what one needs of another. Nothing ticks: before each
// request, the Settle functions bring the player up to the present.
namespace Practice::Service {

namespace Account {
Routes Paths();
// A device that is not known becomes a new player.
Lobby::LoginResultModel Login(World& world, const GameData& data, const RequestBody& body);
}

namespace Decks {
Routes Paths();
bool IsSummonerSkill(const Ledger& books, int id);
void RequireLegal(const Ledger& books, const Slots& deck, const OwnedCards& owned);
}

namespace Cubes {
Routes Paths();
void Settle(Ledger& books);
Lobby::OpenCubeResultModel Open(Ledger& books, const HeldCube& cube);
}

namespace Missions {
Routes Paths();
// Completes and pays them, unless that was done before, and opens the cube that they bring.
Lobby::RewardWithOpenCubeModel PayAtOnce(Ledger& books, const std::vector<int>& ids);
}

namespace Gifts {
Routes Paths();
void Settle(Ledger& books);
}

namespace Shop {
Routes Paths();
}

namespace Quests {
Routes Paths();
void Settle(Ledger& books);
}

namespace Mail {
Routes Paths();
void Welcome(Ledger& books);
// A month of older mails, one of every kind.
void SendSamples(Ledger& books);
// The texts and the reward of a template, for the body of a mail.
Lobby::DefaultBody BodyOf(const Common::StaticData::Mail::MailTemplateInfo& mail);
std::shared_ptr<Lobby::MailReward> RewardOf(const Common::StaticData::Mail::MailTemplateInfo& mail);
// `data` is the JSON of such a body.
void Send(Ledger& books, std::string data);
}

namespace Leagues {
Routes Paths();
void Settle(Ledger& books);
int SeasonAt(const GameData& data, Engine::DateTime time);
// From 1; 0 for who is not on the tier league's list.
int RankOf(const World& world, const GameData& data, int64_t pid);
// The points of a win; 0 outside a round.
int64_t CountWin(Ledger& books);
}

namespace Matches {
Routes Paths();
// One of the few whose rating is nearest.
const Player& MadeUpNear(World& world, int elo);
const RunningMatch& PairWithMadeUp(World& world, const Player& player, Foundation::EloMatchType kind);

struct Winnings {
    int EloDelta = 0;
    int Gold = 0;
    int BonusGold = 0; // for stars against a stronger deck
    int CubePieces = 0;
    int64_t LeaguePoints = 0;
    int ClanPoints = 0; // for the clan's war deck
};
struct Rival {
    int Elo = 0;
    int LevelGap = 0; // by so many levels their deck is the stronger one
};
Winnings Settle(Ledger& books, Common::Types::ArenaMatchType kind, bool hasWon, int stars,
                const Rival& rival);
bool HasAllBonusOfToday(const GameData& data, const Player& player);
}

namespace Clans {
Routes Paths();
// Each refuses when there is none. Led is the player's own, if they are its master or a manager.
Clan& Named(Ledger& books, int64_t id);
Clan& Own(Ledger& books);
Clan& Led(Ledger& books);
// Every third made-up member always is.
bool IsMadeUpOnline(const World& world, const Clan& clan, int64_t pid);
}

namespace ClanMembers {
Routes Paths();
void Settle(Ledger& books);
bool HasRoom(const Ledger& books, const Clan& clan);
// Asks no questions.
void Admit(Ledger& books, Clan& clan, int64_t pid, ClanGrade grade = ClanGrade::Member);
void Invite(Ledger& books, Clan& clan, const Player& host, int64_t pid);
}

// A clan's notices, and the advertisements of all.
namespace ClanBoards {
Routes Paths();
}

namespace ClanWar {
inline constexpr int UnlockPreset = 1;
Routes Paths();
void Settle(Ledger& books);
// For the next season. Asks no questions.
void Apply(Ledger& books, Clan& clan);
// The player takes part in a season that has begun, and whose rewards are not out.
bool IsAtWar(const Ledger& books);
bool MayFight(const Ledger& books);
// Before the member leaves the clan.
void KeepPartOf(const Ledger& books, Clan& clan, int64_t pid);
// The clan's; 0 outside a war.
int PublicPoints(const Ledger& books);
// Gives the player's new total; 0 outside a war, and once its battles are over.
int EarnOwnPoints(Ledger& books, int points);
// Of an ordinary battle: it helps the clan to prepare. Gives the points that it is worth.
int CountWin(Ledger& books);
// Gives the stars that count.
int CountBattle(Ledger& books, bool hasWon, int stars);
// A made-up member of a rival; null when there is none.
const Player* DrawOpponent(World& world, const Player& player);
}

namespace ClanWarDecks {
Routes Paths();
// The cards that everybody begins with.
void Deal(const GameData& data, WarService& war);
void Tell(const WarService& war, std::shared_ptr<Lobby::DeckModel>& deck,
          std::vector<std::shared_ptr<Lobby::ClanWarMonsterModel>>& cards);
}

namespace Replays {
Routes Paths();
}

}
