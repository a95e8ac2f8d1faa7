/*
 * Fills in the head of a clan's page from what its owner hands over. The setters do not depend on
 * one another and may come in any order.
 */
#include "lobby/social/widgets/TopClanInfoView.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::TopClanInfoView, (), (_button, _clanName, _memberCount, _badgeIcon, _defaultBadge),
                   ())

namespace Social {

void TopClanInfoView::SetOnClick(Engine::Action<> action) {
    // A page may be filled again for another clan: without this, a click would run the earlier
    // actions too.
    _button->Clicked.Clear();
    _button->Clicked.Add(std::move(action));
}

void TopClanInfoView::SetClanName(std::string name) {
    UI2::SetLabel(_clanName, std::move(name));
}

void TopClanInfoView::SetMemberCount(int current, int max) {
    // 12 and 50 show as "12/50".
    UI2::SetLabel(_memberCount, Foundation::FormatText("{0}/{1}", current, max));
}

void TopClanInfoView::SetBadgeIcon(LoadAllSprite::Sprite sprite) {
    // An empty sprite is replaced, so that no earlier clan's emblem stays.
    _badgeIcon->SetSprite(sprite ? std::move(sprite) : _defaultBadge);
}

}
