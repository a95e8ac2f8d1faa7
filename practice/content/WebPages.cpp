/*
 * Wraps the titles and paragraphs of a fixed table in one HTML frame and registers the results on
 * the server, together with a separate support page. A page's name in the table is also the end of
 * its address, so renaming an entry moves the page. The notice's texts link to "/Ingame/Welcome/"
 * plus the language, which relies on the two Welcome entries here.
 */
#include "practice/content/WebPages.h"

#include "practice/http/HttpServer.h"

#include <fmt/format.h>

namespace Practice {
namespace {

constexpr struct {
    const char* Name;
    const char* Title;
    const char* Paragraphs;
} pages[] = {
    {"TermsOfService/English", "Terms of Service",
     "<p>This is the practice service. It runs on your own computer, and this page binds nobody.</p>"
     "<p>1. Fling only monsters.</p><p>2. Nothing in the practice store costs real money.</p>"
     "<p>3. A fresh start forgets your account.</p>"},
    {"TermsOfService/Korean", "서비스 이용약관",
     "<p>이곳은 연습용 서비스입니다. 내 컴퓨터에서만 실행되며, 이 문서에는 법적 효력이 없습니다.</p>"
     "<p>1. 몬스터만 날려 주세요.</p><p>2. 연습용 스토어에서는 실제로 결제되지 않습니다.</p>"
     "<p>3. 새로 시작하면 계정이 사라집니다.</p>"},
    {"PrivacyPolicy/English", "Privacy Policy",
     "<p>The practice service keeps your name, cards and battles in a folder of your own computer.</p>"
     "<p>Nothing of it is sent anywhere else.</p>"},
    {"PrivacyPolicy/Korean", "개인정보 처리방침",
     "<p>연습용 서비스는 이름, 카드, 전투 기록을 내 컴퓨터의 폴더에 보관합니다.</p>"
     "<p>어떤 정보도 외부로 전송되지 않습니다.</p>"},
    {"Welcome/English", "Welcome to the Isles!",
     "<p>Every battle that you win brings pieces. Ten of them make a cube, and every cube holds cards.</p>"},
    {"Welcome/Korean", "하늘섬에 오신 것을 환영합니다!",
     "<p>전투에서 승리할 때마다 조각을 얻습니다. 조각 열 개로 큐브를 만들 수 있고, 큐브에는 카드가 들어 "
     "있습니다.</p>"},
};

}

void ServeWebPages(HttpServer& server) {
    for (const auto& [name, title, paragraphs] : pages) {
        // Title and paragraphs go in unescaped, so the table has to hold valid HTML. A literal
        // brace added to this frame would have to be doubled for fmt.
        const std::string html =
            fmt::format(R"(<!doctype html><html><head><meta charset="utf-8"><title>{0}</title></head>)"
                        "<body><h1>{0}</h1>{1}</body></html>",
                        title, paragraphs);
        // "Welcome/English" thus answers at /Ingame/Welcome/English and at
        // /Policy/Welcome/English.
        for (const char* folder : {"/Ingame/", "/Policy/"})
            server.Route(folder + std::string(name), {.Body = html});
    }
    server.Route("/Support/Portal", {.Body = "<!doctype html><title>Support</title><h1>Support</h1>"
                                             "<p>Nobody sits at the practice service's desk.</p>"});
}

}
