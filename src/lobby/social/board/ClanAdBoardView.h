#pragma once

#include "lobby/social/board/ClanAdElement.h"
#include "ui/loading/BusyPanel.h"
#include "ui/widgets/TemplateRows.h"

namespace Engine {
class ScrollArea;
}

namespace Social {

// The advertisements page by page, on the Social tab and in the popup. It fetches its pages itself. Its
// template is "ui2/clan:ClanAdBoard".
class ClanAdBoardView final : public Engine::Component {
public:
    void Load(int pageIndex); // from 0
    void Refresh() { Load(_currentPageIndex); }

private:
    DESCRIBED_FIELDS(ClanAdBoardView)

    void OnPage(int pageIndex, const Lobby::GetPageResponseModel& reply);
    void ShowPage();
    void Turn(int pages) { Load(_currentPageIndex + pages); }
    void OpenDetail(int64_t oidAd);
    void Write();

    Engine::Ref<Engine::ScrollArea> _list;
    Engine::Ref<ClanAdElement> _element;
    Engine::Ref<Engine::SceneObject> _emptyNote;
    Engine::Ref<Engine::Text> _pageNumberText;
    Engine::Ref<Engine::SceneObject> _leftButton;
    Engine::Ref<Engine::SceneObject> _rightButton;
    Engine::Ref<Engine::SceneObject> _writeButton; // may be absent
    std::string _deletedTitle;                     // a key; without it, the service's title stays

    UI2::TemplateRows<ClanAdElement> _elements;
    std::vector<ClanAdElement::Data> _items;
    int _currentPageIndex = 0;
    int _totalPageNumber = 0;
    UI2::BusyPanel _busy;
};

}
