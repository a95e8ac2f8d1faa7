#pragma once

#include "lobby/deck/list/CardList.h"

namespace Social {

struct ClanWarDeckData;

// The pool of war cards and, below it, a row that names the next deck level with new ones.
class ClanWarElementContainerList final : public UI2::Lobby::Deck::View::CardList {
public:
    // Cards that stay keep their objects, and glide to their new places.
    void SetData(const ClanWarDeckData& data);

protected:
    bool IsInDeck(int cardId) const override;

private:
    DESCRIBED_FIELDS(ClanWarElementContainerList)

    void OnSetCardCount(Type type, int total);

    Engine::Ref<Engine::SceneObject> _detailInfoElementRt;
    Engine::Ref<Engine::Text> _detailInfoElementDeckLevelText;
};

}
