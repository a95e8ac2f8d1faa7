/*
 * Shows the rewards of a clan war season and of a group league round, each under the mark of its
 * tier. Both ShowBody methods set the title, text and mark and end in ShowReward, which calls back
 * into the shared AddCube for each cube. The league tier reaches those cubes through
 * _groupLeagueTier rather than as an argument; clan war rows leave it at 0.
 */
#include "lobby/mail/rows/SeasonRewardElements.h"

#include "collection/marks/Marks.h"
#include "collection/rewards/RewardList.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "lobby/social/ClanLocale.h"
#include "online/requests/GroupLeagueHelper.h"
#include "staticdata/records/lobby/ClanWarInfo.h"
#include "staticdata/records/lobby/FixedCubeInfo.h"
#include "staticdata/records/lobby/OrbInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Mailbox::SeasonRewardElement, (Mailbox::RewardMailElement), (_tierImage), ())
DESCRIBE_COMPONENT(Mailbox::ClanWarRewardElement, (Mailbox::SeasonRewardElement), (), ())
DESCRIBE_COMPONENT(Mailbox::GroupLeagueRewardElement, (Mailbox::SeasonRewardElement), (), ())

namespace Mailbox {

using Common::StaticInfo::StaticInfoManager;
using Common::Types::ConsumeGrade;
using Common::Types::CubeType;
using UI2::Translate;

void SeasonRewardElement::AddCube(UI2::RewardList& list, const Lobby::MailReward::Cube& cube) {
    const StaticInfoManager& tables = StaticInfoManager::Instance();
    const int id = cube.fixedCubeId;
    // A cube counts as fixed only if the table has its id and that entry names an orb. An unknown
    // id, an entry whose OrbInfoId is 0 and an orb lookup that finds nothing all fall through to
    // the random cube below, which in turn needs a grade and a level.
    const bool isFixed = tables.ExistFixedCubeInfo(id) && tables.GetFixedCubeInfo(id)->OrbInfoId != 0;
    // Grade and level of a fixed cube come from its orb's record; the mail's cubeGrade and
    // cubeLevel are not read for it.
    if (const auto orb = isFixed ? tables.GetOrbInfoFromFixedCube(id) : nullptr)
        list.OnSetCubeData({.Grade = orb->ConsumeGrade,
                            .Level = orb->Arena,
                            .Type = CubeType::Fixed,
                            .FixedCubeId = id,
                            .GroupLeagueTier = _groupLeagueTier,
                            .AddsButton = true});
    else if (cube.cubeGrade != 0 && cube.cubeLevel != 0)
        list.OnSetCubeData({.Grade = ConsumeGrade(cube.cubeGrade),
                            .Level = cube.cubeLevel,
                            .Type = CubeType::Random,
                            .GroupLeagueTier = _groupLeagueTier,
                            .AddsButton = true});
}

void ClanWarRewardElement::ShowBody(const Lobby::IMailData& body) {
    const auto* war = dynamic_cast<const Lobby::ClanWarRewardModel*>(&body);
    if (war == nullptr)
        return;
    const auto rules = StaticInfoManager::Instance().GetClanWar();
    const ConsumeGrade grade = rules->GetClanWarTierGrade(war->CurrentSeasonTier);
    // The current tier gives the mark and the first league name in the text, the next tier just
    // the second name.
    const ConsumeGrade nextGrade = rules->GetClanWarTierGrade(war->NextSeasonTier);
    // If there is no mark for the grade, the picture keeps the sprite it had.
    if (const auto mark = UI2::Marks::ClanLeague(grade))
        _tierImage->SetSprite(mark);
    SetTitle(Translate("UI.Mailbox.ClanWar"));
    SetBody(Translate("UI.Mailbox.ClanWar.Desc", Social::ClanLocale::GetLeagueLocale(grade),
                      Translate("UI.Result.Rank", war->Rank),
                      Social::ClanLocale::GetLeagueLocale(nextGrade)));
    ShowReward(war->Reward.get());
}

void GroupLeagueRewardElement::ShowBody(const Lobby::IMailData& body) {
    const auto* round = dynamic_cast<const Lobby::GroupLeagueRewardModel*>(&body);
    if (round == nullptr)
        return;
    const std::string league = Lobby::GroupLeagueHelper::GetLeagueName(round->Tier);
    // Rank 0 means a reward without a placing and selects the basic texts. With rank 3 the title
    // key becomes UI.Mailbox.Club.RankingRewards.Title, and the message gets the league and the 3.
    const std::string keys =
        round->Rank != 0 ? "UI.Mailbox.Club.RankingRewards" : "UI.Mailbox.Club.BasicRewards";
    SetTitle(Translate(keys + ".Title", league));
    SetBody(Translate(keys + ".Message", league, round->Rank));
    if (const auto mark = UI2::Marks::GroupLeague(round->Tier))
        _tierImage->SetSprite(mark);
    // Has to come before ShowReward, because AddCube reads it while the list is being filled. Set
    // later, the cubes would carry the tier of the mail shown before, or 0.
    _groupLeagueTier = round->Tier;
    ShowReward(round->Reward.get());
}

}
