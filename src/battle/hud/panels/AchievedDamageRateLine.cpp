/*
 * Places a mark on the bar for each elixir rate in the reward table and lights its picture once
 * the enemy summoner's hit points have fallen that far. Started fills two lists in step, pictures
 * and rates, and the hit point event walks them by a common index. In matches other than the two
 * Elo types the whole object removes itself.
 */
#include "battle/hud/panels/AchievedDamageRateLine.h"

#include "battle/core/world/Tables.h"
#include "battle/hud/screen/Viewer.h"
#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/Clone.h"
#include "engine/ui/Picture.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "staticdata/records/lobby/MatchRewardFixedInfo.h"

DESCRIBE_COMPONENT(Hud::AchievedDamageRateLine, (), (_line), ())

namespace Hud {

using namespace Engine;
using namespace Events;
using namespace Common::Types;
using Battle::Tables;

const EventHandlers& AchievedDamageRateLine::GetEventHandlers() const {
    static const EventHandlers handlers = {
        Handler<&AchievedDamageRateLine::OnChangeEnemySummonerHp>(
            EventAttributeType::OnChangeEnemySummonerHp),
    };
    return handlers;
}

void AchievedDamageRateLine::Started() {
    if (Viewer::MatchType() != ArenaMatchType::ELO && Viewer::MatchType() != ArenaMatchType::ELOWithAi)
        return SceneObject::Destroy(&Owner());
    for (const auto& rate : Tables().MatchRewardFixedInfo()->DropElixirRate) {
        const Ref<SceneObject> mark = Clone(_line, &Owner());
        // A rate of 30 on a bar 200 wide puts the mark at x = 60; the height stays as authored.
        mark->Transform.SetAnchoredPosition({Owner().Transform.Size().x * ShareOf(rate.RemainHpPercent, 100),
                                             mark->Transform.AnchoredPosition().y});
        mark->SetShown(true);
        _elixirRates.push_back(rate.RemainHpPercent);
        _elixirs.push_back(mark->Find("Elixir")->Get<Picture>());
    }
}

void AchievedDamageRateLine::OnChangeEnemySummonerHp(const OnChangeSummonerHpParam& hp) {
    if (hp.Max <= 0)
        return;
    // Widened before multiplying, so that large hit points cannot overflow. The division drops the
    // fraction: 305 of 1000 gives 30, which lights a mark at 30. Marks stay lit if the summoner
    // heals.
    const int64_t percent = int64_t{hp.Current} * 100 / hp.Max;
    for (size_t index = 0; index < _elixirs.size(); ++index)
        if (_elixirRates[index] >= percent)
            Show(_elixirs[index], true);
}

}
