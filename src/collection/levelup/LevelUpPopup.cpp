/*
 * Prepares a level-up popup and hands its data to the LevelUpMotion on the same object. AddLine
 * gathers the lines and PlayMotion passes a copy of the list, so lines must be added before it.
 * OnSetLevelInfo works back from the state after the level-up to the one before, which Play gives
 * to the gauge and the motion.
 */
#include "collection/levelup/LevelUpPopup.h"

#include "collection/cards/CardLevels.h"
#include "collection/cards/ElementGauge.h"
#include "collection/levelup/LevelUpElementContainer.h"
#include "collection/levelup/LevelUpMotion.h"
#include "collection/levelup/LevelUpStateElement.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/Clone.h"
#include "engine/ui/Text.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/events/EventSystem.h"
#include "staticdata/records/lobby/LevelUpInfoList.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/GradeInfo.h"
#include "ui/UIStaticInfo.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::LevelUpPopup, (UI2::ClosablePopup),
                   (_nameField, _gradeField, _elementContainer, _levelUpStaeElement, _gauge), ())

namespace UI2 {

using namespace Engine;
using Common::StaticInfo::StaticInfoManager;
using Events::EventAttributeType;

void LevelUpPopup::Close() {
    ClosablePopup::Close();
    Events::Send(EventAttributeType::OnShowPrivateCDP);
}

LevelUpStateElement& LevelUpPopup::AddLine(Ref<LevelUpElementContainer> block) {
    // Without a block the line goes into the popup's own container.
    const auto line =
        Clone(_levelUpStaeElement, block ? block->Container : _elementContainer)->Get<LevelUpStateElement>();
    line->Container = block;
    // The reference is to the line, not to the vector's slot, so it stays valid as more are added.
    return *_elements.emplace_back(line);
}

void LevelUpPopup::ShowGrade(int cardId) {
    const GradeModel grade = GradeInfo::GetInfo(UIStaticInfo::GetCardGrade(cardId));
    SetLabel(_gradeField, grade.Name);
    Tint(_gradeField, grade.Color);
}

void LevelUpPopup::OnSetLevelInfo(int cardId, int level, int count) {
    const StaticInfoManager& tables = StaticInfoManager::Instance();
    const auto grade = UIStaticInfo::GetCardGrade(cardId);
    // For level 5 with 3 copies left, if the row for level 4 asks for 20, the motion starts from
    // 23 and drains to 3.
    const int need = tables.LevelUpInfo(grade, level - 1).MonsterCount;
    const int nextNeed =
        CardLevels::IsMaxLevel(cardId, level) ? 0 : tables.LevelUpInfo(grade, level).MonsterCount;
    Play(cardId, level, count + need, need, nextNeed);
}

void LevelUpPopup::Play(int cardId, int level, int count, int need, int nextNeed) {
    _gauge->OnSetData(cardId, count, level - 1, false);
    PlayMotion(level, count, need, nextNeed);
}

void LevelUpPopup::PlayMotion(int level, int count, int need, int nextNeed) {
    // The motion expects the old level and adds the one back itself.
    Get<LevelUpMotion>()->OnShowBasicInfoMotion(level - 1, count, need, nextNeed, _elements);
}

}
