#include "ui/widgets/TabRow.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Toggle.h"
#include "ui/Widgets.h"
#include "ui/widgets/ChosenTab.h"

DESCRIBE_COMPONENT(UI2::TabRow, (), (_tabs), ())

namespace UI2 {

void TabRow::Created() {
    for (const auto& tab : _tabs)
        tab->Changed.Add({this, &TabRow::OnChange});
}

void TabRow::Choose(int index) {
    const auto tab = _tabs.at(static_cast<size_t>(index));
    if (tab->IsOn())
        OnChange(true);
    else
        tab->SetOn(true);
}

void TabRow::ShowTab(int index, bool shown) {
    Show(_tabs.at(static_cast<size_t>(index)), shown);
}

void TabRow::OnChange(bool isOn) {
    if (isOn)
        Chosen(MarkChosenTab(_tabs));
}

}
