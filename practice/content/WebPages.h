#pragma once

namespace Practice {

class HttpServer;

// The game's web site: the terms of service and the privacy policy, for the app and for a browser.
void ServeWebPages(HttpServer& server);

}
