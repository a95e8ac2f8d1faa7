#pragma once

#include "collection/tooltips/CardTooltip.h"
#include "ui/popups/SinglePopup.h"

namespace UI2 {

class SummonerSkillLock;
class SummonerTooltipBasicInfo;

// The popup that describes a summoner and, below, its skill. The player's own summoner has the player's
// level; the skill has that of the player's card of it, in either view.
class SummonerTooltip final : public SinglePopup<SummonerTooltip, CardTooltip> {
public:
    static constexpr auto AssetPath = "ui2/common:SummonerTooltip";

    void OnShow(int summonerId) override;
    void OnShowLevelInfo(int summonerId, int level) override;

private:
    DESCRIBED_FIELDS(SummonerTooltip)

    // `skillLevel` counts when the player has no card of the skill.
    bool OnSetToolTip(int summonerId, int summonerLevel, int skillLevel, bool isOwnView);

    Engine::Ref<SummonerSkillLock> _lock;
    Engine::Ref<SummonerTooltipBasicInfo> _summonerTooltipBasicInfo;
};

}
