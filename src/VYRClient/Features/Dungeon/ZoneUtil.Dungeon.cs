using Engine;
using VYRShareLib;

namespace VYRClient;

public static partial class ZoneUtil
{
    /// <summary>Opens a dungeon. If matchmaking is running, first asks the player whether to cancel the matchmaking.</summary>
    public static void SendDungeonOpen(int zoneIdToEnter, int raidId)
    {
        if (!DungeonManager.Instance.waitMatch)
        {
            SendOpen(zoneIdToEnter, raidId, cancelFlag: false);
            return;
        }
        PopUpMessageBox.Show(Localization.Get("UIDashBoardNotification"), Localization.Get("UIRaidMatchingInProgressCancel"),
            PopUpMessageBox.ePopupType.OkCancel, OnResult, "UIYes", "UINo", obj: new stEnter(zoneIdToEnter, raidId));
    }

    /// <summary>"Yes" and "No" both open the dungeon; only "Yes" cancels the matchmaking. Closing the box does nothing.</summary>
    static void OnResult(PopUpMessageBox.ePopupResult result, object? obj)
    {
        if (obj is not stEnter enter)
            return; // the box was closed, and has passed null
        SendOpen(enter.zoneIdToEnter, enter.raidId, result == PopUpMessageBox.ePopupResult.Ok);
        // After "Yes", hide the matchmaking timer, because the server cancels matchmaking even if the dungeon does not open.
        if (result == PopUpMessageBox.ePopupResult.Ok)
            SceneLoader.Instance.EndTimer();
    }

    public static void SendOpen(int zoneIdToEnter, int raidId, bool cancelFlag) =>
        NetworkManager.Instance.SendPacket(new CS_DungeonOpen { zoneId = zoneIdToEnter, raidId = raidId, matchCancelFlag = cancelFlag });

    /// <summary>Cancels matchmaking on the client and on the server.</summary>
    public static void GiveUpMatch()
    {
        SendOpen(zoneIdToEnter: 0, raidId: 0, cancelFlag: true);
        SceneLoader.Instance.EndTimer();
    }

    public static void SendIndunMatching(int zoneId, int raidId) => ZonePacketHandler.SendIndunMatching(zoneId, raidId);

    readonly record struct stEnter(int zoneIdToEnter, int raidId);
}
