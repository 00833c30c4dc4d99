using VYRShareLib;

namespace LocalServer;

/// <summary>Sends the calendar of web events, and contains their shared code for claiming rewards.</summary>
static class WebEvents
{
    const int AllSteps = -1;

    public static void Register(GameServer server)
    {
        server.InZone<CS_WebEventInfo, SC_WebEventInfo>((player, _) => Calendar(player));
        // Sends no reply, because clients have no handler for one.
        server.InZone<CS_WebEventKillCountList>((_, _) => { });
        // Sends the calendar when ItemRestoreEvent starts, because it lists this event only while it runs.
        server.Schedule.Started += running =>
        {
            if (running.Row.eventType != eEventType.ItemRestoreEvent)
                return;
            foreach (var player in server.Players.Where(player => player.IsInZone && player.Actor.IsSpawned && Runs(player, running.Row.eventType)))
                player.Send(Calendar(player));
        };
        Attendance.Register(server);
        LevelRewards.Register(server);
        TicketExchange.Register(server);
        OnTimeGift.Register(server);
        ZoneBonuses.Register(server);
    }

    public static List<WebEventData> Steps(eEventType type) => ServerTables.All.loaderWebEvent.GetWebEventDatas(type);
    public static int Bit(WebEventData step) => 1 << (step.index - 1);
    public static int Bits(IEnumerable<WebEventData> steps) => steps.Aggregate(0, (bits, step) => bits | Bit(step));

    public static bool Runs(Player player, eEventType type) => player.Server.Servers.Options.HasLiveEvents
        && ServerTables.All.loaderEvent.GetSvrEvent(type) is { isEnable: not 0 } row && row.startDateTime <= player.Server.Clock.LocalNow;

    /// <summary>Gives the unclaimed reward of a step, or of all reached steps for <see cref="AllSteps"/>.</summary>
    /// <param name="reached">the steps that the player has reached, one bit for each</param>
    /// <param name="pay">gives the rewards of a reward group; null to use <c>Goods.Give</c></param>
    public static eCommonResult Claim(Player player, eEventType type, int step, int reached, Action<int>? pay = null)
    {
        var asked = Steps(type).FindAll(row => step == AllSteps || row.index == step);
        if (!Runs(player, type))
            return eCommonResult.TimeOutWebEvent;
        if (asked.Count == 0)
            return eCommonResult.InvalidEventData;
        if ((Bits(asked) & reached) == 0)
            return eCommonResult.NotEnoughWebEventRewardStep;
        var due = asked.FindAll(row => (Bit(row) & reached & ~Taken(player, type)) != 0);
        if (due.Count == 0)
            return eCommonResult.AlreadyAquireRewardStep;
        player.Character.TakenSteps[type] = Taken(player, type) | Bits(due);
        pay ??= rewardGroupId => Goods.Give(player, SC_ItemObtain.eObtainType.Event, Goods.Reward(player, rewardGroupId));
        due.ForEach(row => pay(row.rewardGroupID));
        player.Save();
        return eCommonResult.Success;
    }

    public static int Taken(Player player, eEventType type) => player.Character.TakenSteps.GetValueOrDefault(type);

    public static void Mail(Player player, int rewardGroupId) =>
        MailSender.Send(player.Server, player.Character, eMailSubType.MassiveMailEvent, ItemStacks.Of(Goods.Reward(player, rewardGroupId)));

    static SC_WebEventInfo Calendar(Player player)
    {
        var days = Attendance.CountToday(player);
        var reply = new SC_WebEventInfo { attendanceAccumulateState = days.TotalState, attendanceSequentiallyState = days.RowState };
        foreach (var row in ServerTables.All.loaderEvent.GetSvrEventDataList()
            .Where(row => row.timeEventType == eTimeEventType.AtDateTime && Runs(player, row.eventType)))
        {
            if (row.eventType == eEventType.Attendance7daysEvent && Attendance.IsFirstWeekOver(player))
                continue;
            // Sends an end date a year ahead, because the client needs one, but these events have no end.
            reply.webEventInfoList.Add(new()
            {
                eventType = row.eventType, reserveStartTime = row.startDateTime, reserveEndTime = player.Server.Schedule.Today.AddYears(1),
            });
            // Despite its name, webEndUserEventList holds the player's progress in running events.
            if (ProgressIn(player, row.eventType) is { } progress)
                reply.webEndUserEventList.Add(progress);
        }
        if (Runs(player, eEventType.ItemRestoreEvent) && player.Server.Schedule.FindRunning(eEventType.ItemRestoreEvent) is { } restoring)
            reply.webEventInfoList.Add(new() { eventType = eEventType.ItemRestoreEvent, reserveStartTime = restoring.Start, reserveEndTime = restoring.End });
        return reply;
    }

    static WebEndUserEventForPacket? ProgressIn(Player player, eEventType type)
    {
        WebEndUserEventForPacket Progress(int reached, int points = 0) =>
            new() { eventType = type, stepCondition = reached, rewardValue = Taken(player, type), reserveFieldValue = points };
        return type switch
        {
            eEventType.LevelUp => Progress(LevelRewards.Reached(player)),
            eEventType.Attendance7daysEvent => Progress(Attendance.Reached(player, type)),
            eEventType.BingoEvent => Progress(player.Character.Bingo.CompleteSteps(), player.Character.Bingo.Points),
            _ => null,
        };
    }
}
