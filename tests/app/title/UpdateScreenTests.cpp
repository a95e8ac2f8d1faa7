/*
 * Drives the title's download screen by hand and checks its texts, progress, tips and pictures.
 * Open holds the manifest back so that the app stays at its checking stage and does not interfere,
 * and OpenTips goes on from there to the download view. The last test does without the app and
 * builds the video variant of the screen from markup.
 */
#include "app/title/BundleUpdate.h"
#include "app/title/BundleUpdateController.h"
#include "engine/ui/RawPicture.h"
#include "engine/ui/Screen.h"
#include "tests/app/title/TitleTest.h"
#include "ui/widgets/ScrollSnapRect.h"

using namespace Engine;

namespace {

// The title while a manifest never comes: the screen is the test's to drive.
class UpdateScreenTest : public TitleTest {
protected:
    // The delay has to be set before the app starts, or the real manifest would arrive and the
    // title would move on by itself.
    void Open() {
        host.Server().Route(ContentHost::PathOf("manifest.json"), {.Delay = 600});
        StartApp();
        WaitFor("Checking");
        screen = Get<App::BundleUpdateController>("UpdateScreen");
    }
    void OpenTips() {
        Open();
        screen->ShowAdditionalMessage("UI.MessageBox.OK", "UI.MessageBox.OK", 1, false);
        screen->HideAdditionalMessage();
        screen->ShowUpdate(false);
        Step(2);
        pages = Get<UI2::ScrollSnapRect>("Tips/View");
    }

    Ref<App::BundleUpdateController> screen;
    Ref<UI2::ScrollSnapRect> pages;
};

TEST_F(UpdateScreenTest, TheQuestionShowsTheSizeWithOneDecimal) {
    Open();
    SavePicture("Title-Checking");
    // 123456789 bytes times 2^-20 are 117.74, shown as 117.7. A tiny size is raised to 0.1, so
    // that it never reads as nothing.
    const std::pair<float, const char*> cases[] = {
        {123'456'789 * 0x1p-20f, "117.7 MB"}, {12.345f, "12.3 MB"}, {0.001f, "0.1 MB"}};
    for (const auto& [mebibytes, text] : cases) {
        screen->ShowAdditionalMessage("UI.MessageBox.OK", "UI.MessageBox.OK", mebibytes, false);
        EXPECT_EQ(TextOf("Amount/Size"), text);
    }
    EXPECT_FALSE(IsShown("Checking"));
}

TEST_F(UpdateScreenTest, TheBarCountsTheBundleInHandAndNeverPassesItsEnd) {
    OpenTips();
    // 400 of 1000 are complete and the bundle in hand has 600. Receiving 900 counts as 600 at
    // most, which gives 100%, and 226 gives 626 of 1000, rounded to 63%. The falling order also
    // shows that the label follows each report and keeps no maximum.
    for (const auto& [received, text] : {std::pair(900, "100%"), {0, "40%"}, {226, "63%"}}) {
        screen->SetProgressInfo(
            {.Total = {2, 1000}, .Completed = {1, 400}, .Current = {{"b", received, 600}}});
        EXPECT_EQ(TextOf("Rate"), text);
    }
    Wait(0.6);
    SavePicture("Title-Download");
    Screen::SetSize({1600, 1000});
    Step();
    SavePicture("Title-Wide");
    Screen::SetSize({540, 1200});
    Wait(1.02);
    SavePicture("Title-Tall");
}

TEST_F(UpdateScreenTest, TipsGoRoundInBothDirections) {
    OpenTips();
    EXPECT_EQ(pages->CurrentPage(), 2);
    struct Case {
        int Selected, ShownAtOnce, ShownNext;
    };
    // There are 20 pages, and two at each end stand for the pages 16 away: 18 and 19 jump back to
    // 2 and 3, while 1 and 0 jump ahead to 17 and 16. After two more seconds the first three cases
    // have moved on by one page, and the last two have not.
    for (const auto& [selected, atOnce, next] :
         {Case{5, 5, 6}, {18, 2, 3}, {19, 3, 4}, {1, 17, 17}, {0, 16, 16}}) {
        pages->LerpToPage(selected);
        EXPECT_FALSE(IsShown("SwipeHint"));
        Wait(2);
        EXPECT_EQ(pages->CurrentPage(), atOnce);
        EXPECT_TRUE(IsShown("SwipeHint"));
        Wait(2);
        EXPECT_EQ(pages->CurrentPage(), next);
    }
    // The last case ended on page 16, so a drag to the right leads to 15.
    Drag("Tips/View", {200, 0});
    Wait(1);
    EXPECT_EQ(pages->CurrentPage(), 15);
}

TEST_F(UpdateScreenTest, EveryTipHasItsPictureAndItsTextsInBothLanguages) {
    for (const DeviceLanguage language : {DeviceLanguage::English, DeviceLanguage::Korean}) {
        // StartApp copies the facts of the old device to the new one, so a language set before
        // OpenTips reaches the new run.
        Device().Facts().Language = language;
        OpenTips();
        const auto pictures = Find("Pages")->GetAllFromChildren<RawPicture>();
        EXPECT_EQ(pictures.size(), 20);
        for (const Ref<RawPicture> picture : pictures)
            EXPECT_TRUE(picture->GetTexture());
        // A text that cannot be found shows its key, and these keys begin with "UI.".
        EXPECT_THAT(TextsOf("UpdateScreen") + TextsOf("Title"), testing::Not(testing::HasSubstr("UI.")));
    }
    SavePicture("Title-Download-Korean");
}

TEST_F(UpdateScreenTest, TheVideoScreenPutsItsIntroAwayForARetry) {
    Build("<Object><ServerSelector/></Object>"); // loads the texts
    const auto video = Build<App::BundleUpdate>(R"(
        <Object>
          <Canvas/>
          <BundleUpdate _checkVersionText="Line" _button="Yes" _buttonLabel="Yes/Label" _introPage="Intro" _videoImage="Intro">
            <_updateProgressBarUI ProgressBar="Bar/Filling" ProgressBarBG="Bar" DownloadRate="Percent" UpdateComplet="State"/>
            <_additionalMessageUI Parent="Ask" TitleField="Ask" DescField1="Ask" DescField2="Ask"/>
          </BundleUpdate>
          <Object name="Intro" hidden="true"><RawPicture/></Object>
          <Use name="Line" asset="Label"/> <Use name="Percent" asset="Label"/> <Use name="State" asset="Label"/>
          <Use name="Ask" asset="Label"/> <Use name="Bar" asset="Gauge"/>
          <Use name="Yes" asset="BlueButton" click="OnButtonClicked"/>
        </Object>)");
    // The routine waits for the button, so it has to be running before the press. Only the
    // confirmation brings up the intro, which the markup hides at first.
    video->StartRoutine(video->WaitForConfirm("UI.MessageBox.OK"));
    Press("Yes");
    Wait(0.4);
    EXPECT_TRUE(IsShown("Intro"));
    video->ShowAdditionalMessage("UI.MessageBox.OK", "UI.MessageBox.OK", 1, true);
    EXPECT_FALSE(IsShown("Intro"));
    video->HideAdditionalMessage();
    // Everything is complete and no bundle is in hand. This report brings the intro back after the
    // message had put it away.
    video->SetProgressInfo({.Total = {1, 10}, .Completed = {1, 10}});
    EXPECT_TRUE(IsShown("Intro"));
    EXPECT_THAT(TextOf("State"), Says("UI.Lobby.Downloading.complete"));
}

}
