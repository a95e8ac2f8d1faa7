/*
 * Keeps a shown experience and level apart from the player's own in MyInfo, so that a gain can be
 * counted up step by step. OnSetOrgData copies both from the player, OnSetChangeValue moves them
 * towards the player's, and Redraw draws what is kept here. OnSetCloneData copies them without
 * drawing.
 */
#include "lobby/shell/topbar/TopInfoExpElement.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "lobby/shell/topbar/AccountLevel.h"
#include "lobby/shell/topbar/PlayerLevelUp.h"
#include "online/player/MyInfo.h"
#include "online/requests/Belongings.h"
#include "online/service/models/AccountModels.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::TopInfoExpElement, (::Lobby::NumericPlayerInfoElement),
                   (_progressBar, _levelField), ())

namespace UI2::Lobby {

using ::Lobby::MyInfo;

void TopInfoExpElement::OnSetChangeValue(int delta) {
    const auto numbers = MyInfo::Instance()->NumericPlayerInfo();
    // Never runs past the player: from 90, a gain of 30 stops at 110 if that is all the player
    // has.
    _currentExp = std::min(::Lobby::Belongings::Sum(_currentExp, delta), numbers->Exp);
    // The popup waits until the shown experience reaches the next level's threshold: if that is
    // 100, a step to 90 opens nothing and a step to 100 does. The level then jumps to the
    // player's, so two levels gained at once open one popup.
    if (_level != numbers->Level && _currentExp >= AccountLevel::ExpOf(_level + 1).value_or(0)) {
        _level = numbers->Level;
        PlayerLevelUp::Instance()->OnShow(_level);
    }
    Redraw();
}

void TopInfoExpElement::OnSetCloneData(const TopInfoExpElement& origin) {
    _currentExp = origin._currentExp;
    _level = origin._level;
}

void TopInfoExpElement::OnSetOrgData() {
    const auto numbers = MyInfo::Instance()->NumericPlayerInfo();
    _currentExp = numbers->Exp;
    _level = numbers->Level;
    Redraw();
}

void TopInfoExpElement::Redraw() {
    // Empty when no level follows; the text then says so and the bar is drawn full.
    const std::optional<int> need = AccountLevel::ExpOf(_level + 1);
    SetLabel(_levelField, Foundation::FormatText("LV.{0}", _level));
    SetLabel(CountField, need ? Foundation::FormatText("EXP {0}/{1}", _currentExp, *need)
                              : Translate("UI.AccountLevel.Max"));
    if (_progressBar)
        _progressBar->SetFillAmount(need ? ShareOf(_currentExp, *need) : 1);
}

}
