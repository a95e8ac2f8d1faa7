#pragma once

#include "staticdata/locale/LocaleManager.h"
#include "tests/lobby/tab/TabTest.h"
#include "ui/badges/Badge.h"

#include <gmock/gmock.h>

namespace Path = RestfulAPI::Lobby;
using Engine::TimeSpan;
using testing::HasSubstr;

// The four buttons as the battle tab has them, with a player who has logged in.
class QuestsTest : public TabTest {
protected:
    QuestsTest() {
        Build(R"(<Object name="Column" size="110 600"><ColumnLayout spacing="8"/>
                   <Use asset="ui2/battle:QuestButton"/><Use asset="ui2/battle:EventButton"/>
                   <Use asset="ui2/battle:FreeRewardButton"/><Use asset="ui2/battle:AttendanceButton"/>
                 </Object>)");
        Step();
        LogIn(Profile::Veteran);
        Step();
    }

    static bool HasBadge(const std::string& button) { return Get<UI2::Badge>(button + "/Dot")->IsShow; }

    // On until what it opens has come to rest, and the same request may be sent again.
    static void Tap(const std::string& name) {
        Press(name);
        Wait(1.05);
    }

    // Of the popup behind a button, in both languages. It is open, in English, afterwards.
    static void OpenAndSave(const std::string& button, const std::string& picture) {
        SpeakKorean();
        Tap(button);
        SavePicture(picture + "_ko");
        PressBack();
        Common::Locale::LocaleManager::Instance().SetLocale(Engine::DeviceLanguage::English, false);
        Tap(button);
        SavePicture(picture + "_en");
    }
};
