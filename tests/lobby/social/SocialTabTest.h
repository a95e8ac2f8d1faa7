#pragma once

#include "lobby/social/war/deck/ClanWarDeckPopController.h"
#include "online/player/MyClanWarInfo.h"
#include "tests/lobby/tab/TabTest.h"

// The Social tab, with a player in a clan or without one.
class SocialTabTest : public TabTest {
protected:
    // The master of "Golden Slings", with eight members and three applicants.
    void OpenAsMaster() {
        OpenTab(SceneName::Social);
        Social::ClanWarDeckPopController::Hide(); // in a war, a jump to the tab opens it
        Wait(0.4);
    }
    void OpenWithoutClan(int elo = 500, int gold = 5000) {
        LogIn();
        Service().Edit(Me().Pid, [&](Ledger& books) {
            books.SetElo(elo);
            books.Me.Wallet.Gold = gold;
        });
        OpenAsMaster();
    }

    static void Write(const std::string& field, const std::string& text) {
        Press(field);
        Type(text);
    }
    // Presses the row or button below `root` that reads so.
    static void TapText(const std::string& root, const std::string& text);
    static std::string Notice() { return TextOf("SystemMessage"); }

    Practice::Service::Clan ClanNamed(const std::string& name);
    void EditMyClan(const std::function<void(Practice::Service::Clan&)>& change);
    void ApplyForTheWar(); // the veteran's clan
    static Lobby::MyClanWarInfo& War() { return Lobby::MyClanWarInfo::Instance(); }
};
