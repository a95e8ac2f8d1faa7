/*
 * Gives screens one constant object that turns keys into texts, with fixed names for common keys.
 * A label holds just its key: GetValue hands it to LocaleType, which asks LocaleManager at that
 * moment, so the labels outlast a change of language. The constructor is private, and Instance is
 * the way to the object.
 */
#pragma once

#include "staticdata/locale/LocaleType.h"

#include <string>

namespace Common {

// Where screens and messages get their texts, and the labels that many of them share.
//
//     _title->SetText(Localizing::Instance().GetValue("UI.Shop.Title"));
//
// A text with places for values is filled by FormatText afterwards.
class Localizing {
public:
    // Needs no loaded texts, since the object has only keys in it. A label asked for its text
    // before LocaleManager has any gives its key.
    static const Localizing& Instance();

    // The text in the current language; the key itself when there is none.
    std::string GetValue(const LocaleType& key) const { return key.GetValue(); }

    // The string, not the member's name, is what the look-up uses. It must match the key in the
    // text files to the letter, upper and lower case included, or the screen shows the key.
    const LocaleType Grade_Common = "UI.Grade.Common";
    const LocaleType Grade_Rare = "UI.Grade.Rare";
    const LocaleType Grade_Epic = "UI.Grade.Epic";
    const LocaleType Grade_Legendary = "UI.Grade.Legendary";
    const LocaleType MessageBox_Input_NickName = "UI.MessageBox.Input.NickName";
    const LocaleType MessageBox_Input_NickName_Error_Empty = "UI.MessageBox.Input.NickName.Error.Empty";
    const LocaleType MessageBox_Input_NickName_Error_Vacuum = "UI.MessageBox.Input.NickName.Error.Vacuum";
    const LocaleType MessageBox_OK = "UI.MessageBox.OK";
    const LocaleType MessageBox_Cancel = "UI.MessageBox.Cancel";
    // The key is not in the UI.MessageBox group: this label shares the text of the close window's
    // button, so a change to that text shows here too.
    const LocaleType MessageBox_Quit = "UI.CloseWindow.Button.OK";
    // This label and the next begin with Message, but their keys belong to UI.MessageBox.
    const LocaleType Message_LostConnection = "UI.MessageBox.LostConnection";
    const LocaleType Message_ReturnToLobby = "UI.MessageBox.ReturnToLobby";
    const LocaleType InGame_Turn_Message_First = "UI.InGame.Turn.Message.First";
    const LocaleType InGame_Turn_Message_Next = "UI.InGame.Turn.Message.Next";
    const LocaleType InGame_ToggleSkillResult_InstantSkillType_Summoner =
        "UI.InGame.ToggleSkillResult.InstantSkillType.Summoner";
    const LocaleType InGame_ToggleSkillResult_Instant = "UI.InGame.ToggleSkillResult.Instant";
    // A key changed here has to change in the text files of every language as well, down to the
    // spelling.
    const LocaleType InGame_FailPickMonster_AleadyShot = "UI.InGame.FailPickMonster.AleadyShot";
    // The key is under UI.Message and has its words in another order than the member's name, so
    // search the text files for the string.
    const LocaleType InGame_MonsterNotSelected = "UI.Message.NotSelectedMonster";
    const LocaleType InGame_StateMessage_DamageRateMessage_Error_Title =
        "UI.InGame.StateMessage.DamageRateMessage.Error.Title";
    const LocaleType InGame_StateMessage_DamageRateMessage_OK_Title =
        "UI.InGame.StateMessage.DamageRateMessage.OK.Title";
    const LocaleType InGame_StateMessage_DamageRateMessage_Effect =
        "UI.InGame.StateMessage.DamageRateMessage.Effect";
    const LocaleType InGame_StateMessage_SkipTurn_Myteam = "UI.InGame.StateMessage.SkipTurn.Myteam";
    const LocaleType InGame_StateMessage_SkipTurn_Enemy = "UI.InGame.StateMessage.SkipTurn.Enemy";
    const LocaleType InGame_SturnInfo = "UI.InGame.SturnInfo";
    // Each word is a part of its own in this key, unlike in NotSelectedMonster above.
    const LocaleType InGame_Not_Enough_Mana = "UI.InGame.Not.Enough.Mana";
    // From here on the names keep the UI prefix that the labels above leave out:
    // UI_Tooltip_Monster_HP_Title has the key "UI.Tooltip.Monster.HP.Title".
    const LocaleType UI_Tooltip_Monster_SummonerHitDamage_Title =
        "UI.Tooltip.Monster.SummonerHitDamage.Title";
    const LocaleType UI_Tooltip_Monster_HP_Title = "UI.Tooltip.Monster.HP.Title";
    const LocaleType UI_Tooltip_Monster_ReviveTurn_Title = "UI.Tooltip.Monster.ReviveTurn.Title";
    const LocaleType UI_Tooltip_Monster_SizeType_Title = "UI.Tooltip.Monster.SizeType.Title";
    const LocaleType UI_Tooltip_ComboAction_Title = "UI.Tooltip.ComboAction.Title";
    const LocaleType UI_Tooltip_SlingAction_Title = "UI.Tooltip.SlingAction.Title";
    const LocaleType UI_Tooltip_Skill_CoolTimeTurn_Title = "UI.Tooltip.Skill.CoolTimeTurn.Title";
    const LocaleType UI_Tooltip_Skill_UsingCost_Title = "UI.Tooltip.Skill.UsingCost.Title";
    const LocaleType UI_Tooltip_Skill_CastType_Reserve_Name = "UI.Tooltip.Skill.CastType.Reserve.Name";
    const LocaleType UI_Tooltip_Skill_CastType_Title = "UI.Tooltip.Skill.CastType.Title";
    const LocaleType UI_Tooltip_Skill_CastType_Insant_Name = "UI.Tooltip.Skill.CastType.Insant.Name";

private:
    Localizing() = default;
};

}
