using Engine;
using VYRShareLib;

namespace VYRClient;

// Messages about leaving a zone.
public partial class ZonePacketHandler
{
    [Packet(4023, typeof(SC_ZoneLeave))]
    public void Process_SC_ZONE_LEAVE(IPacket packet)
    {
        var recv = (SC_ZoneLeave)packet;
        if (recv.result == eCommonResult.Success)
        {
            SuccessOnZoneleaveOrRecaptcha(recv.charGuid, recv.zoneId, recv.zoneChangeType);
        }
        else
        {
            if (recv.result == eCommonResult.RequestReCaptha)
                GameManager.Instance.RunRecaptcha();
            // Restores the controls after a captcha request too, because this build has no captcha.
            ZoneUtil.RestoreWhenZoneLeaveFail();
            PacketMsgHandler.ShowMsg(recv);
        }
    }

    /// <summary>Continues the zone change that waited for a captcha.</summary>
    [Packet(17001, typeof(SC_AuthReCaptha))]
    public void Process_SC_AuthReCaptcha(IPacket packet)
    {
        var recv = (SC_AuthReCaptha)packet;
        if (recv.result == eCommonResult.Success)
            SuccessOnZoneleaveOrRecaptcha(recv.charGuid, recv.zoneId, recv.zoneChangeType);
        else
            GameManager.ShowRecaptchaFailPopup(GameManager.RecaptchaAtLogin); // RecaptchaAtLogin only selects the error code in the text
    }

    public static void SuccessOnZoneleaveOrRecaptcha(long charGuid, int zoneId, eZoneChangeType zoneChangeType)
    {
        AccountInfo.Instance.UpdateLastZoneId(charGuid, zoneId);
        SceneLoader.Instance.RecvZoneLeave(zoneChangeType);
    }

    /// <summary>Stores the account's last zone, runs OnZoneLeave of all managers in <see cref="ContentsManager"/>, and clears the queued popups.</summary>
    public static void ZoneClearData(int zoneId)
    {
        // Stores only fields and villages as the account's last zone.
        var zone = DataManager.Instance.GetZoneSettingData(zoneId);
        if (zone?.zoneType is ZoneSettingData.eZoneType.Field or ZoneSettingData.eZoneType.Village)
            AccountInfo.Instance.lastZoneId = (short)zoneId;
        ContentsManager.Instance.OnZoneLeave();
        UIPopupQueue.Instance.ClearQueue();
    }

    /// <summary>Clears data such as the character's mails, so that the next character does not get it.</summary>
    public static void ClearMyData()
    {
        ShopManager.instance.ClearData();
        MailManager.Instance.InitAllMail([]);
        ZoneUtil.actionWhenUnlockSendZoneLeave = null;
        ZoneManager.goldPenaltyValue = 0;
    }

    /// <summary>Leaves the zone for the destination that the server has stored. After an error, shows a message instead.</summary>
    [Packet(4101, typeof(SC_Zone_Move))]
    public void Process_SC_ZONE_MOVE(IPacket packet)
    {
        var result = ((SC_Zone_Move)packet).result;
        if (result == eCommonResult.Success)
        {
            ZoneUtil.SendZoneLeave(eZoneChangeType.None);
            return;
        }
        var isShown = ShowCustomePopupShowMessage(result, values: null);
        if (!isShown)
            PacketMsgHandler.ShowMsg(nameof(SC_Zone_Move), result);
        if (ZonePlayer.IsInstall)
            ZonePlayer.Instance.SetPlayerControlLock(isLock: false);
    }

    [Packet(4041, typeof(SC_ZoneForceChange))]
    public void Process_SC_ZONE_FORCE_CHANGE(IPacket packet)
    {
        var type = ((SC_ZoneForceChange)packet).zoneChangeType;
        UIPopupQueue.Instance.ClearQueue();
        // Does not leave the zone at the end of a battlefield.
        if (type == eZoneChangeType.BattleFieldEnd)
            return;
        if (type == eZoneChangeType.TimeLimit && SceneLoader.Instance.GetZoneData()?.GetTimeGroupData() is { } group)
        {
            QuestManager.Instance.OnTimeLimitZoneProcessTime(group.timeGroupId, processTime: 0, isCompleted: true);
            // After the exit, shows that the player has used up today's time in the dungeon.
            var message = Localization.Get("UIInstantDungeonEnterFail")!;
            DungeonManager.Instance.AddNotifyAfterExitDungeon(message, SceneLoader.Instance.enterZoneId);
            // Keeps it in the chat too, for players who were away.
            ChatManager.Instance.SystemNotifyOnBoth(message, eChatType.System);
        }
        SceneLoader.ForceSendZoneLeave(type);
    }

    /// <summary>Shows an error if the server rejects a return to the base. Does nothing after a success.</summary>
    [Packet(4035, typeof(SC_ZoneReturnBase))]
    public void Process_SC_ZONE_RETURNBASE(IPacket packet) => Succeeded(packet);

    /// <summary>Shows an error if a dungeon can't be opened. A success needs no handling.</summary>
    [Packet(8203, typeof(SC_DungeonOpen))]
    public void Process_SC_DUNGEON_OPEN(IPacket packet)
    {
        if (packet is SC_DungeonOpen { commonResult: eCommonResult.BlockedByDebuff })
            Toast.Say("UIFieldMsgDimensionCrackBanned");
        else
            Succeeded(packet);
    }
}
