/*
 * Checks the zone's entry rules on the client, then asks the server to move the player. OnExecute
 * shows a failed guest or level check as a toast and restarts the graph; otherwise the
 * DungeonManager check either lets Enter run at once or leaves the outcome to its two callbacks.
 * Until one of them runs, the task stays open.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Moves the player to another zone. Restarts the graph if the client denies entry.</summary>
public class SendZoneToEvent : ScenarioTask
{
    public int zoneID, spawnID;
    public bool _checkingZoneAllowGuestAccount, _checkingZoneLimitLevel;

    public override SyncTask ToSyncNode(int id) => SyncNode(id, eSyncTaskType.ZoneTo, zoneID, spawnID);

    protected override void OnExecute()
    {
        var zone = DataManager.Instance.GetZoneSettingData(zoneID);
        // A zone without setting data skips the guest and level checks.
        var error = zone is null ? null : GetEntryError(zone);
        if (error is not null)
        {
            Toast.Show(error);
            RestartBehaviour();
            return;
        }
        var mayEnterAtOnce = DungeonManager.CheckEnterAbout15AgeAccountAllow(zoneID, WhileRunning(Enter), WhileRunning(RestartBehaviour));
        if (mayEnterAtOnce)
            Enter();
    }

    string? GetEntryError(ZoneSettingData zone)
    {
        if (_checkingZoneAllowGuestAccount && !zone.allowedGuestAccount && PlatformManager.Instance.IsGuestAccount())
            return Localization.Get("UI_Auction_gestid_not"); // "Guest accounts cannot do this."
        var own = ZonePlayer.OwnCharacter;
        if (!_checkingZoneLimitLevel || own == null)
            return null;
        var level = own.charInfo.level;
        if (level < zone.minLevel)
            return Localization.Format("Zone_level_error_info", zone.minLevel);
        // A maxLevel of 0 means no upper limit. With minLevel 10 and maxLevel 20, levels 10 to 20
        // pass.
        var isTooHigh = zone.maxLevel != 0 && level > zone.maxLevel;
        return isTooHigh ? Localization.Format("Zone_maxlevel_error_info", zone.maxLevel) : null;
    }

    void Enter()
    {
        SendSyncEvent();
        EndAction();
    }
}
