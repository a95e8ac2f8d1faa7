#include "lobby/social/spare/SocialTopTab.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "ui/Widgets.h"
#include "ui/buttons/UIButton.h"

#include <array>

DESCRIBE_COMPONENT(Social::SocialTab, (), (_on, _text), ())
DESCRIBE_COMPONENT(Social::SocialTopTab, (), (), ())

namespace Social {

using namespace Engine;

void SocialTab::Created() {
    SetSelected(false);
    Get<Button>()->Clicked.Add({this, [this] {
                                    SetSelected(true);
                                    onSelect();
                                }});
}

void SocialTab::SetName(TabName name) {
    constexpr std::array keys = {"Search", "Create", "Chatting"};
    _text->SetText(UI2::Translate(keys.at(static_cast<size_t>(name))));
}

void SocialTab::SetSelected(bool selected) {
    using Look = UI2::UIButton;
    _on->SetShown(selected);
    _text->SetColour(Look::GetUIButtonColor(selected ? Look::ColorType::Blue : Look::ColorType::Gray,
                                            Look::ColorOption::Social));
}

void SocialTopTab::Created() {
    _tabs = Owner().GetAllFromChildren<SocialTab>();
    for (int index = 0; const Ref<SocialTab>& tab : _tabs)
        tab->onSelect.Add({this, [this, position = index++] { ChangeFocus(position); }});
}

void SocialTopTab::SetStyle(TabStyle style) {
    ChangeFocus(-1);
    if (style == TabStyle::NotClan)
        _active = {TabName::Search, TabName::Create};
    else if (style == TabStyle::Clan)
        _active = {TabName::Chat, TabName::Search};
    for (size_t i = 0; i < std::min(_active.size(), _tabs.size()); ++i)
        _tabs[i]->SetName(_active[i]);
    StartRoutine(StartInit());
}

Routine SocialTopTab::StartInit() {
    co_yield Seconds(0.2f);
    ChangeFocus(0);
}

void SocialTopTab::ChangeFocus(int index) {
    if (index == _focus)
        return;
    if (_focus != -1)
        _tabs.at(static_cast<size_t>(_focus))->SetSelected(false);
    _focus = index;
    if (index == -1)
        return;
    _tabs.at(static_cast<size_t>(index))->SetSelected(true);
    onSelect();
}

TabName SocialTopTab::Focus() const {
    return _focus >= 0 && _focus < std::ssize(_active) ? _active[static_cast<size_t>(_focus)]
                                                       : TabName::UnKnown;
}

}
