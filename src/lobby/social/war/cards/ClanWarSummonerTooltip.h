#pragma once

#include "lobby/social/war/cards/ClanWarTooltip.h"

namespace UI2 {
class SummonerSkillLock;
class SummonerTooltipBasicInfo;
}

namespace Social {

// Describes a summoner of the clan war and its skill. The summoner grows with the clan's points; the numbers
// of the skill are those of the player's own, whichever level is named.
class ClanWarSummonerTooltip final : public UI2::SinglePopup<ClanWarSummonerTooltip, ClanWarTooltip> {
public:
    static constexpr auto AssetPath = "ui2/clan:ClanWarSummonerTooltip";

    void Show(const ClanWarCardData& data, bool showDefault, bool showUseButton, int level) override;
    void OnShowLevelInfo(int summonerId, int level, bool showUseButton);

protected:
    void OnLevelUp() override;

private:
    DESCRIBED_FIELDS(ClanWarSummonerTooltip)

    void ShowSummoner();

    Engine::Ref<UI2::SummonerSkillLock> _lock;
    Engine::Ref<UI2::SummonerTooltipBasicInfo> _summonerTooltipBasicInfo;
};

}
