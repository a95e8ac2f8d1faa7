#pragma once

#include "lobby/eloroad/rewards/EloAchievementPopup.h"
#include "ui/widgets/TemplateRows.h"

namespace Engine {
class ScrollArea;
}

namespace Lobby {

class LeagueNotice;
class LevelInfoElement;
class MysticOrbInfo;

// The page that lists every league and tier, the highest on top, and scrolls to that of a rating.
class MysticOrbInfoPopup final : public EloAchievementContent {
public:
    void OnShow(int arenaPoint) override;
    void ResetView();
    // From the top of the list to the row that a rating lies in.
    float GetYPos(int elo) const;

private:
    DESCRIBED_FIELDS(MysticOrbInfoPopup)

    void AddRows();
    void ResetScrollViewContainerSize();

    Engine::Ref<LevelInfoElement> _element; // the template
    Engine::Ref<Engine::ScrollArea> _scrollView;
    Engine::Ref<MysticOrbInfo> _mysticOrbInfo;
    Engine::Ref<LeagueNotice> _leagueNotice;

    UI2::TemplateRows<LevelInfoElement> _elements;
    int _arenaPoint = 0;
    bool isInitialize = false;
};

}
