/*
 * Shows web pages in a popup through one web view, which is made at the first Open and kept for
 * later ones. Open lays the view over ContentRect, loads either a web address or a page that came
 * with the app, and last shows or hides popup and view together. It also hides the link button, so
 * AddFullLinkButton has to come after it. What the view reports goes to the debug log.
 */
#include "online/platform/web/WebViewController.h"

#include "engine/assets/Template.h"
#include "engine/base/Letters.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/device/Folders.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Screen.h"
#include "engine/ui/Text.h"
#include "foundation/core/Debug.h"
#include "online/platform/web/WebView.h"
#include "online/player/UserConfig.h"

DESCRIBE_COMPONENT(UI2::WebViewController, (UI2::PopupController),
                   (FullLinkButton, ContentRect, _webViewTemplate), (Close, OpenFullLink))

namespace UI2 {

using namespace Engine;

namespace {

// Touches nothing but spaces, so an address that is already escaped is not escaped twice: "my
// page.html" becomes "my%20page.html".
std::string WithoutBlanks(std::string address) {
    ReplaceAll(address, " ", "%20");
    return address;
}

// The name becomes a path twice, and must lead out of neither folder.
bool IsPageName(std::string_view name) {
    // "terms.html" and "help/terms.html" pass; "/terms.html", "../terms.html" and "c:terms.html"
    // do not.
    return name.ends_with(".html") && !name.starts_with('/') && !name.contains("..") &&
           name.find_first_of("\\:") == name.npos;
}

}

void WebViewController::Open(const std::string& url, bool visibility) {
    FullLinkButton->Owner().SetShown(false);
    if (!_webView)
        CreateWebView();
    PlaceWebView();
    // Goes by the first letters alone, so "https" counts too, and a packed page cannot have a name
    // that starts with "http".
    if (url.starts_with("http"))
        _webView->LoadURL(WithoutBlanks(url));
    else
        LoadPackedPage(url);
    SetVisibility(visibility);
}

void WebViewController::CreateWebView() {
    _webView = Instantiate(_webViewTemplate, ContentRect->Parent())->Get<WebView>();
    _webView->OnMessage.Add([](std::string message) { Debug::LogFormat("CallFromJS[{}]", message); });
    _webView->OnError.Add([](std::string message) { Debug::LogFormat("CallOnError[{}]", message); });
    _webView->OnStarted.Add([](std::string address) { Debug::LogFormat("CallOnStarted[{}]", address); });
    // The handler holds the view itself and not this controller. After each load it has the page
    // pass its user agent to App.call.
    _webView->OnLoaded.Add([view = _webView](std::string address) {
        Debug::LogFormat("CallOnLoaded[{}]", address);
        view->EvaluateJS("App.call('ua=' + navigator.userAgent)");
    });
}

// Popups are drawn at the screen's own resolution whatever the graphics level, so its ratio plays no part.
void WebViewController::PlaceWebView() const {
    // Margins are in pixels and the edges in canvas units, hence the scale. The upper right edges
    // count inwards as negative, hence the minus. At scale 2, edges of (20, 30) and (-20, -50)
    // give Left 40, Bottom 60, Right 40 and Top 100.
    const float scale = Get<Canvas>()->ScaleFactor();
    const glm::ivec2 lowerLeft(ContentRect->Transform.LowerLeftEdges() * scale);
    const glm::ivec2 upperRight(-ContentRect->Transform.UpperRightEdges() * scale);
    _webView->SetMargins(
        {.Left = lowerLeft.x, .Top = upperRight.y, .Right = upperRight.x, .Bottom = lowerLeft.y});
    Debug::LogFormat("Canvas Factor : {}, ResolutionRatio : {}, Screen : {}:{}", scale,
                     ::Lobby::UserConfig::ResolutionRatio(), Screen::Size().x, Screen::Size().y);
}

// A phone's web view cannot read inside the app, so the page and its picture and script are copied out.
void WebViewController::LoadPackedPage(const std::string& name) const {
    if (!IsPageName(name)) {
        Debug::LogError("No page of the app can be named " + name);
        return;
    }
    // "terms.html" brings "terms.jpg" and "terms.js" along when they exist. The page itself is
    // read without that test, so a FileError over it ends in the log before LoadURL, and the view
    // keeps what it had.
    try {
        const std::string stem = name.substr(0, name.rfind('.'));
        for (const std::string& file : {stem + ".jpg", stem + ".js", name})
            if (const std::string packed = Files::Join(Folders::AppData(), file);
                file == name || Files::Exists(packed))
                Files::Write(Files::Join(Folders::PersistentData(), file), Files::ReadBytes(packed));
        _webView->LoadURL("file://" + WithoutBlanks(Files::Join(Folders::PersistentData(), name)));
    } catch (const FileError& error) {
        Debug::LogException(error);
    }
}

void WebViewController::AddFullLinkButton(const std::string& url, const std::string& text) {
    _fullLink = url;
    FullLinkButton->Owner().SetShown(true);
    FullLinkButton->Owner().GetFromChildren<Text>()->SetText(text);
}

void WebViewController::OpenFullLink() {
    Device().OpenInBrowser(_fullLink);
}

void WebViewController::SetVisibility(bool visible) {
    // Asked before the popup is shown, so that a second call with true does not play the animation
    // again.
    if (visible && !Owner().IsShown())
        OnShowAnimation();
    Owner().SetShown(visible);
    // There is no view until the first Open, yet the popup may be shown or closed before it.
    if (_webView)
        _webView->SetVisibility(visible);
}

}
