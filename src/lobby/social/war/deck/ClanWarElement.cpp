/*
 * Shows a war card through the ordinary card element by translating its record into an
 * ElementModel, then sets the war's own parts: gauge, upgrade mark and the look of a card not yet
 * bought.
 */
#include "lobby/social/war/deck/ClanWarElement.h"

#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"
#include "lobby/social/war/deck/ClanWarElementGauge.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::ClanWarElement, (UI2::Lobby::Deck::View::Element),
                   (_pointGauge, _upgradeMark, _notBoughtObj, _notBoughtColor), ())

namespace Social {

using UI2::Lobby::Deck::ElementModel;
using UI2::Lobby::Deck::ElementType;

namespace {

ElementModel EntryOf(const ClanWarCardData& card) {
    ElementModel entry;
    entry.Id = card.Id;
    entry.Type = card.IsEmpty ? ElementType::Empty_Skill : card.ElementType;
    // An unbought card enters with level 0 and count 0, even if its record says level 3.
    entry.Level = card.IsBought ? card.Level : 0;
    entry.Count = card.IsBought ? 1 : 0;
    entry.IsUsable = card.IsUsable;
    entry.MinimumArena = card.MinimumArena;
    entry.Grade = card.Grade;
    entry.UseingCost = card.UsingCost;
    return entry;
}

}

void ClanWarElement::OnSetData(const Data& data) {
    _data = data;
    ShowEntry(EntryOf(data), !data.IsBought);
    // An empty card has no more to show than its entry.
    if (data.IsEmpty)
        return;
    _pointGauge->SetMine(data.GaugeData);
    // Has to follow SetMine, which shows the gauge each time and would undo the hiding.
    UI2::Show(_pointGauge, data.CanUse || !data.IsBought);
    UI2::Show(_upgradeMark, data.CanUpgrade);
    UI2::Show(_notBoughtObj, !data.IsBought);
    OnSetManaInfo(data.UseMana() && data.CanUse && data.IsBought);
    if (!data.IsBought)
        OnSetGradeOutLine(data.IsUsable ? _notBoughtColor : MissingColour);
}

}
