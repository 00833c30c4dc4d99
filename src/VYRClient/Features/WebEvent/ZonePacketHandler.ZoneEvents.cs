/*
 * Sends the requests for on-time events and passes event replies on to the features that react to
 * them. For a zone event list, WebEvents gets the whole packet first, then each event goes in turn
 * to the notice, manor, world raid and siege handling.
 */
using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    public static void SendOnTimeInfo() => NetworkManager.Instance.SendPacket(new CS_OnTimeEventInfo());
    public static void SendOnTimeReward() => NetworkManager.Instance.SendPacket(new CS_OnTimeEventReward());

    [Packet(14201, typeof(SC_OnTimeEventInfo))]
    public void Process_SC_OnTimeEventInfo(IPacket packet) => WebEvents.UpdateOnTimeEventList(((SC_OnTimeEventInfo)packet).onTimeEventInfoList);

    [Packet(4501, typeof(SC_ZoneEventList))]
    public void Process_SC_ZoneEventList(IPacket packet)
    {
        var recv = (SC_ZoneEventList)packet;
        WebEvents.Process_SC_WebEventZoneEvent(recv);
        // One flag serves the whole list, so DispatchManorEvent can see for a later event what it
        // set for an earlier one. Each packet starts again at false.
        var isEntryAnnounced = false;
        foreach (var info in recv.eventList)
        {
            ProcessNotifyEvent(info);
            DispatchManorEvent(info, ref isEntryAnnounced);
            WorldRaidManager.instance.OnZoneEvent(info);
            DispatchSiegeEvent(info);
        }
    }

    static void ProcessNotifyEvent(ZoneEventInfo info)
    {
        var tables = DataManager.Instance;
        // An event without a table row, or with a notice key of 0, shows nothing.
        if (!WebEventManager.HasJustBegun(info) || tables.GetServerEventData(info.Id) is not { notifyEventDataKey: > 0 } row)
            return;
        if (tables.GetNotifyEventData(row.notifyEventDataKey) is { } notice && ZoneManager.IsInstall)
            ZoneManager.Instance.ShowNotifyEventMessage(notice);
    }
}
