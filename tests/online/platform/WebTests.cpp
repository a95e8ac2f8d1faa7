/*
 * Opens pages in the web popup, from a local server and from the app's own folder, and reads the
 * shown text back through the plain-text view. The practice device records pages handed to the
 * outside and supplies the system name for the support data. The remaining tests call the text
 * extraction and the support helper directly, without a popup.
 */
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/device/Folders.h"
#include "online/platform/standins/PlainTextWebView.h"
#include "online/platform/web/SupportPortalHelper.h"
#include "online/platform/web/WebViewController.h"
#include "practice/http/HttpServer.h"
#include "tests/support/ClientTest.h"
#include "tests/support/GameData.h"
#include "tests/support/StandInGameManager.h"
#include "tests/support/StepUntil.h"

#include <gmock/gmock.h>

using namespace Engine;

namespace {

class WebTest : public ClientTest {
protected:
    WebTest() { LoadGameData(); }
    static Ref<UI2::WebViewController> Popup() { return Load<UI2::WebViewController>("ui2/common:WebPopup"); }

    PracticeDevice& phone = UseDevice<PracticeDevice>();
};

TEST_F(WebTest, APageThatFailedIsTriedAgainAndTheBackKeyClosesIt) {
    StandInGameManager::Create();
    Practice::HttpServer site;
    const auto popup = Popup();
    // The server has no such route yet, so the first load fails. The space in the path must still
    // match the route added later.
    popup->Open(site.Address() + "/our terms", true);
    popup->AddFullLinkButton("https://example.invalid/terms", "Terms of Service");
    StepUntil([] { return TextOf("Page").contains("could not be loaded"); });
    PressBack();
    EXPECT_FALSE(IsShown("WebPopup"));

    site.Route(
        "/our terms",
        {.Body = "<h1>Terms</h1><p>Fling only monsters, and never at the people who watch the battle.</p>"});
    // Showing the popup again is enough to load the page anew; Open is not repeated.
    popup->SetVisibility(true);
    StepUntil([] { return TextOf("Page").starts_with("Terms\n\nFling"); });
    Wait(0.5);
    SavePicture("WebPopup");
    EXPECT_LT(
        glm::distance(Find("PlainTextWebView")->Transform.Size(), Find("ContentRect")->Transform.Size()), 2);
    Press("FullLink");
    EXPECT_THAT(phone.ShownPages, testing::ElementsAre("https://example.invalid/terms"));
}

TEST_F(WebTest, APackedPageIsCopiedWithItsCompanionsAndNoNameLeadsOutOfTheFolder) {
    const auto popup = Popup();
    const TemporaryFolder app;
    // The folder is shared by the whole program and is put back at the end.
    const std::string appData = Folders::AppData();
    Folders::SetAppData(Files::Join(app.Path(), "app"));
    // Every file contains its own name, so the shown text tells which one was opened. secret.html
    // lies one level above the app folder.
    for (const char* file : {"app/my terms.html", "app/my terms.js", "secret.html"})
        Files::Write(Files::Join(app.Path(), file), file);

    popup->Open("my terms.html", true);
    EXPECT_TRUE(Files::Exists(Files::Join(Folders::PersistentData(), "my terms.js")));
    // A path upwards, an absolute path and a missing file are all refused, and the page opened
    // before stays in view.
    for (const std::string& name : {std::string("../secret.html"), Files::Join(app.Path(), "secret.html"),
                                    std::string("missing.html")}) {
        popup->Open(name, true);
        EXPECT_EQ(TextOf("Page"), "app/my terms.html") << name;
    }
    Folders::SetAppData(appData);
}

TEST_F(WebTest, OnlyThePagesWordsAreShown) {
    // The head is dropped, white space shrinks to one blank and the empty paragraph adds no
    // further gap. &amp;lt; is decoded once, to &lt; and not to <. Script text goes as a whole,
    // even with a < inside, and an unclosed tag swallows the rest.
    for (const auto& [html, words] :
         {std::pair("<head><title>x</title></head><P>a\n  <b>b</b></P><p></p>c &amp;lt;", "a b\n\nc &lt;"),
          {"a<script>1<2</script>b", "ab"},
          {"a<style>", "a"},
          {"a<", "a"},
          {"", ""}})
        EXPECT_EQ(UI2::PlainTextWebView::WordsOf(html), words);
}

TEST_F(WebTest, TheSupportIsToldTheSystemWithoutItsBuild) {
    // Just the build in brackets at the end is cut off; (x) in the middle stays, and outer blanks
    // are trimmed.
    for (const auto& [system, told] : {std::pair("OS (x) 9 (build 7)", "OS (x) 9"), {" OS 9 ", "OS 9"}}) {
        phone.Facts().OperatingSystem = system;
        Lobby::SupportPortalHelper::Payload payload;
        Lobby::SupportPortalHelper::SetAppInfo(payload);
        EXPECT_EQ(std::get<std::string>(payload.at(4).second), told);
    }
}

}
