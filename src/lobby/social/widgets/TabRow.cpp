/*
 * Turns the changes of a row of toggles into a call of Chosen with the tab's index, after the
 * chosen tab has been marked. A toggle that goes off is passed over.
 */
#include "lobby/social/widgets/TabRow.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Toggle.h"
#include "ui/Widgets.h"
#include "ui/widgets/ChosenTab.h"

DESCRIBE_COMPONENT(Social::TabRow, (), (_tabs), ())

namespace Social {

using namespace Engine;

void TabRow::Created() {
    for (int count = 0; const Ref<Toggle>& tab : _tabs)
        tab->Changed.Add({this, [this, index = count++](bool on) {
                              if (on)
                                  OnTurnedOn(index);
                          }});
}

void TabRow::Choose(int index) {
    // An index outside the row throws.
    const Ref<Toggle> tab = _tabs.at(static_cast<size_t>(index));
    // A tab that is on already is announced from here; for any other, the handler bound in Created
    // does it.
    if (tab->IsOn())
        OnTurnedOn(index);
    else
        tab->SetOn(true);
}

void TabRow::ShowTab(int index, bool shown) {
    UI2::Show(_tabs.at(static_cast<size_t>(index)), shown);
}

void TabRow::OnTurnedOn(int index) {
    UI2::MarkChosenTab(_tabs);
    Chosen(index);
}

}
