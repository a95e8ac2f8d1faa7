#pragma once

#include "ui/popups/PopupController.h"

#include <string>

namespace Engine {
class Button;
class Template;
}

namespace UI2 {

class WebView;

// A popup with a web page in it. It can load the page ahead, and closing only hides it:
//
//     const auto page = CreateFromAsset<WebViewController>("ui2/common:WebPopup");
//     page->Open(address, false);
//     ...
//     page->SetVisibility(true);
class WebViewController final : public PopupController {
public:
    // An address that does not begin with "http" names a page that came with the app, such as "terms.html".
    void Open(const std::string& url, bool visibility);
    // After Open: a button that leads to the device's browser.
    void AddFullLinkButton(const std::string& url, const std::string& text);
    void SetVisibility(bool visible);
    void Close() { SetVisibility(false); }
    void Back() override { Close(); }

private:
    DESCRIBED_FIELDS(WebViewController)

    void CreateWebView();
    void PlaceWebView() const;
    void LoadPackedPage(const std::string& name) const;
    void OpenFullLink();

    Engine::Ref<Engine::Button> FullLinkButton;
    Engine::Ref<Engine::SceneObject> ContentRect;             // its parent covers the screen
    std::shared_ptr<const Engine::Template> _webViewTemplate; // the platform's
    Engine::Ref<WebView> _webView;
    std::string _fullLink;
};

}
