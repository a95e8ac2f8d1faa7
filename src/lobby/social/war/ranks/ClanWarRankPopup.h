/*
 * Declares the ranking popup, which keeps the season it was opened for and the tier of the last
 * ranking it listed.
 */
#pragma once

#include "foundation/events/EventComponent.h"
#include "ui/popups/PagePopup.h"
#include "ui/popups/SinglePopup.h"

namespace Engine {
class Picture;
class Text;
}

namespace Events {
struct OnClanWarPointRankParam;
}

namespace Social {

class ClanWarBattleRankList;

// The ranking of the clan's group, in this season or the one before.
class ClanWarRankPopup final : public Events::WithEvents<UI2::SinglePopup<ClanWarRankPopup, UI2::PagePopup>> {
public:
    static constexpr auto AssetPath = "ui2/clan:ClanWarRankPopup";

    const Events::EventHandlers& GetEventHandlers() const override;
    void OnShow(bool isPrevSeason);

private:
    DESCRIBED_FIELDS(ClanWarRankPopup)

    void OnClanWarPointRank(const Events::OnClanWarPointRankParam& ranking);
    void OpenRewards();

    Engine::Ref<Engine::Text> _title, _gradeText;
    Engine::Ref<Engine::Picture> _gradeMark;
    Engine::Ref<ClanWarBattleRankList> _list;

    // Set before the request goes out, since the handler compares each answer with it.
    bool _isPrevSeason = false;
    // Stays 0 until a ranking has been listed; OpenRewards reads it.
    int _tier = 0;
};

}
