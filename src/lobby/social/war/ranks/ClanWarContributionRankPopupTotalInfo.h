/*
 * Holds the totals that the views of member rankings fill in. Each public method picks one Total
 * and hands it to ShowShare or ShowNumber, so a view decides by its calls which totals are seen;
 * nothing here hides one again.
 */
#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class Picture;
class Text;
}

namespace Social {

// A row of totals above a ranking of members. Each is hidden until it is given, and may be absent.
class ClanWarContributionRankPopupTotalInfo final : public Engine::Component {
public:
    struct Total {
        Engine::Ref<Engine::SceneObject> Group;
        Engine::Ref<Engine::Text> Count;
        // Used by ShowShare alone; ShowNumber leaves it untouched.
        Engine::Ref<Engine::Picture> Gauge;
    };

    void OnShowApplyMemberInfo(int current, int max) { ShowShare(_applyMember, current, max); }
    void OnShowBattleMemberInfo(int current, int max) { ShowShare(_battleMember, current, max); }
    void OnShowTotalDackPoint(int total) { ShowNumber(_totalDeckPoint, total); }
    // The number written into _playCount is that of the wins, not of the battles played.
    void OnShowWinCount(int wins) { ShowNumber(_playCount, wins); }
    void OnShowCombatPoint(int points) { ShowNumber(_combatPoint, points); }

private:
    DESCRIBED_FIELDS(ClanWarContributionRankPopupTotalInfo)

    static void ShowShare(const Total& total, int current, int max);
    static void ShowNumber(const Total& total, int number);

    Total _applyMember, _battleMember, _totalDeckPoint, _playCount, _combatPoint;
};

}
