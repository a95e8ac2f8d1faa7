/*
 * Loads a page from a file or the network, reduces its HTML to plain text and puts that into one
 * label. LoadURL reports the start and then ends in Show or Fail, at once for a file and some
 * frames later for Fetch. A failed fetch leaves its address in _failedUrl, and SetVisibility loads
 * it again when the view is next shown.
 */
#include "online/platform/standins/PlainTextWebView.h"

#include "engine/base/Letters.h"
#include "engine/device/Files.h"
#include "engine/device/WebRequest.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "staticdata/locale/LocaleType.h"

#include <set>

DESCRIBE_COMPONENT(UI2::PlainTextWebView, (), (_page), ())

namespace UI2 {

using namespace Engine;

namespace {

constexpr std::string_view fileScheme = "file://";
constexpr size_t mostBytes = 64 * 1024; // one label holds it all

// Trims before it adds the blank line, so several block tags in a row still give just one. If
// there is nothing but blanks, npos + 1 wraps to 0 and the whole text is erased.
void EndParagraph(std::string& words) {
    words.erase(words.find_last_not_of(" \n") + 1);
    if (!words.empty())
        words += "\n\n";
}

}

// Goes through the page once, dropping tags and folding each run of white space into one space.
// "<p>Hi  <b>you</b></p><p>&lt;3" becomes "Hi you", a blank line and "<3": the p tags end the
// paragraph, the b tags vanish, and the entity is replaced at the end.
std::string PlainTextWebView::WordsOf(std::string_view html) {
    static const std::set<std::string> unseen = {"head", "script", "style"};
    static const std::set<std::string> blocks = {"br", "div", "h1", "h2", "h3", "li", "p", "tr"};
    const std::string lower = ToLower(html);
    std::string words;
    for (size_t at = 0; at < html.size(); ++at) {
        if (html[at] == '<') {
            const size_t start = std::min(lower.find_first_not_of("</", at), lower.size());
            const std::string tag = lower.substr(start, lower.find_first_of(" \n/>", start) - start);
            if (blocks.contains(tag))
                EndParagraph(words);
            // Only an opening tag has its name right after the '<'; in a closing one the slash
            // lies between. Jumps to the matching end tag, and if there is none, at becomes npos
            // and the next line moves it to the end of the text.
            if (unseen.contains(tag) && start == at + 1)
                at = lower.find("</" + tag, at);
            at = std::min(lower.find('>', at), lower.size());
        } else if (!std::string_view(" \t\r\n").contains(html[at])) {
            words += html[at];
        } else if (!words.empty() && words.back() != ' ' && words.back() != '\n') {
            words += ' ';
        }
    }
    // The ampersand comes last: "&amp;lt;" has to end as "&lt;", and would turn into "<" if it
    // were replaced first.
    for (const auto& [entity, sign] :
         {std::pair("&lt;", "<"), {"&gt;", ">"}, {"&quot;", "\""}, {"&nbsp;", " "}, {"&amp;", "&"}})
        ReplaceAll(words, entity, sign);
    words.erase(words.find_last_not_of(" \n") + 1);
    return words;
}

void PlainTextWebView::SetMargins(const Margins& margins) {
    // The margins are divided by the canvas scale, so 100 at a scale of 2 is 50 canvas units.
    // Right and top are negated because they reach inward from the far corner.
    const float scale = Canvas::Of(Owner())->ScaleFactor();
    Owner().Transform.SetEdges(glm::vec2(margins.Left, margins.Bottom) / scale,
                               -glm::vec2(margins.Right, margins.Top) / scale);
}

void PlainTextWebView::SetVisibility(bool visible) {
    Owner().SetShown(visible);
    // LoadURL clears _failedUrl while it still uses its argument, so it gets the exchanged value
    // and not a reference to the field.
    if (visible && !_failedUrl.empty())
        LoadURL(std::exchange(_failedUrl, ""));
}

void PlainTextWebView::LoadURL(const std::string& url) {
    // Without this an earlier fetch could finish later and replace the newer page.
    StopRoutines();
    _failedUrl.clear();
    _page->SetText(Common::LocaleType("Practice.Web.Loading").GetValue());
    OnStarted(url);
    if (!url.starts_with(fileScheme)) {
        StartRoutine(Fetch(url));
        return;
    }
    std::string path = url.substr(fileScheme.size());
    ReplaceAll(path, "%20", " ");
    try {
        Show(url, Files::ReadText(path));
    } catch (const FileError& error) {
        Fail(error.what());
    }
}

// Takes the address by value, as the routine runs on after the caller's string may be gone.
Routine PlainTextWebView::Fetch(std::string url) {
    const WebRequest request = WebRequest::Get(url);
    while (!request.IsDone())
        co_yield NextFrame();
    if (request.HasFailed()) {
        _failedUrl = url;
        Fail(request.Error());
    } else {
        Show(url, request.Text());
    }
}

void PlainTextWebView::Show(const std::string& url, std::string_view html) {
    _page->SetText(WordsOf(html.substr(0, mostBytes)));
    OnLoaded(url);
}

void PlainTextWebView::Fail(const std::string& error) {
    _page->SetText(Common::LocaleType("Practice.Web.Failed").GetValue());
    OnError(error);
}

}
