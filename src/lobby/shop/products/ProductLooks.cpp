/*
 * Switches a product card between looks that were authored beforehand: a layout index goes to a
 * whole set of components, and a grade picks one of six grounds.
 */
#include "lobby/shop/products/ProductLooks.h"

#include "engine/reflect/Describe.h"
#include "ui/Widgets.h"
#include "ui/widgets/IndexedComponent.h"

DESCRIBE_COMPONENT(UI2::Lobby::Shop::View::ShopProduct::ProductLayout, (), (_components), ())
DESCRIBE_COMPONENT(UI2::Lobby::Shop::View::ShopProduct::PanelGrade, (),
                   (_unknown, _common, _rare, _epic, _legendary, _special), ())

namespace UI2::Lobby::Shop::View::ShopProduct {

void ProductLayout::SetLayout(int index) {
    SetIndexOfAll(_components, index);
}

// Every ground is set on each call, so a card that changes grade also drops its former ground. A
// value outside these six would hide them all.
void PanelGrade::SetGrade(ShopListGrade grade) {
    Show(_unknown, grade == ShopListGrade::Unknown);
    Show(_common, grade == ShopListGrade::Common);
    Show(_rare, grade == ShopListGrade::Rare);
    Show(_epic, grade == ShopListGrade::Epic);
    Show(_legendary, grade == ShopListGrade::Legendary);
    Show(_special, grade == ShopListGrade::Special);
}

}
