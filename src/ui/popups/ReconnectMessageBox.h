#pragma once

#include "engine/routine/Routine.h"
#include "ui/popups/PopupController.h"

#include <string>

namespace Engine {
class Text;
}

namespace UI2 {

// Tells during a battle that the player's own link is in trouble, or that the opponent is gone and how long
// they have to come back. It has no buttons: the battle reports what happens, and the box comes and goes by
// itself. The own trouble comes first. The lobby and replays never show it.
class ReconnectMessageBox final : public PopupController {
public:
    static void SetTurn(bool isMyTurn);

    // The own link. Each shows the box only when the player would notice the trouble.
    static void OnTriggerShot();
    static void OnTriggerSkill() { OnTriggerShot(); }
    static void OnTriggerLongDisconnect();
    static void OnTriggerLatePing(bool isShooted);
    static void OnTriggerZero() { SetMyReconMsgBox(true); }
    static void OnTriggerSurrender() { SetMyReconMsgBox(true); }
    static void OffTriggerPing() { SetMyReconMsgBox(false); }
    static void OffTriggerRecovery() { SetMyReconMsgBox(false); }

    static void OpponentTriggerOn(float remainingSeconds);
    static void OpponentTriggerOff();

    static void CloseMsgBox();

    // Whoever is tired of waiting may still give up.
    bool TakesBackKey() const override { return false; }

private:
    DESCRIBED_FIELDS(ReconnectMessageBox)

    static Engine::Ref<ReconnectMessageBox> Instance();
    static void SetMyReconMsgBox(bool on);
    static void SetOpponentReconMsgBox(bool on);
    static void RefreshVisible();

    void OnShow(bool isMine);
    void SetOpponentReconnectMessage(int seconds);
    Engine::Routine TimeElapseProcess();

    Engine::Ref<Engine::Text> _title;
    Engine::Ref<Engine::SceneObject> _myNetworkReconnect;
    Engine::Ref<Engine::SceneObject> _waitOtherReconnectNpc;
    Engine::Ref<Engine::Text> _waitOtherReconnectMessageField;
    std::string _myNetworkReconnectTitle = "UI.NetworkAlarm.MyNetwork.Title";
    std::string _waitOtherReconnectTitle = "UI.NetworkAlarm.EnemyNetwork.Title";
    std::string _waitOtherReconnectMessage = "UI.NetworkAlarm.EnemyNetwork.comment";
};

}
