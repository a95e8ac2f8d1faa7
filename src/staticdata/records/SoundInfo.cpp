/*
 * Finds the sound path for a shot grade and describes the sound records field by field for the
 * reflection layer. The lookup walks the list held by the record and changes nothing, so it can be
 * called at any time once that list is filled. The descriptions go from the two groups of paths,
 * through the nested parts, to SoundInfo itself, which names both groups as its bases and adds
 * only its own three fields.
 */
#include "staticdata/records/SoundInfo.h"

#include "engine/reflect/Describe.h"

namespace Common::StaticData {

// The search is linear and the first entry with the grade wins, so a second entry for the same
// grade is never reached.
std::string SoundInfo::GetShotGradeSoundPath(Types::ShotGradeType grade) const {
    // Each entry is dereferenced without a test, so the list must hold no null parts.
    for (const auto& sound : ShotGradeSounds)
        if (sound->Type == grade)
            return sound->Path;
    // An empty list ends here too, and so does a grade that no entry names. A caller can't tell
    // this from an entry whose own Path is empty.
    return "";
}

}

using namespace Common::StaticData;

// The names must match the members of the struct exactly. A path added to the struct has to be
// added here as well, or the description does not cover it.
DESCRIBE_RECORD(BattleSoundPaths, (),
                (MyTurnSfxPath, EnemyTurnSfxPath, MultiKillSfxPath, TimeWarningSfxPath, TimeOverSfxPath,
                 RageModePopupSfxPath, SkillActiveButtonSfxPath, SkillInactiveButtonSfxPath, JoySfxPath,
                 AngrySfxPath, SadSfxPath, BoringSfxPath, ClapSfxPath, NiceSfxPath, QuestionSfxPath,
                 SkillActivePopupShowSfxPath, SkillActivePopupHideSfxPath, PickTargetSfxPath,
                 SkillTargetSfxPath, WinPopupSfxPath, LosePopupSfxPath, PickShotSfxPath,
                 SkillTargetSelectSfxPath, NPCPopupSfxPath, StepClearSfxPath, StepFailSfxPath,
                 ClearPopupSfxPath, DamageBonusSfxPath, DamageBonusApplySfxPath, GetStar_Ingame_1,
                 GetStar_Ingame_2, GetStar_Ingame_3, BossWarningSfxPath, MissionConditionSlideSfxPath,
                 MissionStarSfxPath))
DESCRIBE_RECORD(
    LobbySoundPaths, (),
    (CommonButtonSfxPath, CommonPopupShowSfxPath, CommonPopupHideSfxPath, CommonPageSlideSfxPath,
     SystemMessageSfxPath, ToolTipActiveSfxPath, StartButtonSfxPath, ElixerSettingSfxPath,
     CraftResultOpenSfxPath, CraftResultCloseSfxPath, CongratulationsSfxPath, DeckPageCardSelecSfxPath,
     MakeCubeSfxPath, OpenCubeSfxPath, OpenCardSfxPath, UpgradeUseCardSfxPath, UpgradeShowStatsSfxPath,
     UpgradeShowStatsEndSfxPath, StartSfxPath, ChangeMachineSfxPath, SelectMachineSfxPath,
     CraftResultRandomSfxPath, BattleQuestSfxPath, BattleQuestRewardSfxPath, AdsRewardSfxPath,
     ElixerMatchEntranceSfxPath, ElixerMatchRewardSfxPath, BattleQuestStarSfxPath, UpgradeRewardSfxPath,
     BuyElixirSfxPath, BuyGoldSfxPath, BuyJemSfxPath, ElixerMatchShowRewardSfxPath, ElixerMatchWinnerSfxPath,
     CraftResultRandomInfoSfxPath, ChangeCubeSfxPath, OpenCubeEpicSfxPath, OpenCardEpicSfxPath,
     UIGainAlchemistSfxPath, UIGainPiratesSfxPath, OpenCardLegendarySfxPath, OpenCubeLegendarySfxPath,
     Expedition_Enter, Expedition_Ready, Expedition_Start, Expedition_Reward, Expedition_Exit,
     Expedition_MonsterIcon, Expedition_MonsterSelect, Expedition_RewardExit, Expedition_ChangePage,
     Expedition_PopUp_MonsterSelect, Expedition_PopUp_Reward, Expedition_CountUp, Expedition_RegisterMonster,
     Expedition_FullCount, Expedition_Congratulation, Goods_Jem_Creat, Goods_Jem_Move, Goods_Gold_Creat,
     Goods_Gold_Move, Goods_BronzeElixir_Create, Goods_BronzeElixir_Move, Goods_GoldElixir_Create,
     Goods_GoldElixir_Move, Goods_WhiteElixir_Create, Goods_WhiteElixir_Move, Attendance_ChangePage,
     Attendance_Stamp, FreeReward_ChangePage, ElixirGuage_CountUp, ElixirGuage_ButtonClick, GetStar_Lobby_1,
     GetStar_Lobby_2, GetStar_Lobby_3, CreateQuestSfxPath, BestEloUpNoticeSfxPath, UIGainLightningManSfxPath,
     UIGainVampireSfxPath))
DESCRIBE_RECORD(SoundInfo::BgmInfo, (), (LobbyBgmPath, StoryBgmPath, StageBgmPath, ArenaMissionBgmPath))
DESCRIBE_RECORD(SoundInfo::ShotGradeSoundInfo, (), (Type, Path))
DESCRIBE_RECORD(SoundInfo, (BattleSoundPaths, LobbySoundPaths),
                (Bgm, ComboMessageSoundPaths, ShotGradeSounds),
                Element("ComboMessageSoundPaths", "ComboMessageSoundPath"),
                Element("ShotGradeSounds", "ShotGradeSound"))
