/*
 * Founds clans out of fixed sketches and fills them with made-up players. Populate and
 * TakeInVeteran both go through Found, which draws its members with Draw; SendApplicants uses the
 * same Draw for those who ask to join. The order of founding matters, because each clan takes its
 * members out of the players who are still free. Clans, notices and ads share one source of ids.
 */
#include "practice/lobby/world/MadeUpClans.h"

#include "staticdata/records/lobby/ClanInfo.h"
#include "staticdata/records/lobby/ProgressKey.h"

namespace Practice::Service {

using Engine::DateTime;
using Engine::TimeSpan;
using enum Lobby::Clan::PublicType;

namespace {

constexpr int applicantsOfANewClan = 3;
// Used for the ranks in Found: the first place is the master's, and managers follow by the size of
// the clan.
constexpr int membersForEachManager = 10;
// Found cuts this down to the member limit of the game data.
constexpr int full = INT_MAX;

// RequireElo is both the clan's published demand and the least rating of the made-up members drawn
// for it.
struct Sketch {
    const char* Name;
    const char* Region;
    Lobby::Clan::PublicType Policy;
    bool AutoAccept;
    int RequireElo;
    int Size;
    int Trophies;
    int WarTier;
    const char* Description;
    const char* AdTitle = nullptr;
};

// The choosiest first: they need the strong players.
constexpr Sketch sketches[] = {
    {"Apex Arc", "_ALL", InviteOnly, false, 3500, 6, 52300, 3, "We play for the top of the table."},
    {"새벽의 투석단", "KR", Public, false, 2400, 12, 45000, 3, "클랜전 필참! 매너 있는 분 환영합니다.",
     "클랜전 함께할 분 모집"},
    {"Iron Ricochet", "DE", Public, true, 1500, 12, 31800, 2, "Bank shots only. Well, mostly.",
     "Bank shot fans wanted"},
    {"Night Owls", "US", Private, false, 1000, 7, 24100, 2, "Old friends who play after midnight."},
    {"Sakura Sling", "JP", Public, false, 800, 11, 18700, 2, "Relaxed, but we never miss a war.",
     "Calm clan, active wars"},
    {"Full House", "GB", Public, true, 400, full, 15200, 1, "Always busy, always chatting."},
    {"Samba Shots", "BR", Public, true, 400, 12, 12600, 1, "Friendly battles every evening.",
     "Friendly battles daily"},
    {"Les Frondeurs", "FR", Public, false, 200, 9, 9999, 1, "We share decks and help each other.",
     "Come and share decks"},
    {"Maple Flingers", "CA", Public, true, 200, 10, 6400, 1, "Sorry in advance for the combo.",
     "Polite, yet dangerous"},
    {"Fjord Force", "SE", Public, true, 0, 8, 3100, 0, "Getting ready for our first war.",
     "Join our first war"},
    {"말랑 몬스터", "KR", Public, true, 0, 9, 1200, 0, "초보 환영! 편하게 즐겨요.", "초보 환영합니다"},
    {"First Fling", "_ALL", Public, true, 0, 12, 300, 0, "New here? So are we. Everybody is welcome.",
     "Beginners welcome"},
};

// TakeInVeteran finds this clan again by its name. Its size leaves out the veteran, who comes on
// top.
constexpr Sketch veteransClan{
    "Golden Slings", "US", Public, false, 200, 8, 21400, 0, "Good shots and good company."};

// Made-up players without a clan.
std::vector<int64_t> Draw(World& world, int leastElo, int count, int salt) {
    std::vector<int64_t> pids;
    for (const Player& player : world.Population)
        if (player.Elo >= leastElo && world.ClanOf(player.Pid) == nullptr)
            pids.push_back(player.Pid);
    // Seed and salt fix the order, so the same world with the same free players gives the same
    // draw.
    Common::Utility::SerializableRandom(world.Seed + salt).Shuffle(pids);
    // Fewer than `count` come back when too few players qualify.
    pids.resize(std::min<size_t>(pids.size(), count));
    return pids;
}

// `master` is 0 for a made-up one.
Clan& Found(World& world, const GameData& data, const Sketch& sketch, int64_t master, DateTime now) {
    const auto rules = data.GetClanInfo();
    const int id = world.NewClanId();
    std::vector<int64_t> pids =
        Draw(world, sketch.RequireElo, std::min(sketch.Size, rules->MaxMemberCount), id);
    // The master must stand in front, as place 0 gets that rank below.
    if (master != 0)
        pids.insert(pids.begin(), master);

    Clan& clan = world.Clans[id];
    // The clan is already in the map here, so the first one founded counts as 1 and takes the
    // second badge if there are several; the remainder wraps round at the end of the list.
    clan.Settings = {.ClanName = sketch.Name,
                     .BadgeIndex = rules->BadgeInfos.at(world.Clans.size() % rules->BadgeInfos.size()).Index,
                     .Descr = sketch.Description,
                     .Location = sketch.Region,
                     .PublicType = int(sketch.Policy),
                     .RequireElo = sketch.RequireElo,
                     .OidClan = id,
                     .AutoAccept = sketch.AutoAccept,
                     .TrophyPoint = sketch.Trophies};
    clan.WarTier = sketch.WarTier;
    const int size = int(pids.size());
    for (int place = 0; place < size; ++place) {
        // With 12 members, places 1 and 2 become managers (0 and 10 are below 12) and place 3 does
        // not (20). With 10 members only place 1 does.
        const ClanGrade grade = place == 0                                   ? ClanGrade::Master
                                : (place - 1) * membersForEachManager < size ? ClanGrade::Manager
                                                                             : ClanGrade::Member;
        // Joining dates are a day apart and rise with the place, which keeps the oldest first: of
        // 12 members the master came 12 days ago and the last one yesterday.
        clan.Members.push_back({pids[place], grade, now - TimeSpan::FromDays(size - place)});
    }
    // Master() searches the members, so the notice can only be written once they are in.
    clan.Notices.push_back({id, world.NewClanId(), "Welcome! Say hello, or ask for a friendly battle.",
                            clan.Master(), now - TimeSpan::FromHours(26)});
    return clan;
}

}

void MadeUpClans::Populate(World& world, const GameData& data) {
    // Only a sketch with an ad moves the clock: from 24 for twelve sketches, the first ad is 22
    // hours old and each later one 2 hours younger. Inserting at the front puts the newest first.
    for (int hoursAgo = 2 * std::size(sketches); const Sketch& sketch : sketches) {
        const Clan& clan = Found(world, data, sketch, 0, world.Created);
        if (sketch.AdTitle != nullptr)
            world.ClanAds.insert(world.ClanAds.begin(),
                                 {world.NewClanId(), clan.Id(), sketch.AdTitle, sketch.Description,
                                  world.Created - TimeSpan::FromHours(hoursAgo -= 2)});
    }
}

void MadeUpClans::TakeInVeteran(Ledger& books) {
    books.Count(Common::Constants::ProgressKey::JoinClan);
    for (auto& [id, clan] : books.World.Clans)
        if (clan.Settings.ClanName == veteransClan.Name) {
            // The search ends here even when the clan is full; the player then stays without a
            // clan, and no second one is founded.
            if (std::ssize(clan.Members) < books.Data.GetClanInfo()->MaxMemberCount) {
                clan.Members.push_back({books.Me.Pid, ClanGrade::Member, books.Now});
                clan.Unannounced.push_back(books.Me.Pid);
            }
            return;
        }
    // Found runs before the applicants are drawn, so the clan's own new members are not among
    // them.
    SendApplicants(books, Found(books.World, books.Data, veteransClan, books.Me.Pid, books.Now));
}

void MadeUpClans::SendApplicants(Ledger& books, Clan& clan) {
    // At most three, and only players who meet the clan's demand.
    for (const int64_t pid : Draw(books.World, clan.Settings.RequireElo, applicantsOfANewClan, clan.Id()))
        clan.Applicants.push_back({pid, books.Now});
}

}
