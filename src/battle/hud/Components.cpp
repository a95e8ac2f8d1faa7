/*
 * Registers the component classes of the battle's HUD under the room battle_hud, with one Add for
 * each class. The calls follow the order of the includes, folder by folder, so that the two lists
 * can be compared at a glance. A new component needs a line in both: an Add without its header
 * does not compile, while a header without its Add compiles and leaves the class out of this list.
 */
#include "battle/hud/actors/ComboBanners.h"
#include "battle/hud/actors/DamageFont.h"
#include "battle/hud/actors/DamageHitMotion.h"
#include "battle/hud/actors/EmotionBubble.h"
#include "battle/hud/actors/InGameHeaderManager.h"
#include "battle/hud/actors/MarkIcon.h"
#include "battle/hud/actors/MarkingSkillList.h"
#include "battle/hud/actors/MonsterHeader.h"
#include "battle/hud/actors/SpeechBubble.h"
#include "battle/hud/actors/StunInfo.h"
#include "battle/hud/actors/SummonerHeaders.h"
#include "battle/hud/entry/FightMotion.h"
#include "battle/hud/entry/InGameEnterManagr.h"
#include "battle/hud/entry/MapLoading.h"
#include "battle/hud/entry/VSTeamUI.h"
#include "battle/hud/messages/ActionMessage.h"
#include "battle/hud/messages/ActiveSkillList.h"
#include "battle/hud/messages/ActorExplain.h"
#include "battle/hud/messages/DeadlySkillMotion.h"
#include "battle/hud/messages/ErrorMessage.h"
#include "battle/hud/messages/InGameShotOutlineManager.h"
#include "battle/hud/messages/InstantSkillCasting.h"
#include "battle/hud/messages/MultiKill.h"
#include "battle/hud/messages/ScreenText.h"
#include "battle/hud/messages/ShotGradeInfo.h"
#include "battle/hud/messages/ShotMessage.h"
#include "battle/hud/messages/ShotOutLine.h"
#include "battle/hud/messages/StateMessage.h"
#include "battle/hud/messages/StateMessge.h"
#include "battle/hud/messages/SurrenderMessage.h"
#include "battle/hud/messages/TimeMessage.h"
#include "battle/hud/messages/TotalDMG.h"
#include "battle/hud/panels/AccountInfo.h"
#include "battle/hud/panels/AchievedDamageRateLine.h"
#include "battle/hud/panels/ConsumeHpMark.h"
#include "battle/hud/panels/DeadMonsterList.h"
#include "battle/hud/panels/Emotion.h"
#include "battle/hud/panels/InGameInfoShowMotion.h"
#include "battle/hud/panels/ManaContainer.h"
#include "battle/hud/panels/ManaGauge.h"
#include "battle/hud/panels/MissionStarsContainer.h"
#include "battle/hud/panels/MpInfo.h"
#include "battle/hud/panels/ShotRemainTimer.h"
#include "battle/hud/panels/SkillIcon.h"
#include "battle/hud/panels/SkillList.h"
#include "battle/hud/panels/SummonerGauge.h"
#include "battle/hud/panels/SummonerSkill.h"
#include "battle/hud/panels/TurnMark.h"
#include "battle/hud/picker/SelectSummonMonsterBox.h"
#include "battle/hud/picker/SelectSummonMonsterBoxElement.h"
#include "battle/hud/picker/SelectSummonMonsterBoxPositionElement.h"
#include "battle/hud/picker/SummonPickerOpener.h"
#include "battle/hud/results/ClanWarResult.h"
#include "battle/hud/results/InGameEndManager.h"
#include "battle/hud/results/MatchResultPopup.h"
#include "battle/hud/results/MissionResult.h"
#include "battle/hud/results/ReplayResult.h"
#include "battle/hud/results/Result.h"
#include "battle/hud/results/StageResultPopup.h"
#include "battle/hud/results/StoryMissionResult.h"
#include "battle/hud/screen/ExitButton.h"
#include "battle/hud/screen/GraphicOptionSetter.h"
#include "battle/hud/screen/InGameController.h"
#include "battle/hud/screen/ReplayController.h"
#include "battle/hud/screen/SkipButton.h"
#include "battle/hud/spare/EmotionMenu.h"
#include "battle/hud/spare/Fight.h"
#include "battle/hud/spare/MonsterIcon.h"
#include "battle/hud/spare/ResultMotion.h"
#include "battle/hud/spare/ShotSkillMotion.h"
#include "battle/hud/spare/SpecialAttack.h"
#include "battle/hud/spare/Timer.h"
#include "battle/hud/spare/VS.h"
#include "battle/hud/spare/VSMotion.h"
#include "engine/assets/ComponentClasses.h"

COMPONENTS_OF_ROOM(battle_hud) {
    using namespace Hud;

    // The names are found through the using directive above, so a class outside Hud has to be
    // written with its namespace. This first group comes from the folder actors.
    Add<ComboBanners>();
    Add<DamageFont>();
    Add<DamageHitMotion>();
    Add<EmotionBubble>();
    Add<InGameHeaderManager>();
    Add<MarkIcon>();
    Add<MarkingSkillList>();
    Add<MonsterHeader>();
    Add<SpeechBubble>();
    Add<StunInfo>();
    Add<SummonerHeaders>();

    // From the folder entry. InGameEnterManagr is spelled this way in its header too, and the two
    // must change together.
    Add<FightMotion>();
    Add<InGameEnterManagr>();
    Add<MapLoading>();
    Add<VSTeamUI>();

    // From the folder messages, the longest group.
    Add<ActionMessage>();
    Add<ActiveSkillList>();
    Add<ActorExplain>();
    Add<DeadlySkillMotion>();
    Add<ErrorMessage>();
    Add<InGameShotOutlineManager>();
    Add<InstantSkillCasting>();
    Add<MultiKill>();
    Add<ScreenText>();
    Add<ShotGradeInfo>();
    Add<ShotMessage>();
    // ShotOutLine is a class apart from InGameShotOutlineManager above, and its name has a capital
    // L.
    Add<ShotOutLine>();
    Add<StateMessage>();
    // StateMessge is no repetition of the line before: the two names differ by one letter, and
    // each has its own header. Removing one as a duplicate would take a class off the list.
    Add<StateMessge>();
    Add<SurrenderMessage>();
    Add<TimeMessage>();
    Add<TotalDMG>();

    // From the folder panels. Emotion here, EmotionBubble among the actors and EmotionMenu in the
    // last group are three separate classes.
    Add<AccountInfo>();
    Add<AchievedDamageRateLine>();
    Add<ConsumeHpMark>();
    Add<DeadMonsterList>();
    Add<Emotion>();
    Add<InGameInfoShowMotion>();
    Add<ManaContainer>();
    Add<ManaGauge>();
    Add<MissionStarsContainer>();
    Add<MpInfo>();
    Add<ShotRemainTimer>();
    Add<SkillIcon>();
    Add<SkillList>();
    Add<SummonerGauge>();
    Add<SummonerSkill>();
    Add<TurnMark>();

    // From the folder picker. The three box names share a beginning but are separate classes, and
    // each is added by itself.
    Add<SelectSummonMonsterBox>();
    Add<SelectSummonMonsterBoxElement>();
    Add<SelectSummonMonsterBoxPositionElement>();
    Add<SummonPickerOpener>();

    // From the folder results. Result is a class of its own beside those whose names end in the
    // same word.
    Add<ClanWarResult>();
    Add<InGameEndManager>();
    Add<MatchResultPopup>();
    Add<MissionResult>();
    Add<ReplayResult>();
    Add<Result>();
    Add<StageResultPopup>();
    Add<StoryMissionResult>();

    // From the folder screen.
    Add<ExitButton>();
    Add<GraphicOptionSetter>();
    Add<InGameController>();
    Add<ReplayController>();
    Add<SkipButton>();

    // From the folder spare. They are registered just like the others, so their headers must keep
    // compiling with the rest.
    Add<EmotionMenu>();
    Add<Fight>();
    Add<MonsterIcon>();
    Add<ResultMotion>();
    Add<ShotSkillMotion>();
    Add<SpecialAttack>();
    Add<Timer>();
    Add<VS>();
    Add<VSMotion>();
    // The one class here without a header of its own name. Its declaration comes in through one of
    // the includes above, so dropping a header that seems unrelated can break this line.
    Add<VsTeamInfo>();
}
