/*
 * Names the component classes of the collection room to the engine, one Add for each class. Add
 * gets the class as a template argument and no value, so a header above must declare the name
 * before its line compiles. The calls share no data, and none uses the result of another. They are
 * grouped by subject, roughly as the headers are by folder, though the groups stand in another
 * order and a few classes sit apart from their header's folder.
 */
#include "collection/cards/CardBackPlate.h"
#include "collection/cards/CardGauge.h"
#include "collection/cards/Element.h"
#include "collection/cards/ElementGauge.h"
#include "collection/cards/ElementState.h"
#include "collection/cards/MonsterSlot.h"
#include "collection/cards/SummonerReward.h"
#include "collection/cards/TooltipColorSet.h"
#include "collection/cubes/CubeEffect.h"
#include "collection/cubes/CubeInfoElement.h"
#include "collection/cubes/CubeInfoPopup.h"
#include "collection/cubes/CubePieceMotion.h"
#include "collection/cubes/CubeTooltip.h"
#include "collection/cubes/CubeTooltipGrade.h"
#include "collection/cubes/CubeTween.h"
#include "collection/cubes/GachaLayout.h"
#include "collection/cubes/PercentageMessageBubble.h"
#include "collection/cubes/opening/CubeOpenClubEffectMotion.h"
#include "collection/cubes/opening/CubeOpenPopup.h"
#include "collection/cubes/opening/CubeOpenPopupElement.h"
#include "collection/cubes/opening/CubeOpenPopupGoldElement.h"
#include "collection/lessons/TutorialStageNavi.h"
#include "collection/levelup/LevelUpElementContainer.h"
#include "collection/levelup/LevelUpMotion.h"
#include "collection/levelup/LevelUpStateElement.h"
#include "collection/levelup/MonsterLevelUp.h"
#include "collection/levelup/MysticOrbInfoUpMotion.h"
#include "collection/levelup/NewMonsterOrDisk.h"
#include "collection/levelup/OpenSummonerSkillPopup.h"
#include "collection/levelup/PvPButtonEffect.h"
#include "collection/levelup/SkillLevelUp.h"
#include "collection/levelup/SummonerSkillUpgradeButton.h"
#include "collection/levelup/UpgradeButton.h"
#include "collection/rewards/BuyMessageBox.h"
#include "collection/rewards/ExpeditionRewardPopup.h"
#include "collection/rewards/LimitReward.h"
#include "collection/rewards/ResultRewardElement.h"
#include "collection/rewards/RewardElement.h"
#include "collection/rewards/RewardList.h"
#include "collection/rewards/choice/CardSelectProductTooltip.h"
#include "collection/rewards/choice/ProductCardElements.h"
#include "collection/rewards/choice/ProductCardFace.h"
#include "collection/rewards/choice/ProductCardSelectPopup.h"
#include "collection/rewards/simple/RewardList.h"
#include "collection/spare/MonsterTooltipElement.h"
#include "collection/spare/TooltipElementContainer.h"
#include "collection/tabs/ShowAllButtonGate.h"
#include "collection/tabs/TabLock.h"
#include "collection/tooltips/CardTooltip.h"
#include "collection/tooltips/MonsterTooltip.h"
#include "collection/tooltips/SkillTooltip.h"
#include "collection/tooltips/SummonerSkillLock.h"
#include "collection/tooltips/SummonerTooltip.h"
#include "collection/tooltips/SummonerTooltipBasicInfo.h"
#include "collection/tooltips/monster/MonsterPage.h"
#include "collection/tooltips/monster/MonsterTooltipBasicInfo.h"
#include "collection/tooltips/monster/MonsterTooltipDetailBasicInfo.h"
#include "collection/tooltips/monster/MonsterTooltipDetailInfo.h"
#include "collection/tooltips/monster/MonsterTooltipMajorInfoParam.h"
#include "collection/tooltips/skill/SkillBasicInfo.h"
#include "collection/tooltips/skill/SkillPage.h"
#include "collection/tooltips/skill/SkillTooltipBasicInfo.h"
#include "collection/tooltips/skill/SkillTooltipDetailBasicInfo.h"
#include "collection/tooltips/skill/SkillTooltipDetailInfo.h"
#include "collection/tooltips/skill/SkillTooltipMajorInfoParam.h"
#include "collection/tooltips/skill/SkillTooltipTargetMonster.h"
#include "collection/tooltips/widgets/AbilityPolygon.h"
#include "collection/tooltips/widgets/MonsterTooltipDetailParams.h"
#include "collection/tooltips/widgets/NextValue.h"
#include "collection/tooltips/widgets/TooltipDetailInfoButton.h"
#include "collection/tooltips/widgets/TooltipElement.h"
#include "collection/tooltips/widgets/TooltipTipButton.h"
#include "collection/tooltips/widgets/TooltipUseButton.h"
#include "collection/tooltips/widgets/TooltipVideo.h"
#include "collection/tooltips/widgets/UIPolygon.h"
#include "collection/wallet/NumericPlayerInfoElement.h"
#include "engine/assets/ComponentClasses.h"

// The using-directive lets classes that sit directly in UI2 go by their short names. It also
// brings in UI2::Lobby beside the global Lobby, so a plain Lobby:: here would be ambiguous; both
// are therefore written out from the top.
COMPONENTS_OF_ROOM(collection) {
    using namespace UI2;

    // The leading colons choose the global Lobby namespace, not UI2::Lobby, where
    // TutorialStageNavi and TabLock are.
    Add<::Lobby::NumericPlayerInfoElement>();

    // CardLevels from the same folder gets no line: it is a namespace of functions that cards and
    // gauges call, with no class to add.
    Add<CardBackPlate>();
    Add<CardGauge>();
    Add<ElementGauge>();
    // Element and ElementState sit in UI2::Lobby::Deck::View, which the using-directive does not
    // open, while ElementGauge, which Element refers to, is in UI2 itself. Element's base, Icon,
    // has no line in this list.
    Add<UI2::Lobby::Deck::View::Element>();
    Add<UI2::Lobby::Deck::View::ElementState>();
    Add<MonsterSlot>();
    Add<SummonerReward>();
    Add<TooltipColorSet>();

    Add<UI2::Lobby::TutorialStageNavi>();

    Add<LevelUpElementContainer>();
    Add<LevelUpMotion>();
    Add<LevelUpStateElement>();
    Add<MonsterLevelUp>();
    Add<MysticOrbInfoUpMotion>();
    Add<NewMonsterOrDisk>();
    Add<OpenSummonerSkillPopup>();
    Add<PvPButtonEffect>();
    Add<SkillLevelUp>();
    Add<SummonerSkillUpgradeButton>();
    Add<UpgradeButton>();

    Add<BuyMessageBox>();
    Add<ExpeditionRewardPopup>();
    Add<LimitReward>();
    Add<ResultRewardElement>();
    Add<RewardElement>();
    // This is not the RewardList of UI::Common::Rewards, which is added below under its full name.
    // Shortened, that line would name this class a second time and leave its own out.
    Add<RewardList>();
    Add<UI::Common::Rewards::RewardCubeElement>();
    Add<UI::Common::Rewards::RewardList>();
    Add<UI::Common::Rewards::RewardNumericElement>();

    Add<CardSelectProductTooltip>();
    Add<ProductCardFace>();
    Add<ProductCardSelectPopup>();
    // No header above bears the name of this class or the next. In the same folder,
    // ProductCardElements.h is the one header without a class of its own name here.
    Add<ProductSelectableCardElement>();
    Add<ProductSelectedCardElement>();

    Add<CubeEffect>();
    Add<CubeInfoElement>();
    Add<CubeInfoPopup>();
    Add<CubePieceMotion>();
    Add<CubeTooltip>();
    Add<CubeTooltipGrade>();
    Add<CubeTween>();
    // GachaElement has no header of its own name above, so it depends on another one to declare
    // it. Dropping an include that looks unused can break this line.
    Add<GachaElement>();
    Add<GachaLayout>();
    Add<PercentageMessageBubble>();

    Add<CubeOpenClubEffectMotion>();
    Add<CubeOpenPopup>();
    Add<CubeOpenPopupElement>();
    Add<CubeOpenPopupGoldElement>();

    Add<ShowAllButtonGate>();
    Add<UI2::Lobby::TabLock>();

    Add<CardTooltip>();
    Add<MonsterTooltip>();
    Add<SkillTooltip>();
    Add<SummonerSkillLock>();
    Add<SummonerTooltip>();
    Add<SummonerTooltipBasicInfo>();

    Add<MonsterPage>();
    Add<MonsterTooltipBasicInfo>();
    Add<MonsterTooltipDetailBasicInfo>();
    Add<MonsterTooltipDetailInfo>();
    Add<MonsterTooltipMajorInfoParam>();

    Add<SkillBasicInfo>();
    Add<SkillPage>();
    Add<SkillTooltipBasicInfo>();
    Add<SkillTooltipDetailBasicInfo>();
    Add<SkillTooltipDetailInfo>();
    Add<SkillTooltipMajorInfoParam>();
    Add<SkillTooltipTargetMonster>();

    Add<AbilityPolygon>();
    Add<MonsterTooltipDetailParams>();
    // The headers of this class and of TooltipElementContainer are in collection/spare, although
    // both are added with the widgets.
    Add<MonsterTooltipElement>();
    // This class and SkillTooltipCastTypeTip have no header of their own names. TooltipTipButton.h
    // is the one widget header without a class of its own name here.
    Add<MonsterTooltipSizeTip>();
    Add<NextValue>();
    Add<SkillTooltipCastTypeTip>();
    Add<TooltipDetailInfoButton>();
    Add<TooltipElement>();
    Add<TooltipElementContainer>();
    Add<TooltipUseButton>();
    Add<TooltipVideo>();
    Add<UIPolygon>();
}
