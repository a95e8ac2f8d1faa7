/*
 * Fills a fixed grid with cards made from a template, which is itself hidden at the start. Places
 * come from a running index, so the cards follow the order in which Fill visits the monsters.
 */
#include "lobby/deck/list/MonsterList.h"

#include "collection/cards/Element.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::Deck::View::MonsterList, (), (_monster, _startX, _startY, _sizeW, _sizeH), ())

namespace UI2::Lobby::Deck::View {

void MonsterList::Started() {
    Show(_monster, false);
}

void MonsterList::OnSetList(const std::vector<std::shared_ptr<MonsterModel>>& monsters) {
    constexpr int columns = 5;
    int index = 0;
    _monsters.Fill(_monster, monsters, [&](Element& card, const auto& monster) {
        // Index 7 is column 2 of row 1, which with the default sizes gives x = 73 + 2 * 136 = 345
        // and y = 110 - 188 = -78.
        const glm::vec2 cell(index % columns, index / columns);
        card.Owner().Transform.SetLocalPosition({_startX + _sizeW * cell.x, _startY + _sizeH * cell.y, 0});
        card.OnSetData(monster->Id);
        ++index;
    });
}

}
