/*
 * Builds the text of a migration mail from the amounts that its model carries. Both overloads put
 * translated lines behind a fixed introduction and skip an amount of zero. They differ in where
 * the line breaks go: the first puts one before each added line, the second one after it.
 */
#include "lobby/mail/rows/MigrationTexts.h"

#include "ui/Widgets.h"

namespace Mailbox {

using UI2::Translate;

std::string MigrationTexts::Compose(const Lobby::MigrateV1_Model& move) {
    const std::string keys = "UI.Lobby.MessageBox.UserCare.";
    std::string text = Translate(keys + "Resource");
    const auto addHeading = [&](const char* key) { text += '\n' + Translate(keys + key); };
    // Unpacks a part into its two fields in the order of their declaration, whatever their names.
    // The first alone decides: 5 and 0 still give a line, 0 and 5 give none.
    const auto addLine = [&](const char* key, const auto& part) {
        if (const auto [had, gets] = part; had > 0)
            text += '\n' + Translate(keys + key, had, gets);
    };
    addLine("Goldrium.Goldrium", move.ReformGold);
    addLine("Elixir.Gem", move.ElixirToJewel);
    addLine("Battery.Gem", move.BatteryToJewel);
    addLine("Emptycube.Gem", move.EmptyCubeToJewel);
    // The heading covers the two lines after it, so one amount above zero is enough to bring it;
    // addLine then tests each amount again for itself.
    if (move.MonsterUpgradeCostToGold.UpgradeCost > 0 || move.ReformMonsterCount.CumulativeCount > 0)
        addHeading("MonsterSkillCost");
    addLine("Goldrium.Goldrium", move.MonsterUpgradeCostToGold);
    addLine("MonsterSkillCount", move.ReformMonsterCount);
    if (move.SummonerSkillUpgradeCostToGold.UpgradeCost > 0)
        addHeading("SummonerSkillCost");
    addLine("MonsterSkillCount", move.SummonerSkillUpgradeCostToGold);
    return text;
}

std::string MigrationTexts::Compose(const Lobby::MigrateV2_Model& move) {
    const std::string keys = "UI.Lobby.MessageBox.2.15.0.UserCare.";
    // The coin lines are gathered first, so that the blank line after them is added just when
    // there is at least one.
    std::string coins;
    const auto addCoins = [&](const char* key, const auto& part) {
        if (part.Coin > 0)
            coins += Translate(keys + key, part.Coin, part.ExtraJewel) + '\n';
    };
    addCoins("BronzeElixir.Gem", move.BronzeCoinToJewel);
    addCoins("GoldElixir.Gem", move.GoldCoinToJewel);
    addCoins("WhiteElixir.Gem", move.WhiteCoinToJewel);

    std::string text = Translate(keys + "Message") + "\n\n" + Translate(keys + "Resources") + '\n';
    if (!coins.empty())
        text += coins + '\n';
    if (move.ExpeditionToJewel > 0)
        text += Translate(keys + "Expedition.Gem", move.ExpeditionToJewel) + '\n';
    return text;
}

}
