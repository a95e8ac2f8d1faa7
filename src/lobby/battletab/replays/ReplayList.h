#pragma once

#include "foundation/events/EventComponent.h"

#include <string>

namespace Engine {
class RecyclingList;
class Text;
}
namespace Events {
struct OnGetReplayBestListParam;
struct OnGetReplayListParam;
}

namespace UI2::Lobby::Battle {

// The base of the lists under the replay popup's tabs. Each asks the lobby service whenever it is shown.
class ReplayList : public Events::EventComponent {
public:
    virtual void OnShow() = 0;

protected:
    void ShowLoading();
    // `keyPostfix` names the settings that list what was seen of this page.
    void OnShowList(const Events::OnGetReplayListParam& replays, const std::string& keyPostfix);

private:
    DESCRIBED_FIELDS(ReplayList)

    Engine::Ref<Engine::RecyclingList> _list; // of ReplayPopupElements
    Engine::Ref<Engine::SceneObject> _noList, _loading;
};

// A page for each tier from the second on, and a last one for the leagues.
class ReplayBestList final : public ReplayList {
public:
    void OnShow() override;
    void OnListMove(bool next);

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(ReplayBestList)

    void Request(int tier);
    void OnGetReplayBestList(const Events::OnGetReplayBestListParam& reply);

    Engine::Ref<Engine::Text> _titleTextField;
};

// The player's own last matches.
class ReplayMyList final : public ReplayList {
public:
    void OnShow() override;

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    void OnGetReplayMyList(const Events::OnGetReplayListParam& reply);
};

}
