/*
 * Builds the section of locked cards: a tile for each card under the list of its grade, a title
 * for each grade, and a drop-down that narrows the view to one grade. The numeric value of a grade
 * is the index into _lists, and the drop-down's options follow the same order after a first option
 * for all. OnSetData is meant to run once, since it adds tiles and a drop-down handler without
 * removing earlier ones.
 */
#include "lobby/social/war/cards/ClanWarCardInfoPopupElementLock.h"

#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/Text.h"
#include "lobby/social/war/cards/ClanWarCardTile.h"
#include "lobby/social/war/cards/ClanWarTooltip.h"
#include "lobby/social/war/deck/ClanWarCardPool.h"
#include "ui/GradeInfo.h"
#include "ui/Widgets.h"

#include <algorithm>

DESCRIBE_COMPONENT(Social::ClanWarCardInfoPopupElementLock, (), (_dropdown, _element, _lists), ())

namespace Social {

using UI2::Translate;

void ClanWarCardInfoPopupElementLock::OnSetData(std::vector<int> cardIds) {
    std::ranges::sort(cardIds);
    std::vector<bool> hasCards(_lists.size());
    for (const int id : cardIds) {
        const ClanWarCardData card = ClanWarCardPool::CreateData(id);
        const auto grade = static_cast<size_t>(card.Grade);
        // A hidden card gets no tile and does not mark its grade, so a grade with nothing but
        // hidden cards is treated as empty.
        if (card.IsHide)
            continue;
        // The checked access throws for a grade that has no list, before the unchecked index below
        // is used.
        hasCards.at(grade) = true;
        _element->CopyInto(_lists[grade]->Child("Cards"), id, false)->OnClick = [](int cardId) {
            ClanWarTooltip::ShowAtLevel(cardId, ClanWarTooltip::OwnLevel);
        };
    }

    std::vector options{Translate("UI.ClanWar.ClanCard.Filter.All")};
    // Empty grades keep their title, with a note added, and only their card area is hidden. The
    // option pushed first in each pass also supplies the grade's name for the title.
    for (size_t grade = 0; grade < _lists.size(); ++grade) {
        options.push_back(UI2::GradeInfo::GetInfo(Common::Types::MonsterGrade(grade)).Name);
        std::string title = "<b>" + Translate("UI.Tooltip.Grade", options.back()) + "</b>";
        if (!hasCards[grade])
            title += " " + Translate("UI.ClanWar.ClanCard.LockList.AllUnlock");
        UI2::SetLabel(_lists[grade]->Child("Title")->Get<Engine::Text>(), std::move(title));
        UI2::Show(_lists[grade]->Child("Cards"), hasCards[grade]);
    }
    _dropdown->SetOptions(std::move(options));
    _dropdown->Changed.Add({this, &ClanWarCardInfoPopupElementLock::Filter});
}

// Option 0 is for all, so positions count from 1: option 2 leaves only _lists[1] shown.
void ClanWarCardInfoPopupElementLock::Filter(int option) {
    for (int position = 1; const auto& list : _lists)
        list->SetShown(position++ == option || option == 0);
}

}
