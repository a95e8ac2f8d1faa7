#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/Component.h"

namespace Engine {
class Button;
class Text;
}

namespace UI2 {

// A title between two arrows, which go round through the pages. Whoever hears of the new page shows it, and
// its title with OnSelectPage.
class Paging final : public Engine::Component {
public:
    Engine::Signal<int, bool> OnChangeIndex; // the page, and true

    void OnSetData(std::vector<std::string> titles) { _pageTitles = std::move(titles); }
    void OnSelectPage(int index);
    void OnChange(bool next);

protected:
    void Started() override;

private:
    DESCRIBED_FIELDS(Paging)

    Engine::Ref<Engine::Button> _prev;
    Engine::Ref<Engine::Button> _next;
    Engine::Ref<Engine::Text> _title;
    std::vector<std::string> _pageTitles;
    int _selectIndex = 0;
};

}
