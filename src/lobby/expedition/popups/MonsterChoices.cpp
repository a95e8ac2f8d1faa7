/*
 * Shows one choosable monster, the current choice for a grade and the title of a grade.
 * CurrentSlotsView passes its nested data on to an ExpeditionMonsterElement, so a chosen monster
 * is drawn by the same code as one on offer.
 */
#include "lobby/expedition/popups/MonsterChoices.h"

#include "collection/cards/ElementGauge.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "ui/Widgets.h"
#include "ui/widgets/IndexedComponent.h"

DESCRIBE_COMPONENT(UI2::Lobby::Expedition::ExpeditionMonsterElement, (),
                   (_monsterIcon, _randomIcon, _grades, _elementGauge), (Click))
DESCRIBE_COMPONENT(UI2::Lobby::Expedition::CurrentSlotsView, (), (_title, _element, _grades), ())
DESCRIBE_COMPONENT(UI2::Lobby::Expedition::GradeTitleView, (), (_grades, _title), ())

namespace UI2::Lobby::Expedition {

void ExpeditionMonsterElement::SetData(const Data& data) {
    Show(_monsterIcon, !data.IsRandom);
    Show(_randomIcon, data.IsRandom);
    _monsterIcon->SetSprite(data.Icon);
    SetIndexOfAll(_grades, int(data.Grade));
    Show(_elementGauge, data.MonsterId != 0);
    // Id 0 has no monster behind it, so the gauge is hidden and not fed. This goes by the id
    // alone; IsRandom decides only between the two icons.
    if (data.MonsterId != 0)
        _elementGauge->OnSetData(data.MonsterId, data.MonsterCount, data.MonsterLevel, false);
}

void CurrentSlotsView::SetData(const Data& data) {
    SetLabel(_title, data.Title);
    SetIndexOfAll(_grades, int(data.Grade));
    _element->SetData(data.ElementData);
}

void GradeTitleView::SetData(const Data& data) {
    SetIndexOfAll(_grades, int(data.Grade));
    SetLabel(_title, data.Title);
}

}
