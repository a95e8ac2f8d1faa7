#include "online/requests/chat/ParleyChatManager.h"

#include "engine/Frame.h"

namespace Social {
namespace {

std::shared_ptr<IChatClient> client;

}

void ParleyChatManager::UseClient(std::shared_ptr<IChatClient> newClient) {
    client = std::move(newClient);
    Engine::AtEndOfRun([] { client = nullptr; });
}

void ParleyChatManager::Update() {
    if (const auto held = client)
        held->Service();
}

void ParleyChatManager::Disconnect() {
    if (client != nullptr)
        client->Disconnect();
}

}
