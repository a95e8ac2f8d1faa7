#pragma once

namespace Practice {

class HttpServer;

// The game's web site: the terms of service and the privacy policy, for the app and for a browser, and the
// support desk.
void ServeWebPages(HttpServer& server);

}
