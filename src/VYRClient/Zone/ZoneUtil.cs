using VYRShareLib;

namespace VYRClient;

/// <summary>Sends the requests to enter, leave and change zones.</summary>
public static partial class ZoneUtil
{
    static bool _lockSendZoneLeave;

    /// <summary>Runs once, when <see cref="lockSendZoneLeave"/> is set to false.</summary>
    public static Action? actionWhenUnlockSendZoneLeave;

    /// <summary>Whether the player is leaving the zone. Setting it to false also runs <see cref="actionWhenUnlockSendZoneLeave"/>.</summary>
    public static bool lockSendZoneLeave
    {
        get => _lockSendZoneLeave;
        set
        {
            _lockSendZoneLeave = value;
            if (value)
                return;
            var waiting = actionWhenUnlockSendZoneLeave;
            actionWhenUnlockSendZoneLeave = null;
            waiting?.Invoke();
        }
    }

    /// <summary>Cancels a waiting request to leave the zone, and allows new ones.</summary>
    public static void ForgetZoneLeave()
    {
        actionWhenUnlockSendZoneLeave = null;
        _lockSendZoneLeave = false;
    }

    /// <summary>Starts to enter the zone that the server has stored for the player.</summary>
    public static void SendZoneInfoRequest()
    {
        GlobalPacketHandler.ForgetZoneEnterFailures();
        NetworkManager.Instance.SendPacket(new CS_ZoneInfoRequest());
    }

    public static void SendZoneEnter(eZoneChangeType zoneChangeType) =>
        NetworkManager.Instance.SendPacket(new CS_ZoneEnter { zoneChangeType = zoneChangeType });

    /// <summary>Requests to move to another place, such as a dungeon or an arena.</summary>
    public static void SendZoneMove(eZoneMoveType zoneMoveType, int value) =>
        NetworkManager.Instance.SendPacket(new CS_Zone_Move { moveType = zoneMoveType, typeValue = value });

    public static void SendZoneLeave(eZoneChangeType zoneChangeType)
    {
        if (lockSendZoneLeave)
            return;
        GameConfig.SaveAllUserConfigData();
        if (ZonePlayer.IsInstall)
        {
            ZonePlayer.Instance.SetPlayerControlLock(true);
            ZonePlayer.Instance.StopAllCoroutines();
        }
        if (ZoneManager.IsInstall)
            ZoneManager.Instance.StopAllCoroutines();
        // Clears the type of the zone change until the server's reply sets the actual one.
        SceneLoader.Instance.SetChannelSceneInfo(eZoneChangeType.None);
        WebEventManager.instance.ClearZoneEventData();
        WebEventManager.instance.SetZoneLoadingFlag(true);
        // Hides the markers that show developers the characters' positions.
        if (PathFindingManager.IsInstall)
            PathFindingManager.Instance.SendCharacterPosition(enable: false);
        NetworkManager.Instance.SendPacket(new CS_ZoneLeave { zoneChangeType = zoneChangeType });
        lockSendZoneLeave = true;
    }

    /// <summary>Unlocks requests to leave the zone, and sends a waiting request. Called for each <see cref="SC_ZoneMySpawn"/>.</summary>
    public static void OnZoneMySpawn()
    {
        lockSendZoneLeave = false;
        GameManager.Instance.appPauseActorChecking = false;
    }

    /// <summary>Lets the player continue in the zone after a failed attempt to leave it.</summary>
    public static void RestoreWhenZoneLeaveFail()
    {
        if (ZonePlayer.IsInstall)
        {
            ZonePlayer.Instance.SetPlayerControlLock(false);
            ZonePlayer.Instance.RestartZonePlayer();
        }
        if (ZoneManager.IsInstall)
            ZoneManager.Instance.RestartCoroutines();
        WebEventManager.instance.SetZoneLoadingFlag(false);
        // The setter also sends a waiting request to leave the zone.
        lockSendZoneLeave = false;
    }

    /// <summary>Requests a teleport for a quest and locks the controls, unless the player may not teleport now.</summary>
    public static void SendQuestTeleport(int questId, bool isCheat)
    {
        if (questId == 0 || !ZonePlayer.Instance.CanTeleport())
            return;
        NetworkManager.Instance.SendPacket(new CS_QuestTeleport { questId = questId, isCheat = isCheat });
        ZonePlayer.Instance.SetPlayerControlLock(true);
    }

    public static void SendQuestAdd(int questId, int zId) => NetworkManager.Instance.SendPacket(new CS_QuestAdd { questId = questId, characterzId = zId });

    public static void SendQuestGiveUp(int questId) => NetworkManager.Instance.SendPacket(new CS_QuestGiveUp { questId = questId });

    public static string? GetZoneNameKey(int zoneId) => DataManager.Instance.loaderZoneSetting?.GetZoneNameKey(zoneId);

    [PublicAPI]
    public static string GetZoneIcon(int zoneId) => DataManager.Instance.GetZoneSettingData(zoneId) switch
    {
        null => "",
        var zone when zone.IsDungeon() => "map_icon_dungeon",
        var zone when zone.IsTown() => "map_icon_town",
        _ => "map_icon_hunt",
    };

    /// <summary>Returns the reward ids for parties of 1 to 4 players, or null if the zone has none.</summary>
    [PublicAPI]
    public static int[]? GetPartyRewardIdArray(ZoneSettingData zone) =>
        zone.GetPartyRewardId(1) == 0 ? null : [zone.GetPartyRewardId(1), zone.GetPartyRewardId(2), zone.GetPartyRewardId(3), zone.GetPartyRewardId(4)];
}
