/*
 * Holds the value types that the manor code passes around and the guild commands it sends.
 * PeriodDate does the weekly calendar arithmetic, with DaysBetween as the base for its range test,
 * length and waiting time. The remaining records only carry data, and RequestToServer funnels its
 * commands through one private Send.
 */
using System.Numerics;
using VYRShareLib;

namespace VYRClient;

public partial class ManorManager
{
    public const int dayCountOfWeek = 7;

    public enum TeamID { Blue, Red, None }

    public delegate void OnUpdateManorGuardianTeamIDDelegate(TeamID ownerTeamID);

    /// <summary>A weekly period. Its end is exclusive.</summary>
    public readonly record struct PeriodDate(DayOfWeek beginDayOfWeek, TimeSpan beginTime, DayOfWeek endDayOfWeek, TimeSpan endTime)
    {
        /// <summary>
        /// The default value, Sunday 00:00 to Sunday 00:00, contains no moment, because its
        /// exclusive end rejects all of Sunday.
        /// </summary>
        public bool IsInner(DateTime dateTime)
        {
            var day = dateTime.DayOfWeek;
            var time = dateTime.TimeOfDay;
            // Counts days forward from the start, so a period may cross the week's end. Saturday
            // to Monday spans 2 days; Sunday is 1 day in and passes, Tuesday is 3 and fails.
            var isInDays = DaysBetween(beginDayOfWeek, day) <= DaysBetween(beginDayOfWeek, endDayOfWeek);
            var isTooEarly = day == beginDayOfWeek && time < beginTime;
            var isTooLate = day == endDayOfWeek && time >= endTime;
            return isInDays && !isTooEarly && !isTooLate;
        }

        /// <summary>
        /// Saturday 22:00 to Monday 01:00 gives 2 days - 22 h + 1 h = 27 h.
        /// </summary>
        [PublicAPI] public TimeSpan GetPeriodTotalTime() => TimeSpan.FromDays(DaysBetween(beginDayOfWeek, endDayOfWeek)) - beginTime + endTime;

        internal TimeSpan UntilNextBegin(DateTime now)
        {
            var wait = now.Date.AddDays(DaysBetween(now.DayOfWeek, beginDayOfWeek)) + beginTime - now;
            // The wait is negative only if the start was earlier today. On Wednesday at 10:00, a
            // Wednesday 09:00 start gives -1 h, which becomes 6 days 23 h.
            return wait < TimeSpan.Zero ? wait + TimeSpan.FromDays(dayCountOfWeek) : wait;
        }

        /// <summary>
        /// Adding 7 before the remainder keeps the result in 0 to 6, since C# gives a negative
        /// remainder for a negative number.
        /// </summary>
        static int DaysBetween(DayOfWeek from, DayOfWeek to) => (to - from + dayCountOfWeek) % dayCountOfWeek;
    }

    public readonly record struct ServerPeriodDate(DateTime beginDate, DateTime endDate);

    public readonly record struct ManorDeliverGoodsInfo(string guildName, int deliverGoodsValue);

    public readonly record struct ManorOwnerGuildInfo(int guildEmblemID, string? guildName, string? guildMasterName)
    {
        /// <summary>
        /// The guild name alone decides, so the default value counts as no owner.
        /// </summary>
        public bool IsNull => string.IsNullOrEmpty(guildName);
    }

    /// <summary>Character id and position of the guardian. All values are 0 while there is no guardian.</summary>
    public readonly record struct ManorGuardianSpawnInfo(int charID, Vector3 pos);

    /// <param name="guildID">lower 32 bits of the guild's id</param>
    public readonly record struct BattleJoinGuildInfo(string? guildName, int guildID, long emblemID, string? guildMasterName, int teamKillCount, int teamDeathCount);

    public sealed record BattleResultInfo(int manorID, string? winGuildName, List<ManorScrambleGuild> manorScrambleScore);

    public static class RequestToServer
    {
        public static void SendBattleRequest(int manorID) => Send(eGuildCommand.ManorScramble_Apply, manorID);
        public static void SendCancelBattleRequest(int manorID) => Send(eGuildCommand.ManorScramble_Cancel, manorID);
        public static void SendGiveUpOwnedManor() => Send(eGuildCommand.ManorReset, NullManorID);

        static void Send(eGuildCommand command, int manorID) =>
            ZonePacketHandler.SendGuildCommand(command, targetCharName: null, targetCharGuId: 0, args: "", arg1: manorID, arg2: 0);
    }
}
