/*
 * Turns clicks on two arrows into a page index and tells the listeners of it; the title changes
 * only when OnSelectPage is called.
 */
#include "ui/widgets/Paging.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Paging, (), (_prev, _next, _title), ())

namespace UI2 {

void Paging::Started() {
    _prev->Clicked.Add({this, [this] { OnChange(false); }});
    _next->Clicked.Add({this, [this] { OnChange(true); }});
}

void Paging::OnSelectPage(int index) {
    if (index < 0 || index >= std::ssize(_pageTitles))
        return;
    _selectIndex = index;
    SetLabel(_title, _pageTitles[index]);
}

void Paging::OnChange(bool next) {
    const int count = int(_pageTitles.size());
    if (count == 0)
        return;
    // Going back adds count - 1, which keeps the sum from falling below 0: of 4 pages, page 0
    // leads to (0 + 3) % 4 = 3.
    _selectIndex = (_selectIndex + (next ? 1 : count - 1)) % count;
    OnChangeIndex(_selectIndex, true);
}

}
