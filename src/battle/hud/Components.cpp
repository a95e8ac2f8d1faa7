#include "battle/hud/actors/ActiveSkillList.h"
#include "battle/hud/actors/ActorExplain.h"
#include "battle/hud/actors/ComboBanners.h"
#include "battle/hud/actors/DamageFont.h"
#include "battle/hud/actors/DamageHitMotion.h"
#include "battle/hud/actors/DeadMonsterList.h"
#include "battle/hud/actors/Emotion.h"
#include "battle/hud/actors/EmotionBubble.h"
#include "battle/hud/actors/EmotionMenu.h"
#include "battle/hud/actors/InGameHeaderManager.h"
#include "battle/hud/actors/MarkIcon.h"
#include "battle/hud/actors/MarkingSkillList.h"
#include "battle/hud/actors/MonsterHeader.h"
#include "battle/hud/actors/MonsterIcon.h"
#include "battle/hud/actors/SpecialAttack.h"
#include "battle/hud/actors/SpeechBubble.h"
#include "battle/hud/actors/StunInfo.h"
#include "battle/hud/actors/SummonerHeaders.h"
#include "battle/hud/actors/TotalDMG.h"
#include "battle/hud/entry/Fight.h"
#include "battle/hud/entry/FightMotion.h"
#include "battle/hud/entry/InGameEnterManagr.h"
#include "battle/hud/entry/MapLoading.h"
#include "battle/hud/entry/VS.h"
#include "battle/hud/entry/VSMotion.h"
#include "battle/hud/entry/VSTeamUI.h"
#include "battle/hud/messages/AchievedDamageRateLine.h"
#include "battle/hud/messages/ActionMessage.h"
#include "battle/hud/messages/DeadlySkillMotion.h"
#include "battle/hud/messages/ErrorMessage.h"
#include "battle/hud/messages/InGameInfoShowMotion.h"
#include "battle/hud/messages/MissionStarsContainer.h"
#include "battle/hud/messages/MultiKill.h"
#include "battle/hud/messages/ScreenText.h"
#include "battle/hud/messages/ShotGradeInfo.h"
#include "battle/hud/messages/ShotMessage.h"
#include "battle/hud/messages/ShotOutLine.h"
#include "battle/hud/messages/ShotRemainTimer.h"
#include "battle/hud/messages/ShotSkillMotion.h"
#include "battle/hud/messages/StateMessage.h"
#include "battle/hud/messages/StateMessge.h"
#include "battle/hud/messages/SurrenderMessage.h"
#include "battle/hud/messages/TimeMessage.h"
#include "battle/hud/messages/Timer.h"
#include "battle/hud/panels/AccountInfo.h"
#include "battle/hud/panels/ConsumeHpMark.h"
#include "battle/hud/panels/InstantSkillCasting.h"
#include "battle/hud/panels/ManaContainer.h"
#include "battle/hud/panels/ManaGauge.h"
#include "battle/hud/panels/MpInfo.h"
#include "battle/hud/panels/SelectSummonMonsterBox.h"
#include "battle/hud/panels/SelectSummonMonsterBoxElement.h"
#include "battle/hud/panels/SelectSummonMonsterBoxPositionElement.h"
#include "battle/hud/panels/SkillIcon.h"
#include "battle/hud/panels/SkillList.h"
#include "battle/hud/panels/SummonerGauge.h"
#include "battle/hud/panels/SummonerSkill.h"
#include "battle/hud/panels/TurnMark.h"
#include "battle/hud/results/ClanWarResult.h"
#include "battle/hud/results/InGameEndManager.h"
#include "battle/hud/results/MatchResultPopup.h"
#include "battle/hud/results/MissionResult.h"
#include "battle/hud/results/ReplayResult.h"
#include "battle/hud/results/Result.h"
#include "battle/hud/results/ResultMotion.h"
#include "battle/hud/results/StoryMissionResult.h"
#include "battle/hud/screen/ExitButton.h"
#include "battle/hud/screen/GraphicOptionSetter.h"
#include "battle/hud/screen/InGameController.h"
#include "battle/hud/screen/InGameShotOutlineManager.h"
#include "battle/hud/screen/ReplayController.h"
#include "battle/hud/screen/SkipButton.h"
#include "engine/assets/ComponentClasses.h"

COMPONENTS_OF_ROOM(battle_hud) {
    using namespace Hud;

    Add<ActiveSkillList>();
    Add<ActorExplain>();
    Add<ComboBanners>();
    Add<DamageFont>();
    Add<DamageHitMotion>();
    Add<DeadMonsterList>();
    Add<Emotion>();
    Add<EmotionBubble>();
    Add<EmotionMenu>();
    Add<InGameHeaderManager>();
    Add<MarkIcon>();
    Add<MarkingSkillList>();
    Add<MonsterHeader>();
    Add<MonsterIcon>();
    Add<SpecialAttack>();
    Add<SpeechBubble>();
    Add<StunInfo>();
    Add<SummonerHeaders>();
    Add<TotalDMG>();

    Add<Fight>();
    Add<FightMotion>();
    Add<InGameEnterManagr>();
    Add<MapLoading>();
    Add<VS>();
    Add<VSMotion>();
    Add<VSTeamUI>();
    Add<VsTeamInfo>();

    Add<AchievedDamageRateLine>();
    Add<ActionMessage>();
    Add<DeadlySkillMotion>();
    Add<ErrorMessage>();
    Add<InGameInfoShowMotion>();
    Add<MissionStarsContainer>();
    Add<MultiKill>();
    Add<ScreenText>();
    Add<ShotGradeInfo>();
    Add<ShotMessage>();
    Add<ShotOutLine>();
    Add<ShotRemainTimer>();
    Add<ShotSkillMotion>();
    Add<StateMessage>();
    Add<StateMessge>();
    Add<SurrenderMessage>();
    Add<TimeMessage>();
    Add<Timer>();

    Add<AccountInfo>();
    Add<ConsumeHpMark>();
    Add<InstantSkillCasting>();
    Add<ManaContainer>();
    Add<ManaGauge>();
    Add<MpInfo>();
    Add<SelectSummonMonsterBox>();
    Add<SelectSummonMonsterBoxElement>();
    Add<SelectSummonMonsterBoxPositionElement>();
    Add<SkillIcon>();
    Add<SkillList>();
    Add<SummonerGauge>();
    Add<SummonerSkill>();
    Add<TurnMark>();

    Add<ClanWarResult>();
    Add<InGameEndManager>();
    Add<MatchResultPopup>();
    Add<MissionResult>();
    Add<ReplayResult>();
    Add<Result>();
    Add<ResultMotion>();
    Add<StageResultPopup>();
    Add<StoryMissionResult>();

    Add<ExitButton>();
    Add<GraphicOptionSetter>();
    Add<InGameController>();
    Add<InGameShotOutlineManager>();
    Add<ReplayController>();
    Add<SkipButton>();
}
