#pragma once

#include "engine/routine/Routine.h"
#include "services/IGameManager.h"

#include <string>

namespace Lobby {
struct ReplayModel;
}

namespace Net {

// The way into a replay: chooses its map, downloads its file and enters the replay's context. A request that
// comes while another is being served is ignored.
class ReplaySceneContextUtility {
public:
    static constexpr const char* editorReplayFilePathKey = "EditorReplayFilePath";

    static ReplaySceneContextUtility& Instance();

    // One from the lobby's lists.
    void LoadScene(const std::shared_ptr<Lobby::ReplayModel>& model, const std::string& url);
    // For development: any file, and the one whose address is stored under the key above.
    void LoadScene(const std::string& url);
    void LoadScene();

    // Until the replay's context has been entered.
    bool Loading() const;
    // Its button leads to the lobby.
    static void ShowErrorPopup();

    bool TermSkip = false; // see ReplayMessageController

private:
    // The battle that is watched is not the player's until its file has come.
    void Load(const std::string& map, const std::string& url, App::GameContextType context,
              std::shared_ptr<Lobby::ReplayModel> model = nullptr);
    static Engine::Routine OnLoadScene(std::string url, App::GameContextType context,
                                       std::shared_ptr<Lobby::ReplayModel> model);

    Engine::RoutineHandle _loading;
};

}
