using VYRShareLib;

namespace VYRClient;

/// <summary>Takes the messages of a zone. Each zone scene has its own.</summary>
public partial class ZonePacketHandler : PacketHandler
{
    /// <summary>Runs once when the server has told where the player will appear.</summary>
    public static Action? onZoneMySpawnInfoSuccess;

    /// <summary>The zone is left for good: what belonged to it goes.</summary>
    public static void ZoneClearData(int zoneId) => AccountInfo.Instance.lastZoneId = (short)zoneId;

    /// <summary>The character is left too.</summary>
    public static void ClearMyData() { }

    public static void SendPartyInviteReply(string? inviterName, bool accept) => NetworkManager.Instance.SendPacket(
        new CS_PartyInviteReply { inviterName = inviterName, reply = accept ? ePartyReply.Yes : ePartyReply.No });

    [Packet(4015, typeof(SC_ZoneMySpawnInfo))]
    public void Process_SC_ZONE_MYSPAWN_INFO(IPacket packet)
    {
        if (((SC_ZoneMySpawnInfo)packet).result != eCommonResult.Success)
        {
            NetworkManager.ShowNetErrRestartAppPopup();
            return;
        }
        var waiting = onZoneMySpawnInfoSuccess;
        onZoneMySpawnInfoSuccess = null;
        waiting?.Invoke();
    }

    [Packet(4007, typeof(SC_ZoneMySpawn))]
    public void Process_SC_ZONE_MYSPAWN(IPacket packet)
    {
        if (((SC_ZoneMySpawn)packet).result == eCommonResult.Success)
            ZoneUtil.OnZoneMySpawn();
        else
            NetworkManager.ShowNetErrRestartAppPopup();
    }

    [Packet(4023, typeof(SC_ZoneLeave))]
    public void Process_SC_ZONE_LEAVE(IPacket packet)
    {
        var recv = (SC_ZoneLeave)packet;
        if (recv.result == eCommonResult.Success)
        {
            SuccessOnZoneleaveOrRecaptcha(recv.charGuid, recv.zoneId, recv.zoneChangeType);
            return;
        }
        ZoneUtil.RestoreWhenZoneLeaveFail();
        PacketMsgHandler.ShowMsg(nameof(SC_ZoneLeave), recv.result);
    }

    /// <summary>The player has proved to be no machine, and the change that waited for it goes on.</summary>
    [Packet(17001, typeof(SC_AuthReCaptha))]
    public void Process_SC_AuthReCaptcha(IPacket packet)
    {
        var recv = (SC_AuthReCaptha)packet;
        if (recv.result == eCommonResult.Success)
            SuccessOnZoneleaveOrRecaptcha(recv.charGuid, recv.zoneId, recv.zoneChangeType);
        else
            GameManager.ShowRecaptchaFailPopup(GameManager.RecaptchaAtLogin);
    }

    static void SuccessOnZoneleaveOrRecaptcha(long charGuid, int zoneId, eZoneChangeType zoneChangeType)
    {
        AccountInfo.Instance.UpdateLastZoneId(charGuid, zoneId);
        SceneLoader.Instance.RecvZoneLeave(zoneChangeType);
    }

    /// <summary>Back from a pause or a lost connection: the server tells where it has the character.</summary>
    [Packet(4121, typeof(SC_ZoneActorCheck))]
    public void Process_SC_ZoneActorCheck(IPacket packet)
    {
        GameManager.Instance.fastLoginRunning = false;
        GameManager.Instance.appPauseActorChecking = false;
    }
}
