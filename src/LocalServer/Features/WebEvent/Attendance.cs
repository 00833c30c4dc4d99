/*
 * Counts the days on which a character is present, and pays out rewards on three kinds of track:
 * total days, days in a row, and the first week. CountToday updates the counters in
 * Character.Attended, and runs when the day turns or a client asks for a list. Reached turns a
 * counter into step bits, which WebEvents.Claim and EndTrack use to decide what is earned.
 * TotalState and RowState select the variant of the first two tracks, and change only when their
 * track restarts.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Counts attended days, and gives rewards for them.</summary>
static class Attendance
{
    const eEventType FirstWeek = eEventType.Attendance7daysEvent;

    /// <summary>Absence after which a character gets the rewards for returning players.</summary>
    static readonly TimeSpan LongAbsence = TimeSpan.FromDays(14);

    public static void Register(GameServer server)
    {
        server.InZone<CS_WebEventAttenanceList, SC_WebEventAttenanceList>((player, _) => List(player));
        server.InZone<CS_WebEventAttenanceReward, SC_WebEventAttenanceReward>(Reward);
        server.InZone<CS_WebEventAttenance7daysInfo, SC_WebEventAttenance7daysList>((player, _) => ListFirstWeek(player));
        server.InZone<CS_WebEventAttenance7daysReward, SC_WebEventAttenance7daysReward>(RewardFirstWeek);
        // Counts the new day at once, because clients request it a minute later, when the player may have left.
        server.Schedule.DayTurned += player =>
        {
            // Bots have no attendance to count.
            if (player.BotPlayer is null)
                CountToday(player);
        };
    }

    /// <summary>
    /// Counts today once, however often it is called: the second call finds Last equal to today.
    /// Without live events it changes nothing.
    /// </summary>
    public static AttendedDays CountToday(Player player)
    {
        var days = player.Character.Attended;
        var today = player.Server.Schedule.Today;
        if (days.Last == today || !player.Server.Servers.Options.HasLiveEvents)
            return days;
        // Must be worked out before Last and Ever change below, because it depends on both.
        var state = StateOn(today, days);
        // Restarts the total after the last reward or a long absence.
        if (days.Total >= Length(TotalTrack(days)) || state == eUserAttendanceState.Comeback)
        {
            // Must run before the total and its state are reset, because EndTrack uses them to
            // find the track and the steps reached. The same order holds for the days in a row.
            EndTrack(player, TotalTrack(days));
            days.Total = 0;
            days.TotalState = state;
        }
        // Restarts after the last step or a missed day. If the last day was Monday, Tuesday
        // continues the row, but Wednesday starts again.
        if (days.InRow >= Length(ConsecutiveTrack(days)) || today - days.Last > TimeSpan.FromDays(1))
        {
            EndTrack(player, ConsecutiveTrack(days));
            days.InRow = 0;
            days.RowState = state;
        }
        days.Last = today;
        days.Ever++;
        days.Total++;
        days.InRow++;
        player.Save();
        return days;
    }

    /// <summary>Returns a bit for each step that the character has reached on a reward track.</summary>
    public static int Reached(Player player, eEventType track)
    {
        // With steps at days 1, 2 and 3 and a count of 2, the bits of the first two steps are set.
        var count = DaysOn(track, player.Character.Attended);
        return WebEvents.Bits(WebEvents.Steps(track).Where(step => DaysFor(step) <= count));
    }

    /// <summary>
    /// Returns the counter behind a track. A track that is not the character's current variant
    /// gives 0, so its steps do not count as reached on the strength of another track's days.
    /// </summary>
    static int DaysOn(eEventType track, AttendedDays days)
    {
        if (track == FirstWeek)
            return days.Ever;
        if (track == TotalTrack(days))
            return days.Total;
        return track == ConsecutiveTrack(days) ? days.InRow : 0;
    }

    /// <summary>Whether the first seven attended days are over and all their rewards are claimed.</summary>
    public static bool IsFirstWeekOver(Player player) =>
        player.Character.Attended.Ever > Length(FirstWeek) && WebEvents.Taken(player, FirstWeek) == Reached(player, FirstWeek);

    /// <summary>
    /// Tests Ever first, because Last means nothing before the first counted day. An absence of
    /// exactly 14 days is still Normal.
    /// </summary>
    static eUserAttendanceState StateOn(DateTime today, AttendedDays days)
    {
        if (days.Ever == 0)
            return eUserAttendanceState.Newbie;
        return today - days.Last > LongAbsence ? eUserAttendanceState.Comeback : eUserAttendanceState.Normal;
    }

    static eEventType TotalTrack(AttendedDays days) => days.TotalState switch
    {
        eUserAttendanceState.Newbie => eEventType.AttendanceAccumulateNewbieEvent,
        eUserAttendanceState.Comeback => eEventType.AttendanceAccumulateComebackEvent,
        _ => eEventType.AttendanceAccumulateEvent,
    };

    static eEventType ConsecutiveTrack(AttendedDays days) => days.RowState switch
    {
        eUserAttendanceState.Newbie => eEventType.AttendanceSequentiallyNewbieEvent,
        eUserAttendanceState.Comeback => eEventType.AttendanceSequentiallyComebackEvent,
        _ => eEventType.AttendanceSequentiallyEvent,
    };

    /// <summary>
    /// The larger of the two values is the day on which a step is due: eventValue 0 with index 3
    /// means day 3.
    /// </summary>
    static int DaysFor(WebEventData step) => Math.Max(step.eventValue, step.index);
    /// <summary>
    /// A track without steps has length 0, because DefaultIfEmpty keeps Max from throwing.
    /// </summary>
    static int Length(eEventType track) => WebEvents.Steps(track).Select(DaysFor).DefaultIfEmpty().Max();

    /// <summary>Mails a reward track's earned but unclaimed rewards, and resets its claimed steps.</summary>
    static void EndTrack(Player player, eEventType track)
    {
        // Keeps bits that are reached but not taken: reached 0111 and taken 0011 leave 0100, so
        // only the third step is mailed.
        var unclaimed = Reached(player, track) & ~WebEvents.Taken(player, track);
        foreach (var step in WebEvents.Steps(track).Where(step => (WebEvents.Bit(step) & unclaimed) != 0))
            WebEvents.Mail(player, step.rewardGroupID);
        // Forgets the claimed steps, so that they can be earned again if the track is repeated.
        player.Character.TakenSteps.Remove(track);
    }

    static SC_WebEventAttenanceList List(Player player)
    {
        // Counts first, so that the reply already includes today.
        var days = CountToday(player);
        return new()
        {
            attendanceAccumulateState = days.TotalState,
            attendanceAccumulateCondition = Reached(player, TotalTrack(days)),
            attendanceAccumulateRewardValue = WebEvents.Taken(player, TotalTrack(days)),
            attendanceSequentiallyState = days.RowState,
            attendanceSequentiallyStep = days.InRow,
            attendanceSequentiallyStepCondition = Reached(player, ConsecutiveTrack(days)),
            attendanceSequentiallyRewardValue = WebEvents.Taken(player, ConsecutiveTrack(days)),
        };
    }

    static SC_WebEventAttenanceReward Reward(Player player, CS_WebEventAttenanceReward request)
    {
        // Passes the steps reached on the requested track, so the claim is judged by the
        // character's own counter and not by the request.
        var result = WebEvents.Claim(player, request.reqEventType, request.reqStep, Reached(player, request.reqEventType));
        return new()
        {
            result = result,
            eventType = request.reqEventType,
            rewardValue = WebEvents.Taken(player, request.reqEventType),
            attendanceAccumulateState = player.Character.Attended.TotalState,
            attendanceSequentiallyState = player.Character.Attended.RowState,
        };
    }

    static SC_WebEventAttenance7daysReward RewardFirstWeek(Player player, CS_WebEventAttenance7daysReward request)
    {
        var reached = Reached(player, FirstWeek);
        var result = WebEvents.Claim(player, FirstWeek, request.reqStep, reached);
        return new() { result = result, rewardValue = WebEvents.Taken(player, FirstWeek), stepCondition = reached };
    }

    static SC_WebEventAttenance7daysList ListFirstWeek(Player player)
    {
        var days = CountToday(player);
        // On the week's last day, Ever only equals the length, so the list still shows. It also
        // stays afterwards until all reached rewards are claimed.
        if (!WebEvents.Runs(player, FirstWeek) || IsFirstWeekOver(player))
            return new() { result = eCommonResult.TimeOutWebEvent };
        // Ever keeps growing after the week, so the step is capped: 9 attended days on a track of
        // 7 show as 7.
        return new() { step = Math.Min(days.Ever, Length(FirstWeek)), stepCondition = Reached(player, FirstWeek), rewardValue = WebEvents.Taken(player, FirstWeek) };
    }
}
