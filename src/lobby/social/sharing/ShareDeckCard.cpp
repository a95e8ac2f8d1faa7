/*
 * Draws one card of a shown deck. SetCard comes first and clears what the previous card left, its
 * level and click included; SetLevel then adds those again. In the opposite order the level would
 * be lost.
 */
#include "lobby/social/sharing/ShareDeckCard.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "services/LoadAllSprite.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/GradeInfo.h"
#include "ui/UIStaticInfo.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::ShareDeckCard, (),
                   (_face, _icon, _grade, _manaObj, _manaText, _levelText, _max, _button), ())

namespace Social {

void ShareDeckCard::SetCard(int id) {
    _id = id;
    _face->SetShown(id != 0);
    UI2::Show(_levelText, false);
    UI2::Show(_max, false);
    if (_button)
        _button->Clicked.Clear();
    // Nothing is looked up for an empty place; its old picture stays set but is hidden with _face.
    if (id == 0)
        return;
    const auto& tables = Common::StaticInfo::StaticInfoManager::Instance();
    // Only skills have a cost here, so a monster gets 0 and its mana sign is hidden.
    const int mana = UI2::UIStaticInfo::IsSkill(id) ? tables.SkillInfos()[id]->UsingCost : 0;
    _icon->SetSprite(LoadAllSprite::Instance().GetMonsterOrSkillAtlas(id));
    UI2::Tint(_grade, UI2::GradeInfo::GetInfo(tables.GetCardGrade(id)).Color);
    _manaObj->SetShown(mana > 0);
    UI2::SetLabel(_manaText, mana);
}

// Meant for cards that have the level parts, as _levelText, _max and _button are used here without
// a test.
void ShareDeckCard::SetLevel(int level, bool isMax, Engine::Action<> onClick) {
    UI2::Show(_levelText, true);
    _levelText->SetText("LV." + std::to_string(level));
    _max->SetShown(isMax);
    _button->Clicked.Clear();
    _button->Clicked.Add(std::move(onClick));
}

}
