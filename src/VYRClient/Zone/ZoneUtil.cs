using VYRShareLib;

namespace VYRClient;

/// <summary>The requests that lead into a zone and out of it.</summary>
public static partial class ZoneUtil
{
    static bool _lockSendZoneLeave;

    /// <summary>Leaves that were demanded while another was on its way.</summary>
    public static Action? actionWhenUnlockSendZoneLeave;

    /// <summary>A zone leave is on its way, until the player stands in a zone again or the leave has failed.</summary>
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

    /// <summary>For a restart in place: what waits belongs to the old session and must not run in the new one.</summary>
    public static void ForgetZoneLeave()
    {
        actionWhenUnlockSendZoneLeave = null;
        _lockSendZoneLeave = false;
    }

    /// <summary>Begins to enter the zone that the server knows of.</summary>
    public static void SendZoneInfoRequest()
    {
        GlobalPacketHandler.ForgetZoneEnterFailures();
        NetworkManager.Instance.SendPacket(new CS_ZoneInfoRequest());
    }

    public static void SendZoneEnter(eZoneChangeType zoneChangeType) =>
        NetworkManager.Instance.SendPacket(new CS_ZoneEnter { zoneChangeType = zoneChangeType });

    /// <summary>Asks for a way into an arena, a siege or a manor.</summary>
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
        SceneLoader.Instance.SetChannelSceneInfo(eZoneChangeType.None);
        WebEventManager.instance.ClearZoneEventData();
        WebEventManager.instance.SetZoneLoadingFlag(true);
        if (PathFindingManager.IsInstall)
            PathFindingManager.Instance.SendCharacterPosition(false);
        NetworkManager.Instance.SendPacket(new CS_ZoneLeave { zoneChangeType = zoneChangeType });
        lockSendZoneLeave = true;
    }

    /// <summary>The player stands in the zone: now a leave may follow.</summary>
    public static void OnZoneMySpawn()
    {
        lockSendZoneLeave = false;
        GameManager.Instance.appPauseActorChecking = false;
    }

    /// <summary>The player stays where he is, unless another leave has waited for this moment.</summary>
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
        lockSendZoneLeave = false;
    }

    /// <summary>Does nothing when the player may not teleport now.</summary>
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

    public static string GetZoneIcon(int zoneId) => DataManager.Instance.GetZoneSettingData(zoneId) switch
    {
        null => "",
        var zone when zone.IsDungeon() => "map_icon_dungeon",
        var zone when zone.IsTown() => "map_icon_town",
        _ => "map_icon_hunt",
    };

    /// <summary>The rewards for parties of one to four, or none.</summary>
    public static int[]? GetPartyRewardIdArray(ZoneSettingData zone) =>
        zone.GetPartyRewardId(1) == 0 ? null : [zone.GetPartyRewardId(1), zone.GetPartyRewardId(2), zone.GetPartyRewardId(3), zone.GetPartyRewardId(4)];
}
