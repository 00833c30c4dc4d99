/*
 * Carries event requests to the server and its replies back to the client. The Send methods return
 * no result; a reply arrives later in the Process method whose Packet attribute names its number
 * and type. Handlers that use a reply pass it to WebEventManager, usually after checking its
 * result. There are two checks: Succeeded, and WebEventSucceeded, which also runs
 * GuildActionByError after a failure. Some lists are requested without any action by the player,
 * so their handlers keep quiet about FailOnCheckWebEvent.
 */
using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    static WebEventManager WebEvents => WebEventManager.instance;

    /// <summary>
    /// Sends three independent requests. Their replies arrive in separate handlers, so no event
    /// data is ready yet when this method returns.
    /// </summary>
    public static void RefreshWebEventBySpawn()
    {
        WebEventManager.instance.SendWebEventInfo();
        SendWebEventAttenanceList();
        SendWebEventKillCountList();
    }

    public static void SendWebEventInfo() => NetworkManager.Instance.SendPacket(new CS_WebEventInfo());
    public static void SendWebEventAttenanceList() => NetworkManager.Instance.SendPacket(new CS_WebEventAttenanceList());
    public static void SendWebEventKillCountList() => NetworkManager.Instance.SendPacket(new CS_WebEventKillCountList());
    [PublicAPI] public static void SendWebEventKillCountReward(int reqStep) => NetworkManager.Instance.SendPacket(new CS_WebEventKillCountReward { reqStep = reqStep });
    public static void SendWebEventAttenance7daysList() => NetworkManager.Instance.SendPacket(new CS_WebEventAttenance7daysInfo());
    public static void SendWebEventAttenance7daysReward(int reqStep) => NetworkManager.Instance.SendPacket(new CS_WebEventAttenance7daysReward { reqStep = reqStep });
    /// <summary>
    /// A request names a single coupon event, so several running coupon events need one request
    /// each.
    /// </summary>
    public static void SendWebEventCouponList(eEventType eventType) => NetworkManager.Instance.SendPacket(new CS_WebEventCouponList { eventType = eventType });
    public static void SendWebEventLevelList() => NetworkManager.Instance.SendPacket(new CS_WebEventLevelupList());
    public static void SendWebEventLevelReward(int reqStep) => NetworkManager.Instance.SendPacket(new CS_WebEventLevelReward { reqStep = reqStep });
    [PublicAPI] public static void SendWebEventConnectList() => NetworkManager.Instance.SendPacket(new CS_WebEventConnectList());
    [PublicAPI] public static void SendWebEventConnectReward(int reqStep) => NetworkManager.Instance.SendPacket(new CS_WebEventConnectReward { reqStep = reqStep });

    /// <summary>
    /// Sends the event type along with the step, because the step alone would be ambiguous: the
    /// accumulated and the sequence event can both have a step 1.
    /// </summary>
    public static void SendWebEventAttenanceReward(eEventType eventType, int reqStep) =>
        NetworkManager.Instance.SendPacket(new CS_WebEventAttenanceReward { reqEventType = eventType, reqStep = reqStep });

    public static void SendWebEventCouponReward(eEventType eventType, int reqStep) =>
        NetworkManager.Instance.SendPacket(new CS_WebEventCouponReward { eventType = eventType, reqStep = reqStep });

    [Packet(14101, typeof(SC_WebEventInfo))]
    public void Process_SC_WebEventInfo(IPacket packet)
    {
        // The cast relies on the type given in the Packet attribute above, so the two must be
        // changed together.
        var recv = (SC_WebEventInfo)packet;
        if (!WebEventSucceeded(recv))
            return;
        // Must run before the refresh below, because RefreshEventUI builds its tabs from the
        // manager's event map.
        WebEvents.Process_SC_WebEventInfo(recv);
        // A hidden window can be skipped, because it requests the event info itself when it is
        // enabled.
        if (UIManager.Find<WindowEvent>() is { IsActiveAndEnabled: true } window)
            window.RefreshEventUI();
    }

    [Packet(14005, typeof(SC_WebEventAttenanceList))]
    public void Process_SC_WebEventAttenanceList(IPacket packet)
    {
        var recv = (SC_WebEventAttenanceList)packet;
        // Shows no message for FailOnCheckWebEvent, because the client also requests this list automatically.
        if (recv.result != eCommonResult.FailOnCheckWebEvent && Succeeded(recv))
            WebEvents.Process_SC_WebEventAttenanceList(recv);
        // Stands outside the condition, so that the popup task hears of failures too. It comes
        // last, so that a received list has already been handed over.
        WebEvents.OnResult_AttendancePopupTask(WebEventManager.AttendancePopupTaskType.Normal_28Days, recv.result);
    }

    [Packet(14007, typeof(SC_WebEventAttenanceReward))]
    public void Process_SC_WebEventAttenanceReward(IPacket packet)
    {
        var recv = (SC_WebEventAttenanceReward)packet;
        // Returns on failure, so that the toast and the achievement follow only a reward that the
        // server has granted.
        if (!WebEventSucceeded(recv))
            return;
        Toast.Say("UIAttendanceReceiveinfo");
        WebEvents.Process_SC_WebEventAttenanceReward(recv);
        PlatformManager.Instance.OnAchievementClear(ThirdPartySymbols._ACHIEVEMENT_Attend);
    }

    [Packet(14021, typeof(SC_WebEventAttenance7daysList))]
    public void Process_SC_WebEventAttenance7daysList(IPacket packet)
    {
        var recv = (SC_WebEventAttenance7daysList)packet;
        // Hands over the reply before any check of its result, so the manager sees failures as
        // well. Its return value then decides whether a message is still needed.
        var isHandled = WebEvents.Process_SC_WebEventAttenance7daysList(recv);
        // Shows no message for FailOnCheckWebEvent, because the client also requests this list automatically.
        if (!isHandled && recv.result != eCommonResult.FailOnCheckWebEvent)
            PacketMsgHandler.ShowMsg(recv);
    }

    [Packet(14023, typeof(SC_WebEventAttenance7daysReward))]
    public void Process_SC_WebEventAttenance7daysReward(IPacket packet)
    {
        // Uses Succeeded instead of WebEventSucceeded, so a failure here does not call
        // GuildActionByError.
        if (!Succeeded(packet, out SC_WebEventAttenance7daysReward recv))
            return;
        Toast.Say("UIAttendanceReceiveinfo");
        WebEvents.Process_SC_WebEventAttenance7daysReward(recv);
    }

    [Packet(14013, typeof(SC_WebEventCouponList))]
    public void Process_SC_WebEventCouponList(IPacket packet)
    {
        var recv = (SC_WebEventCouponList)packet;
        // The order of the tests matters: FailOnCheckWebEvent ends the condition before
        // WebEventSucceeded can show an error or run GuildActionByError. The coupon tab requests
        // these lists by itself when it opens.
        if (recv.result != eCommonResult.FailOnCheckWebEvent && WebEventSucceeded(recv))
            WebEvents.Process_SC_WebEventCouponList(recv);
    }

    [Packet(14015, typeof(SC_WebEventCouponReward))]
    public void Process_SC_WebEventCouponReward(IPacket packet)
    {
        var recv = (SC_WebEventCouponReward)packet;
        // After a refusal the manager is not called, and the player only gets the error that
        // WebEventSucceeded reports.
        if (WebEventSucceeded(recv))
            WebEvents.Process_SC_WebEventCouponReward(recv);
    }

    [Packet(14017, typeof(SC_WebEventLevelupList))]
    public void Process_SC_WebEventLevelupList(IPacket packet)
    {
        // FailOnCheckWebEvent gets no exception here. The level tab requests this list only if the
        // event was running when the tab opened, so that result is not an expected answer.
        if (Succeeded(packet, out SC_WebEventLevelupList recv))
            WebEvents.Process_SC_WebEventLevelUpList(recv);
    }

    [Packet(14019, typeof(SC_WebEventLevelReward))]
    public void Process_SC_WebEventLevelReward(IPacket packet)
    {
        if (Succeeded(packet, out SC_WebEventLevelReward recv))
            WebEvents.Process_SC_WebEventLevelUpReward(recv);
    }

    [Packet(14001, typeof(SC_WebEventConnectList))]
    public void Process_SC_WebEventConnectList(IPacket packet)
    {
        // Uses nothing from the list. WebEventSucceeded is called only for its handling of errors,
        // so its return value is dropped; FailOnCheckWebEvent skips even that.
        if (packet is not SC_WebEventConnectList { result: eCommonResult.FailOnCheckWebEvent })
            WebEventSucceeded(packet);
    }

    [Packet(14003, typeof(SC_WebEventConnectReward))]
    public void Process_SC_WebEventConnectReward(IPacket packet) { }

    /// <summary>Whether a request succeeded. If not, shows the error, and runs <see cref="GuildActionByError"/>.</summary>
    static bool WebEventSucceeded(IPacket reply)
    {
        // Packets passed to this method must implement IReply, otherwise the cast throws.
        var result = ((IReply)reply).Result;
        // On failure, the guild action runs before Succeeded reports the error. On success, only
        // Succeeded runs.
        if (result != eCommonResult.Success)
            GuildActionByError(result);
        return Succeeded(reply);
    }
}
