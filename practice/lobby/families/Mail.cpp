#include "practice/lobby/families/Families.h"
#include "staticdata/records/lobby/MailTemplateInfo.h"
#include "staticdata/records/lobby/RewardMailListInfo.h"

namespace Practice::Service {

using namespace Lobby;
using enum LobbyErrors;
using Common::StaticData::Mail::MailTemplateInfo;
using Common::Utility::ToJson;

namespace {

constexpr int paybackProduct = 105;
constexpr int paybackTemplate = 5;
constexpr int welcomeTemplate = 6;
constexpr int newsTemplate = 7;
constexpr double daysOfAMail = 30;

std::string PlainMail(const MailTemplateInfo& mail) {
    CSDataModel body;
    body.MailType = mail.MailType;
    body.Body = Mail::BodyOf(mail);
    body.Reward = Mail::RewardOf(mail);
    return ToJson(body);
}

MailListModel ListMails(Call& call) {
    const int64_t page = call.Body.PageIndex, size = call.Body.Count;
    Require(page >= 0 && size >= 1, InvalidBounds);
    std::erase_if(call.Me.Mails, [&](const DbMailModel& mail) { return mail.ExpireTime < call.Now; });
    const int64_t all = std::ssize(call.Me.Mails);
    MailListModel reply{.PageIndex = int(page), .PageCount = int((all + size - 1) / size)};
    // One more than a page tells the client that another follows.
    for (int64_t place = page * size; place < std::min((page + 1) * size + 1, all); ++place)
        reply.MailList.push_back(Shared(call.Me.Mails[place]));
    return reply;
}

NewsListModel News(Call& call) {
    NewsModel news;
    news.OidMail = 1;
    news.Data = PlainMail(*call.Data.MailTemplateInfo()[newsTemplate]);
    news.CreateTime = news.StartTime = call.World.Created;
    news.EndTime = Engine::DateTime::Maximum.Date();
    return {.News = {Shared(news)}};
}

CheckNewMessageBoxModel CheckNew(Call& call) {
    return {.LastNewsDateTime = call.World.Created,
            .LastMailDateTime = call.Me.Mails.empty() ? NotSet : call.Me.Mails.front().CreateTime};
}

// Marks it as taken, if the mail is of this kind and has one.
template <class Body>
std::shared_ptr<MailReward> TakeRewardOf(DbMailModel& mail) {
    const auto body = std::dynamic_pointer_cast<Body>(MailModelConverter::Read(mail.Data));
    if (body == nullptr || body->Reward == nullptr)
        return nullptr;
    Require(!std::exchange(body->Reward->isReceivedItem, true), ProcessedAlready);
    mail.UpdateData(ToJson(*body));
    return body->Reward;
}

std::shared_ptr<MailReward> TakeReward(DbMailModel& mail) {
    for (const auto take : {&TakeRewardOf<CSDataModel>, &TakeRewardOf<CashShopPaybackModel>,
                            &TakeRewardOf<ClanWarRewardModel>, &TakeRewardOf<GroupLeagueRewardModel>})
        if (const auto reward = take(mail))
            return reward;
    throw Refusal{NoRecord};
}

ReceiveMailRewardModel Receive(Call& call) {
    const auto mail = std::ranges::find(call.Me.Mails, call.Id, &DbMailModel::OidMail);
    Require(mail != call.Me.Mails.end() && call.Now <= mail->ExpireTime, NotFound);
    const auto reward = TakeReward(*mail);
    Require(reward->AvailableTime <= call.Now, NotDone);

    Goods goods{reward->numGold, reward->numJewel, reward->cubePieceCount, reward->timeElixir};
    MailRewardModel item;
    for (const auto& card : reward->monsterList)
        goods.Cards.push_back({card.MonsterId, card.Count});
    for (const auto& cube : reward->cubeList) {
        goods.Cubes.push_back(
            call.CubeOf(cube.fixedCubeId, Common::Types::ConsumeGrade(cube.cubeGrade), cube.cubeLevel));
        item.Cubes.push_back(goods.Cubes.back().Cube);
    }
    const GrantedCards granted = call.Grant(goods);
    item.NumericPlayerInfo = call.Wallet();
    item.TimeElixir = goods.Elixir;
    item.CubePieceCount = goods.CubePieces;
    item.Pellixes = granted.Cards;
    item.TotalCardOverflowGold = granted.OverflowGold;
    return {.OidMail = mail->OidMail,
            .ChangedMail = Shared(*mail),
            .MailItem = Shared(item),
            .ProgressChanges = call.Counted};
}

}

DefaultBody Mail::BodyOf(const MailTemplateInfo& mail) {
    return {mail.Body.Title.Key, mail.Body.Message.Key, mail.Body.ImageUrlKey.Key};
}

std::shared_ptr<MailReward> Mail::RewardOf(const MailTemplateInfo& mail) {
    if (mail.Reward == nullptr)
        return nullptr;
    MailReward reward{.numGold = mail.Reward->Gold, .numJewel = mail.Reward->Jewel, .AvailableTime = NotSet};
    for (const auto& card : mail.Reward->MonsterList)
        reward.monsterList.push_back({card.MonsterId, card.Count});
    for (const auto& cube : mail.Reward->CubeList)
        reward.cubeList.push_back({cube.FixedCubeId, int(cube.CubeGrade), cube.CubeLevel});
    return Shared(reward);
}

void Mail::Send(Ledger& books, std::string data) {
    DbMailModel& mail = *books.Me.Mails.emplace(books.Me.Mails.begin());
    mail.OidMail = books.World.NewId();
    mail.Data = std::move(data);
    mail.CreateTime = books.Now;
    mail.ExpireTime = books.Now + Engine::TimeSpan::FromDays(daysOfAMail);
}

void Mail::Welcome(Ledger& books) {
    Send(books, PlainMail(*books.Data.MailTemplateInfo()[welcomeTemplate]));
}

void Mail::SendSamples(Ledger& books) {
    using enum Common::Types::Mail::MailType;
    const auto rewardOf = [&](int templateId) {
        return RewardOf(*books.Data.MailTemplateInfo()[templateId]);
    };
    int daysAgo = 12;
    const auto send = [&](Common::Types::Mail::MailType type, auto body) {
        body.MailType = type;
        Send(books, ToJson(body));
        books.Me.Mails.front().CreateTime = books.Now - Engine::TimeSpan::FromDays(--daysAgo);
    };
    const Clan& firstClan = books.World.Clans.begin()->second;
    const ClanModel clan = firstClan.Model();
    const std::string master = books.World.Find(clan.MasterOid)->Nickname;

    MigrateV1_Model firstMove;
    firstMove.ReformGold = {1200, 300};
    firstMove.ElixirToJewel = {40, 8};
    firstMove.ReformMonsterCount = {30, 6};
    send(MigrateV1, firstMove);
    MigrateV2_Model secondMove;
    secondMove.BronzeCoinToJewel = {25, 5};
    secondMove.ExpeditionToJewel = 50;
    send(MigrateV2, secondMove);

    // Before they were thrown out of that clan: the one they are in has not fought yet.
    ClanWarRewardModel war;
    war.Rank = 1;
    war.NextSeasonTier = firstClan.WarTier;
    war.CurrentSeasonTier = firstClan.WarTier - 1;
    war.Reward = rewardOf(books.Data.GetClanWarRewardMailInfo()->GetMailTemplateId(war.CurrentSeasonTier,
                                                                                   war.Rank, books.Tier()));
    send(ClanWarReward, war);

    Lobby::RefuseJoinClan refusal;
    Lobby::KickedOut kick;
    Lobby::InviteToTarget invitation;
    refusal.ClanName = kick.ClanName = invitation.ClanName = clan.ClanName;
    refusal.BadgeIndex = kick.BadgeIndex = invitation.BadgeIndex = clan.BadgeIndex;
    refusal.Nickname = kick.Nickname = invitation.HostNickname = master;
    kick.Reason = "You were away for a whole war. No hard feelings!";
    invitation.OidClan = clan.OidClan;
    send(KickedOut, kick);
    send(RefuseJoinClan, refusal);
    send(InviteToTarget, invitation);

    CashShopPaybackModel payback;
    payback.ProductId = paybackProduct;
    payback.Reward = rewardOf(paybackTemplate);
    payback.Reward->AvailableTime = books.Now + Engine::TimeSpan::FromHours(6);
    send(Shop_Payback, payback);
    GroupLeagueRewardModel round;
    round.Rank = round.Tier = 1;
    round.Reward =
        rewardOf(books.Data.GetGroupLeagueRewardMailListInfo()->GetMailTemplateId(1, 1, books.Tier()));
    send(GroupLeagueReward, round);
}

Routes Mail::Paths() {
    return {
        Serve<&ListMails>(Path::MailList),
        Serve<&News>(Path::News),
        Serve<&CheckNew>(Path::CheckNewMail),
        Serve<&Receive>(Path::ReceiveMailReward),
        Serve<&Acknowledge>(Path::CheckMailTemplate),
    };
}

}
