#pragma once

#include "ui/popups/ClosablePopup.h"

namespace Engine {
class Text;
}

namespace UI2 {

class CardPage;

// The base of the popups that describe a card: a page about it at one level, and room for buttons below.
class TooltipPopup : public ClosablePopup {
public:
    void Close() override;

protected:
    Manners GetManners() const override;
    void Created() override;

    // False when there is nothing to tell of the card; the popup has closed then.
    bool ShowPage(int cardId, int level, bool showsNextLevel);
    void ShowLevel(int level);
    // Scrolls back to the top of the page, wherever its details have led.
    void ShowHead();
    // Without buttons the page takes their room.
    void MakeRoomForButtons(bool hasButtons);

    Engine::Ref<CardPage> _page;
    Engine::Ref<Engine::Text> _levelField;

private:
    DESCRIBED_FIELDS(TooltipPopup)

    Engine::Ref<Engine::SceneObject> _scrollRect;
    float _scrollHeight = 0; // as authored
};

}
