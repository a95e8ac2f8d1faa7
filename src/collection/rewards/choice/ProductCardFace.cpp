/*
 * Shows one card's picture, number of copies and grade colour, and forwards clicks on its button
 * to OnTap, which the owner assigns.
 */
#include "collection/rewards/choice/ProductCardFace.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/util/FormatText.h"
#include "services/LoadAllSprite.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/records/lobby/RewardInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/GradeInfo.h"
#include "ui/ShowSprite.h"
#include "ui/Widgets.h"
#include "ui/buttons/ButtonController.h"

DESCRIBE_COMPONENT(UI2::ProductCardFace, (), (_image, _gradeOutLine, _text), ())

namespace UI2 {

using Common::Types::MonsterGrade;

void ProductCardFace::Created() {
    // The lambda reads OnTap at the click, so it may be assigned or replaced after creation.
    Get<ButtonController>()->OnButtonClick.Add({this, [this] { OnTap(); }});
}

void ProductCardFace::OnSetData(const Common::StaticData::Reward::CardInfo& card) {
    const auto& tables = Common::StaticInfo::StaticInfoManager::Instance();
    // Exist guards the lookup, as the id may be a monster's. A skill with an owning actor counts
    // as a summoner skill.
    const bool isSummonerSkill =
        tables.SkillInfos().Exist(card.CardId) && tables.SkillInfos()[card.CardId]->OwnerActorId != 0;
    // A summoner skill skips the grade lookup and takes Unknown, which gives it the white outline
    // below.
    const MonsterGrade grade = isSummonerSkill ? MonsterGrade::Unknown : tables.GetCardGrade(card.CardId);
    ShowSprite(_image, LoadAllSprite::Instance().GetMonsterOrSkillAtlas(card.CardId));
    SetLabel(_text, Foundation::FormatText("×{0}", card.Count));
    Tint(_gradeOutLine,
         grade == MonsterGrade::Unknown ? Engine::Colour::White : GradeInfo::GetInfo(grade).Color);
}

}
