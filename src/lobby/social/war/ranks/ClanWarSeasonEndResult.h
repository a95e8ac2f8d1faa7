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
class ClanWarSeasonEndResultClanTrophy;
class ClanWarSeasonEndResultMyReward;

// How a season has ended, once for each. Until the ranking has come it cannot be seen, and keeps nothing from
// the player; if none comes, it is offered again. The news of the clan's league follows it.
class ClanWarSeasonEndResult final
    : public Events::WithEvents<UI2::SinglePopup<ClanWarSeasonEndResult, UI2::PagePopup>> {
public:
    static constexpr auto AssetPath = "ui2/clan:ClanWarSeasonEndResult";

    // If there is a result that this device has not shown.
    static void OfferOnce();

    const Events::EventHandlers& GetEventHandlers() const override;
    void OnShow();
    void Close() override;

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(ClanWarSeasonEndResult)

    static void NoteAsOffered();
    void OnClanWarPointRank(const Events::OnClanWarPointRankParam& ranking);
    void ShowResult(const Events::OnClanWarPointRankParam& ranking);

    Engine::Ref<ClanWarBattleRankList> _rankList;
    Engine::Ref<Engine::Text> _title;
    Engine::Ref<Engine::Picture> _mark;
    Engine::Ref<ClanWarSeasonEndResultClanTrophy> _clanTrophy;
    Engine::Ref<ClanWarSeasonEndResultMyReward> _myReward;

    int _currentTier = 0;
    bool _isShowSeaonEndResult = false;
};

}
