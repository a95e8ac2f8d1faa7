#pragma once

#include "online/requests/RepeatedQuestion.h"
#include "online/requests/RequestFamily.h"
#include "online/service/models/CubeModels.h"
#include "online/service/models/PlayerModels.h"

namespace Lobby {

// Crafts cubes into slots, starts and ends their timers, and opens the cubes that the player holds, one after
// another. What is refused here already is told by the same events as the service's refusals.
class CubeRequests final : public RequestFamily {
public:
    using RequestFamily::RequestFamily;

    void MakeCubeSlot(int slotIndex);
    // One timer runs at a time.
    void ActiveCubeSlot(int slotIndex);
    void OpenCubeSlot(int slotIndex, bool useJewel, bool useElixir);
    void RefreshTimeElixir();
    // Once a second: when the service has refused to tell it. What a cube has cost would still be shown.
    void RefreshIfDue();

    void OpenCube();
    // Opens the next, or else the mail box if a purchase has asked for that.
    void OnCubeOpenPopupClosed();
    // Goes on with what is owed, one after the other and each asked for once: the cards of purchases, and
    // then the cubes.
    void OpenUnReward();
    // The same at the entry, but for what has just been lost: it would be lost again, and the lobby come
    // anew.
    void OpenAtTheEntry();
    // Takes over the cards and tells of the cube. Its gold is the popup's to pay.
    static void ShowOpenedCube(const OpenCubeResultModel& cube);

    // Without any, those of the last entry stay.
    static void SetMyInfoCubeSlot(const std::vector<std::shared_ptr<CubeSlotModel>>& slots);
    static CubeSlotModel GetNewDefaultCubeSlot(int slotIndex);

    void Release() override;
    const HttpMessageHandlers& GetHttpMessageHandlers() const override;

private:
    void OnMakeCubeSlot(const MakeCubeSlotResultModel& reply);
    void OnActiveCubeSlot(const ActiveCubeSlotResultModel& reply);
    void OnOpenCubeSlot(const OpenCubeSlotResultModel& reply);
    void OnRefreshTimeElixir(const RefreshTimeElixirModel& reply);
    void OnOpenCube(const OpenCubeResultModel& reply);

    bool _isElixirMissing = false; // from the last answer
    RepeatedQuestion _forTheElixir{2};
};

}
