#pragma once

// Copies every log line into "client.log" in the persistent data folder, from Init to Release. A second Init
// does nothing.
namespace Analytics::LogCollector {

void Init();
void Release();

}
