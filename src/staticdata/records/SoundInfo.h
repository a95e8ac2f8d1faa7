/*
 * Holds sound paths as plain strings, with no loading or playing of its own. Battle and lobby
 * paths sit in two base structs, so a user of SoundInfo reads them directly as its members, while
 * music, combo messages and shot grades are kept in separate members. Fixed sounds have a named
 * field each; those that vary in number are in lists. Only the shot grades have a lookup method,
 * because their entries are found by grade and not by position.
 */
#pragma once

#include "foundation/shared/Types.h"
#include "staticdata/tables/RecordPart.h"

#include <memory>
#include <string>
#include <vector>

namespace Common::StaticData {

// A base of SoundInfo, next to LobbySoundPaths. A field name may stand in only one of the two,
// since the same name in both would be ambiguous when read through SoundInfo. Each path starts out
// empty.
struct BattleSoundPaths {
    std::string MyTurnSfxPath;
    std::string EnemyTurnSfxPath;
    std::string MultiKillSfxPath;
    std::string TimeWarningSfxPath;
    std::string TimeOverSfxPath;
    std::string RageModePopupSfxPath;
    std::string SkillActiveButtonSfxPath;
    std::string SkillInactiveButtonSfxPath;
    std::string JoySfxPath;
    std::string AngrySfxPath;
    std::string SadSfxPath;
    std::string BoringSfxPath;
    std::string ClapSfxPath;
    std::string NiceSfxPath;
    std::string QuestionSfxPath;
    std::string SkillActivePopupShowSfxPath;
    std::string SkillActivePopupHideSfxPath;
    std::string PickTargetSfxPath;
    std::string SkillTargetSfxPath;
    std::string WinPopupSfxPath;
    std::string LosePopupSfxPath;
    std::string PickShotSfxPath;
    std::string SkillTargetSelectSfxPath;
    std::string NPCPopupSfxPath;
    std::string StepClearSfxPath;
    std::string StepFailSfxPath;
    std::string ClearPopupSfxPath;
    std::string DamageBonusSfxPath;
    std::string DamageBonusApplySfxPath;
    // The three star sounds are separate fields, not a list, so code that goes by a star's number
    // has to pick the field itself.
    std::string GetStar_Ingame_1;
    std::string GetStar_Ingame_2;
    std::string GetStar_Ingame_3;
    std::string BossWarningSfxPath;
    std::string MissionConditionSlideSfxPath;
    std::string MissionStarSfxPath;
};

// Spellings such as Elixer, Jem, Guage and Creat are part of the field names, and the record's
// description repeats them letter for letter. A rename has to be made in both places.
struct LobbySoundPaths {
    std::string CommonButtonSfxPath;
    std::string CommonPopupShowSfxPath;
    std::string CommonPopupHideSfxPath;
    std::string CommonPageSlideSfxPath;
    std::string SystemMessageSfxPath;
    std::string ToolTipActiveSfxPath;
    std::string StartButtonSfxPath;
    std::string ElixerSettingSfxPath;
    std::string CraftResultOpenSfxPath;
    std::string CraftResultCloseSfxPath;
    std::string CongratulationsSfxPath;
    std::string DeckPageCardSelecSfxPath;
    std::string MakeCubeSfxPath;
    std::string OpenCubeSfxPath;
    std::string OpenCardSfxPath;
    std::string UpgradeUseCardSfxPath;
    std::string UpgradeShowStatsSfxPath;
    std::string UpgradeShowStatsEndSfxPath;
    std::string StartSfxPath;
    std::string ChangeMachineSfxPath;
    std::string SelectMachineSfxPath;
    std::string CraftResultRandomSfxPath;
    std::string BattleQuestSfxPath;
    std::string BattleQuestRewardSfxPath;
    std::string AdsRewardSfxPath;
    std::string ElixerMatchEntranceSfxPath;
    std::string ElixerMatchRewardSfxPath;
    std::string BattleQuestStarSfxPath;
    std::string UpgradeRewardSfxPath;
    std::string BuyElixirSfxPath;
    std::string BuyGoldSfxPath;
    std::string BuyJemSfxPath;
    std::string ElixerMatchShowRewardSfxPath;
    std::string ElixerMatchWinnerSfxPath;
    std::string CraftResultRandomInfoSfxPath;
    std::string ChangeCubeSfxPath;
    std::string OpenCubeEpicSfxPath;
    std::string OpenCardEpicSfxPath;
    std::string UIGainAlchemistSfxPath;
    std::string UIGainPiratesSfxPath;
    std::string OpenCardLegendarySfxPath;
    std::string OpenCubeLegendarySfxPath;
    std::string Expedition_Enter;
    std::string Expedition_Ready;
    std::string Expedition_Start;
    std::string Expedition_Reward;
    std::string Expedition_Exit;
    std::string Expedition_MonsterIcon;
    std::string Expedition_MonsterSelect;
    std::string Expedition_RewardExit;
    std::string Expedition_ChangePage;
    std::string Expedition_PopUp_MonsterSelect;
    std::string Expedition_PopUp_Reward;
    std::string Expedition_CountUp;
    std::string Expedition_RegisterMonster;
    std::string Expedition_FullCount;
    std::string Expedition_Congratulation;
    std::string Goods_Jem_Creat;
    std::string Goods_Jem_Move;
    std::string Goods_Gold_Creat;
    std::string Goods_Gold_Move;
    std::string Goods_BronzeElixir_Create;
    std::string Goods_BronzeElixir_Move;
    std::string Goods_GoldElixir_Create;
    std::string Goods_GoldElixir_Move;
    std::string Goods_WhiteElixir_Create;
    std::string Goods_WhiteElixir_Move;
    std::string Attendance_ChangePage;
    std::string Attendance_Stamp;
    std::string FreeReward_ChangePage;
    std::string ElixirGuage_CountUp;
    std::string ElixirGuage_ButtonClick;
    // The suffix keeps these apart from the GetStar_Ingame fields of the other base.
    std::string GetStar_Lobby_1;
    std::string GetStar_Lobby_2;
    std::string GetStar_Lobby_3;
    std::string CreateQuestSfxPath;
    std::string BestEloUpNoticeSfxPath;
    std::string UIGainLightningManSfxPath;
    std::string UIGainVampireSfxPath;
};

// The asset path of each sound that the interface plays, and of the music.
struct SoundInfo : BattleSoundPaths, LobbySoundPaths {
    // Kept as a part of its own and not as a base, so these paths are reached through Bgm.
    struct BgmInfo {
        std::string LobbyBgmPath;
        std::string StoryBgmPath;
        std::string StageBgmPath;
        std::string ArenaMissionBgmPath;
    };
    // One pairing of a grade with its sound. Nothing here stops two entries from having the same
    // grade; their order in the list then decides.
    struct ShotGradeSoundInfo {
        // An entry whose Type is never set counts as Amazing, and if it comes first it hides a
        // later entry for that grade.
        Types::ShotGradeType Type = Types::ShotGradeType::Amazing;
        std::string Path;
    };

    // Empty for a grade without a sound.
    std::string GetShotGradeSoundPath(Types::ShotGradeType grade) const;

    // Created with the record, so Bgm can be read even if nothing fills it; its paths are then
    // empty.
    RecordPart<BgmInfo> Bgm = std::make_shared<BgmInfo>();
    // Plain strings without a key, so an entry can only be told by its position.
    std::vector<std::string> ComboMessageSoundPaths;
    // Starts empty, in which case GetShotGradeSoundPath gives an empty string for every grade.
    std::vector<RecordPart<ShotGradeSoundInfo>> ShotGradeSounds;
};

}
