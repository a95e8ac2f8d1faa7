/*
 * Declares the clan search page, whose searches all end in the same reply handler and share one
 * list, one loading sign and one text for an empty result.
 */
#pragma once

#include "engine/math/Colour.h"
#include "foundation/events/EventComponent.h"
#include "lobby/social/AbstractClanView.h"
#include "lobby/social/search/ClanDetailInfo.h"

#include <vector>

namespace Engine {
class Picture;
class RecyclingList;
class TextField;
}

namespace Events {
struct OnSearchClanParam;
}

namespace Social {

// The page that finds clans: all, those that suit the player, by name or tag, or by filters.
class ClanSearchView final : public Events::WithEvents<AbstractClanView> {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;
    void OnActive() override;
    void OnDeactive() override;

private:
    DESCRIBED_FIELDS(ClanSearchView)

    void Search();
    void SearchRecommended();
    void SearchTotal();
    void SearchDetail(const std::optional<ClanDetailInfo>& info);
    void OnClanSearch(const Events::OnSearchClanParam& found);
    void ClearList();
    // Takes what the request returned: whether it was sent.
    void AwaitList(bool isAsked);
    // Takes a place in _listButtons; one past the end closes them all.
    void MarkOpen(size_t list);
    void ShowClanDetailSearchPopup();
    void ShowClanAdBoardPopup();

    Engine::Ref<Engine::TextField> _keywordInputField;
    Engine::Ref<Engine::SceneObject> _recommendationClanBtn;
    Engine::Ref<Engine::SceneObject> _notFoundText;
    Engine::Ref<Engine::SceneObject> _loading;
    // The order has to match the places that the searches pass to MarkOpen.
    std::vector<Engine::Ref<Engine::Picture>> _listButtons; // all, recommended
    Engine::Colour _openColor, _closedColor;                // of these
    Engine::Ref<Engine::RecyclingList> _clanList;
    // None before the first one, and again after the popup was closed without a search.
    std::optional<ClanDetailInfo> _info; // of the last detailed search
};

}
