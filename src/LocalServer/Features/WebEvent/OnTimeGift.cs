/*
 * Shows clients the evening gift event and pays the gift on request. The account stores the date
 * of its last gift, and both the payment check and the claimed flag compare that date with the
 * server's local date. When the day turns, players in a zone get the event again, now unclaimed.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>A gift by mail for playing in the evening, once a day for each account.</summary>
static class OnTimeGift
{
    static readonly TimeSpan Opens = TimeSpan.FromHours(18), Closes = TimeSpan.FromHours(23);

    /// <summary>Tolerance for clients whose clock is slightly off.</summary>
    static readonly TimeSpan Margin = TimeSpan.FromMinutes(1);

    public static void Register(GameServer server)
    {
        server.InZone<CS_OnTimeEventInfo>((player, _) => SendEvent(player));
        server.InZone<CS_OnTimeEventReward>((player, _) => Pay(player));
        server.Schedule.DayTurned += player =>
        {
            if (player.IsInZone)
                SendEvent(player);
        };
    }

    static void Pay(Player player)
    {
        var now = player.Server.Clock.LocalNow;
        // With the margin, the server accepts claims from 17:59 to 23:01 local time, although
        // SendEvent announces 18:00 to 23:00.
        var isOpen = player.Server.Servers.Options.HasLiveEvents && now.TimeOfDay >= Opens - Margin && now.TimeOfDay <= Closes + Margin;
        if (isOpen && player.Account.OnTimeGiftDate != now.Date)
        {
            // The date belongs to the account, so a second character of the same account gets
            // nothing that day.
            player.Account.OnTimeGiftDate = now.Date;
            foreach (var gift in ServerTables.All.loaderEvent.GetSvrEventDefaultRewardDataList())
                WebEvents.Mail(player, gift.rewardGroupId);
            player.Save();
        }
        // Also answers a refused claim, so that the client sees the current state again.
        SendEvent(player);
    }

    static void SendEvent(Player player)
    {
        var today = player.Server.Clock.LocalNow.Date;
        var isClaimed = player.Account.OnTimeGiftDate == today;
        var evening = new OnTimeEventInfoForPacket
        {
            guid = "evening",
            reserveStartTime = today,
            reserveEndTime = today.AddYears(1),
            repeatWeekly = eDayofWeek.Everyday,
            repeatStartTime = today + Opens,
            repeatEndTime = today + Closes,
            rewardValue = isClaimed ? 1 : 0,
        };
        player.Send(new SC_OnTimeEventInfo { onTimeEventInfoList = player.Server.Servers.Options.HasLiveEvents ? [evening] : [] });
    }
}
