/*
 * Draws one cell and passes its click on; what is locked or chosen is decided by the caller.
 */
#include "lobby/social/sharing/ClanChatEmoticonElement.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::ClanChatEmoticonElement, (), (_emoticon, _button, _lock, _chosen), ())

namespace Social {

void ClanChatEmoticonElement::Set(LoadAllSprite::Sprite sprite, Engine::Action<> onClick) {
    // Compared with null before the move below, after which the parameter's value cannot be relied
    // on.
    UI2::Show(_emoticon, sprite != nullptr);
    _emoticon->SetSprite(std::move(sprite));
    // A cell that is set again would otherwise run its old action too.
    _button->Clicked.Clear();
    _button->Clicked.Add(std::move(onClick));
}

void ClanChatEmoticonElement::SetLocked(bool isLocked) {
    _lock->SetShown(isLocked);
    LoadAllSprite::Instance().SetGrayAtlas(_emoticon, isLocked);
}

void ClanChatEmoticonElement::SetChosen(bool isChosen) {
    _chosen->SetShown(isChosen);
}

}
