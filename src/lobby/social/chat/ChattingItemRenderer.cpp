/*
 * Fits one cell of the recycled chat list to whichever row it is given. ScrollCellContent picks
 * the element for the row's type, swaps it with the one shown before, fills it and takes over its
 * height. The element in use is remembered, so that the next row knows what to hide and ResetTime
 * knows whose time to renew.
 */
#include "lobby/social/chat/ChattingItemRenderer.h"

#include "engine/reflect/Describe.h"
#include "lobby/social/chat/elements/AbstractChatElement.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::ChattingItemRenderer, (),
                   (_myMessage, _otherMessage, _system, _battle, _clanWarBattle, _result, _clanWarResult,
                    _myEmoticon, _otherEmoticon, _shareDeck),
                   ())

namespace Social {

void ChattingItemRenderer::ScrollCellContent(const ChatInfo& info) {
    const Element element = ElementFor(info);
    // Nothing is hidden when the kind stays the same, so a cell reused for a similar row keeps its
    // element.
    if (element != _current)
        UI2::Show(std::exchange(_current, element), false);
    element->Owner().SetShown(true);
    element->OnSetData(info);
    // Read after OnSetData, since the new content may have changed the element's height.
    Owner().Transform.SetHeight(element->Owner().Transform.Size().y);
}

void ChattingItemRenderer::ResetTime() {
    // A cell that has not been given a row yet has no element.
    if (_current)
        _current->ResetTime();
}

ChattingItemRenderer::Element ChattingItemRenderer::ElementFor(const ChatInfo& info) const {
    using enum ChatInfo::ChatMessageType;
    constexpr auto warGame = Common::Types::FriendlyMatchGameType::ClanWar;
    switch (info.Type) {
    case NomalMy:
        return _myMessage;
    case NomalYou:
        return _otherMessage;
    case Battle:
        return info.Battle.GameType == warGame ? _clanWarBattle : _battle;
    case BattleResult:
        // A BattleResult row must carry its MatchResult, as it is read here without a test.
        return info.MatchResult->GameType == warGame ? _clanWarResult : _result;
    case EmoticonMy:
        return _myEmoticon;
    case EmoticonYou:
        return _otherEmoticon;
    case ShareDeck:
        return _shareDeck;
    // Besides System, this takes NewLine and ClanWar, which have no element of their own.
    default:
        return _system;
    }
}

}
