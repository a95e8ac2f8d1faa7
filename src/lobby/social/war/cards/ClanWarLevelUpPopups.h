#pragma once

#include "collection/levelup/MonsterGainsPopup.h"
#include "collection/levelup/SkillGainsPopup.h"
#include "lobby/social/war/deck/ClanWarCardData.h"
#include "ui/popups/SinglePopup.h"

namespace Social {

class ClanWarElementGauge;

// Shows what the new level of a war card has brought, with the lines of the ordinary popup `Gains`.
template <class T, class Gains>
class ClanWarLevelUpPopup : public UI2::SinglePopup<T, Gains> {
public:
    // With the card as it is now, and the points that are left.
    void OnShow(const ClanWarCardData& data, int remainPoint);
    // Such a level earns no points, so there are none to be shown afterwards.
    // NOLINTNEXTLINE(bugprone-parent-virtual-call)
    void Close() override { UI2::ClosablePopup::Close(); }

protected:
    Engine::Ref<ClanWarElementGauge> _pointGauge;
};

class ClanWarMonsterLevelUpPopup final
    : public ClanWarLevelUpPopup<ClanWarMonsterLevelUpPopup, UI2::MonsterGainsPopup> {
public:
    static constexpr auto AssetPath = "ui2/clan:ClanWarMonsterLevelUpPopup";

private:
    DESCRIBED_FIELDS(ClanWarMonsterLevelUpPopup)
};

// Also for a summoner.
class ClanWarSkillLevelUpPopup final
    : public ClanWarLevelUpPopup<ClanWarSkillLevelUpPopup, UI2::SkillGainsPopup> {
public:
    static constexpr auto AssetPath = "ui2/clan:ClanWarSkillLevelUpPopup";

private:
    DESCRIBED_FIELDS(ClanWarSkillLevelUpPopup)
};

}
