/*
 * Steps to the next card order at a tap and tells the listeners. The order is held in the settings
 * store alone, not in the button, so lists can read it through the static getter without knowing a
 * button. A tap stores the order and changes the label before the signal goes out, so a listener
 * that reads the store already finds the new order.
 */
#include "lobby/deck/list/SortingButton.h"

#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "lobby/deck/list/SortType.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::Deck::View::SortingButton, (), (_buttonText), ())

namespace UI2::Lobby::Deck::View {

using namespace Engine;
using enum SortType::Type;

constexpr auto sortTypeKey = "DeckSotType";

void SortingButton::Started() {
    Get<Button>()->Clicked.Add({this, &SortingButton::OnChangeSortType});
    OnSetButtonText(CurrentSlotType());
}

SortType::Type SortingButton::CurrentSlotType() {
    return SettingsStore::Shared().Get(sortTypeKey, Arena);
}

void SortingButton::SetCurrentSlotType(SortType::Type type) {
    SettingsStore::Shared().Set(sortTypeKey, type);
    SettingsStore::Shared().Save();
}

std::string SortingButton::GetSrotTypeText(SortType::Type type) {
    switch (type) {
    case Arena:
        return Translate("UI.Deck.Sorting.CardArena.Name");
    case Grade:
        return Translate("UI.Deck.Sorting.CardGrade.Name");
    case Level:
        return Translate("UI.Deck.Sorting.CardLevel.Name");
    case Mana:
        return Translate("UI.Deck.Sorting.Mp.Name");
    // Reached by a stored number that names no order; the label is then blank until the next tap.
    default:
        return "";
    }
}

void SortingButton::OnSetButtonText(SortType::Type type) {
    SetLabel(_buttonText, GetSrotTypeText(type));
}

void SortingButton::OnChangeSortType() {
    const SortType::Type last = CurrentSlotType();
    // Level, 2, leads to 3, Mana, and Mana back to Arena. The comparison is >= so that a stored
    // number beyond the last order also returns to Arena.
    const SortType::Type next = last >= Mana ? Arena : SortType::Type(static_cast<int>(last) + 1);
    SetCurrentSlotType(next);
    OnSetButtonText(next);
    onChangeSortType(next);
}

}
