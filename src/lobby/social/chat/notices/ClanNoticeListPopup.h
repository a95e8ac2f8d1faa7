#pragma once

#include "engine/base/Action.h"
#include "lobby/social/AbstractPopup.h"
#include "online/service/models/ClanModels.h"
#include "ui/loading/BusyPanel.h"

namespace Engine {
class RecyclingList;
}

namespace Social {

// All notices of the player's clan, the newest first. Its leaders can delete them.
class ClanNoticeListPopup final : public UI2::SinglePopup<ClanNoticeListPopup, AbstractPopup> {
public:
    static constexpr auto AssetPath = "ui2/clan:ClanNoticeListPopup";

    // The callback hears the id of each notice that is deleted.
    void Show(Engine::Action<int> deleteCallback);

private:
    DESCRIBED_FIELDS(ClanNoticeListPopup)

    void OnNoticeList(const Lobby::GetNoticeListModel& reply);
    void Refresh();
    void FillCell(Engine::SceneObject& cell, int row);
    void AskDelete(int oidNotice);
    void Delete(int oidNotice);
    void OnDeleted(int oidNotice, const Lobby::DeleteNoticeModel& reply);

    Engine::Ref<Engine::RecyclingList> _scroller;
    Engine::Ref<Engine::SceneObject> _emptyHint;

    std::vector<std::shared_ptr<Lobby::ClanNoticeModel>> _notices;
    Engine::Action<int> _deleteCallback;
    UI2::BusyPanel _busy;
};

}
