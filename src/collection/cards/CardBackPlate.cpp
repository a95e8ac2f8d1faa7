/*
 * Fills a face-down card plate in one call to Init: it picks one of two roots, one picture under
 * each, the count label, and the glow and effect of the grade. Each call sets all of these again,
 * so a plate can be reused for another reward.
 */
#include "collection/cards/CardBackPlate.h"

#include "collection/cards/GradeGlow.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/util/FormatText.h"
#include "ui/Widgets.h"
#include "ui/widgets/Holders.h"

DESCRIBE_COMPONENT(UI2::CardBackPlate, (),
                   (_selectCardRoot, _fixedCardRoot, _selectCards, _fixedCards, _glows, _EffectRare,
                    _EffectEpic, _EffectLegendary, _count),
                   ())

namespace UI2 {

using namespace Engine;
using Common::Types::MonsterGrade;
using Foundation::FormatText;

namespace {

// An index outside the list hides every picture.
void ShowOnly(const std::vector<Ref<SceneObject>>& pictures, int index) {
    for (int i = 0; i < std::ssize(pictures); ++i)
        Show(pictures[i], i == index);
}

void Switch(Ref<ObjectHolder> effect, bool isOn) {
    if (effect)
        effect->SetActive(isOn);
}

}

void CardBackPlate::Init(int cardNumber, MonsterGrade grade, bool isFixed, int count) {
    Show(_selectCardRoot, !isFixed);
    Show(_fixedCardRoot, isFixed);
    SetLabel(_count, FormatText("×{0}", count));
    // Numbers start at 1 and the lists at 0: three cards show the picture at index 2, and 0 gives
    // -1, which shows none.
    ShowOnly(_selectCards, cardNumber - 1);
    ShowOnly(_fixedCards, cardNumber - 1);
    for (const Ref<Picture>& glow : _glows)
        Tint(glow, GlowOf(grade));
    // At most one effect is on; a grade other than these three turns all of them off.
    Switch(_EffectRare, grade == MonsterGrade::Rare);
    Switch(_EffectEpic, grade == MonsterGrade::Epic);
    Switch(_EffectLegendary, grade == MonsterGrade::Legendary);
}

}
