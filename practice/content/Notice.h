#pragma once

namespace Practice {

class HttpServer;

// The notice of the day: its list, its picture in each language, and the texts that say where that and its
// page lie. Such texts are served because they can change after a release.
void ServeNotice(HttpServer& server);

}
