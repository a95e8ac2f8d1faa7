/*
 * Declares the card page for monsters. HasRecord tells whether a monster has a tooltip record,
 * Fill writes the whole page from it, and OnResetInfo rewrites the numbers for the monster last
 * filled.
 */
#pragma once

#include "collection/tooltips/CardPage.h"

namespace UI2 {

class MonsterTooltipBasicInfo;
class MonsterTooltipDetailBasicInfo;
class MonsterTooltipDetailInfo;
class MonsterTooltipMajorInfoParam;
class Tip;
class TooltipVideo;

// What a tooltip tells of a monster.
class MonsterPage final : public CardPage {
public:
    void OnResetInfo(int level) override;

protected:
    bool HasRecord(int cardId) const override;
    // Needs a card for which HasRecord is true, since the record is used without another test.
    void Fill(int cardId, int level, bool showsNextLevel) override;

private:
    DESCRIBED_FIELDS(MonsterPage)

    Engine::Ref<MonsterTooltipBasicInfo> _monsterTooltipBasicInfo;
    Engine::Ref<MonsterTooltipMajorInfoParam> _monsterTooltipMajorInfoContainer;
    Engine::Ref<MonsterTooltipDetailBasicInfo> _monsterTooltipDetailBasicInfo;
    Engine::Ref<MonsterTooltipDetailInfo> _slingActionInfo;
    Engine::Ref<MonsterTooltipDetailInfo> _comboActionInfo;
    Engine::Ref<TooltipVideo> _slingVideo;
    Engine::Ref<TooltipVideo> _comboVideo;
    Engine::Ref<Engine::Text> _slingName;
    Engine::Ref<Engine::Text> _comboName;
    Engine::Ref<Tip> _slingTip;
    Engine::Ref<Tip> _comboTip;

    // Set by Fill and 0 until then; OnResetInfo gets no id and relies on it.
    int _monsterId = 0;
};

}
