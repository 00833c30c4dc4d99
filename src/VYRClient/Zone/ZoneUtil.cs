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

    public static void SendZoneLeave(eZoneChangeType zoneChangeType)
    {
        if (lockSendZoneLeave)
            return;
        GameConfig.SaveAllUserConfigData();
        SceneLoader.Instance.SetChannelSceneInfo(eZoneChangeType.None);
        WebEventManager.instance.ClearZoneEventData();
        NetworkManager.Instance.SendPacket(new CS_ZoneLeave { zoneChangeType = zoneChangeType });
        lockSendZoneLeave = true;
    }

    /// <summary>The player stands in the zone: now a leave may follow.</summary>
    public static void OnZoneMySpawn()
    {
        lockSendZoneLeave = false;
        GameManager.Instance.appPauseActorChecking = false;
    }

    /// <summary>The player stays where he is.</summary>
    public static void RestoreWhenZoneLeaveFail() => lockSendZoneLeave = false;
}
