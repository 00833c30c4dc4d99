using VYRShareLib;

namespace VYRClient;

// The phases of the battles for manors, and the time of a castle's crown.
public partial class ZonePacketHandler
{
    /// <summary>The server counts a manor's battle so much longer than it is fought.</summary>
    public static readonly TimeSpan ManorAftermath = TimeSpan.FromMinutes(1);

    /// <summary>In milliseconds. What is longer, or no number at all, is no time of a battle.</summary>
    const double LongestBattle = 24 * 60 * 60 * 1000;

    /// <param name="bSet">False only redraws, and keeps the time that is running.</param>
    public static void Recv_OnBattleSiegeCrownTime(double remainTimeMs, bool bSet)
    {
        if (UIManager.Open<WidgetHudSiegeCrown>() is not { } gauge)
            return;
        // The calls below show it again while the crown's time runs.
        gauge.Hide();
        var castleId = SiegeManager.instance.GetCurrentCastleId();
        if (bSet)
            gauge.SetData(castleId, remainTimeMs);
        else
            gauge.UpdateData(castleId);
    }

    [Packet(4051, typeof(SC_ZoneBattleNotify))]
    public void Process_SC_ZONE_BATTLE_NOTIFY(IPacket packet)
    {
        var recv = (SC_ZoneBattleNotify)packet;
        if (recv.type == eBattleFieldType.ManorScramble)
            Process_ManorScramble(recv);
        else if (recv.type == eBattleFieldType.SiegeWarfare)
            Process_SiegeWarfare(recv);
    }

    /// <summary>Results come with the messages of each kind of battle.</summary>
    [Packet(5005, typeof(SC_BattleResult))]
    public void Process_SC_BATTLE_RESULT(IPacket packet) { }

    static void Process_SiegeWarfare(SC_ZoneBattleNotify recv)
    {
        var zone = DataManager.Instance.GetZoneSettingData(SceneLoader.Instance.enterZoneId);
        if (zone?.zoneMode == ZoneSettingData.eZoneMode.SiegeWarfare && recv.notify == eBattleNotify.SiegeWarOwnCrownTime)
            Recv_OnBattleSiegeCrownTime(GameManager.Instance.GetRemainClientTimeSpan(recv.endTime).TotalMilliseconds, bSet: true);
    }

    static void Process_ManorScramble(SC_ZoneBattleNotify recv)
    {
        var manors = ManorManager.instance;
        var manorId = recv.manorInfo.manorId;
        var guilds = recv.manorScrambleGuild;
        var remainMs = recv.remainTime is > 0 and < LongestBattle ? recv.remainTime : 0;
        var remain = TimeSpan.FromMilliseconds(remainMs) - ManorAftermath;
        switch (recv.notify)
        {
            case eBattleNotify.ScrambleEnterStart:
                manors.OnBattleEnterTimeStartNotied(manorId, guilds, recv);
                break;
            case eBattleNotify.ScrambleEnterEnd:
                manors.OnBattleEnterTimeEndNotification(manorId);
                break;
            case eBattleNotify.Start:
                manors.OnBattleStart(recv.manorInfo, remain, guilds);
                break;
            case eBattleNotify.TimeSync:
                manors.OnSyncBattleTime(manorId, remain);
                manors.OnBattleUpdate(recv.manorInfo, guilds);
                break;
            case eBattleNotify.Result:
                if (manors.IsManorZone(SceneLoader.Instance.enterZoneId))
                    manors.OnBattleResult(manorId, recv.winGuildName, guilds);
                manors.OnBattleEnd(manorId);
                break;
        }
    }
}
