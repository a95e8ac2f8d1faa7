/*
 * Registers a JSON list holding one notice, and for English and Korean a picture and a CSV of
 * texts. The list carries text keys instead of addresses; a language's CSV resolves them to full
 * addresses.
 */
#include "practice/content/Notice.h"

#include "engine/device/Files.h"
#include "practice/http/HttpServer.h"
#include "tests/folders/Folders.h"

#include <fmt/format.h>

namespace Practice {
namespace {

constexpr const char* list = R"([{
  "Id": "welcome", "ImgUrl": "Notice.Welcome.Picture", "LinkUrl": "Notice.Welcome.Page",
  "Start": "2020-01-01T00:00:00Z", "End": "2099-12-31T00:00:00Z"
}])";

}

void ServeNotice(HttpServer& server) {
    server.Route("/notices.json", {.Body = list});
    for (const std::string language : {"English", "Korean"}) {
        const std::string picture = "notice/" + language + ".jpg";
        server.Route('/' + picture,
                     {.Body = Engine::Files::ReadText(SourcePath("practice/content/" + picture))});
        // The server's address is written into the text here, so it must be settled before this
        // call.
        server.Route("/locale/" + language + ".csv",
                     {.Body = fmt::format("Notice.Welcome.Picture,{0}/{2}\n"
                                          "Notice.Welcome.Page,{0}/Ingame/Welcome/{1}\n",
                                          server.Address(), language, picture)});
    }
}

}
