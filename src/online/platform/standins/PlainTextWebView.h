#pragma once

#include "engine/reflect/Described.h"
#include "engine/routine/Routine.h"
#include "online/platform/web/WebView.h"

namespace Engine {
class Text;
}

namespace UI2 {

// For devices without a web view: it fetches the page and shows its words. It runs no scripts.
class PlainTextWebView final : public WebView {
public:
    // Without tags, head, scripts and styles; a blank line between paragraphs.
    static std::string WordsOf(std::string_view html);

    void SetMargins(const Margins& margins) override;
    void SetVisibility(bool visible) override;
    void LoadURL(const std::string& url) override;
    void EvaluateJS(const std::string&) override {}

private:
    DESCRIBED_FIELDS(PlainTextWebView)

    Engine::Routine Fetch(std::string url);
    void Show(const std::string& url, std::string_view html);
    void Fail(const std::string& error);

    Engine::Ref<Engine::Text> _page;
    std::string _failedUrl; // tried again when the page is next shown
};

}
