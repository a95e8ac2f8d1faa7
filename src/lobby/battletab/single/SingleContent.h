#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/Component.h"

#include <string>

namespace Engine {
class ScrollArea;
}
namespace UI2 {
class InfoMessage;
class Paging;
}

namespace UI2::Lobby::Battle {

// The base of what a tab of the single-player popup shows: stages in a list, page by page.
class SingleContent : public Engine::Component {
public:
    Engine::Signal<> OnRequestClosePopup;
    bool Usable = false;                           // a stage waits to be cleared
    Engine::Ref<Engine::SceneObject> FocusElement; // the row to point at

    virtual void OnInit() = 0; // when the popup opens
    virtual void OnShow() = 0; // when the tab is chosen
    // In the settings: when the player last looked, on a day on which the tab had its dot.
    virtual std::string BadgeTimeKey() const = 0;

protected:
    // Notes the first look of a day, for a player who is past their beginnings. False for any other.
    bool NoteFirstLookOfTheDay() const;
    // From the top, as far as the list allows.
    void ScrollToRow(int row);

    Engine::Ref<Paging> _paging;
    Engine::Ref<InfoMessage> _info;

private:
    DESCRIBED_FIELDS(SingleContent)

    Engine::Ref<Engine::ScrollArea> _scrollRect;
};

}
