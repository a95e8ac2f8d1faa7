#pragma once

#include "lobby/deck/Cards.h"
#include "ui/widgets/TemplateRows.h"

namespace UI2::Lobby::Deck::View {

// A plain grid of monsters' cards, five to a row ("ui2/deck:MonsterList").
class MonsterList final : public Engine::Component {
public:
    void OnSetList(const std::vector<std::shared_ptr<MonsterModel>>& monsters);

protected:
    void Started() override;

private:
    DESCRIBED_FIELDS(MonsterList)

    Card _monster; // the template
    float _startX = 73;
    float _startY = 110;
    float _sizeW = 136;
    float _sizeH = -188;

    TemplateRows<Element> _monsters;
};

}
