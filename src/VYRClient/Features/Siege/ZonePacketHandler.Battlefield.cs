using VYRShareLib;

namespace VYRClient;

// Handles the phases of manor battles, and the crown's countdown in sieges.
public partial class ZonePacketHandler
{
    /// <summary>Time for showing a manor battle's result. The server's remaining time includes it.</summary>
    public static readonly TimeSpan ManorAftermath = TimeSpan.FromMinutes(1);

    /// <summary>Longest valid duration of a battle, in milliseconds. A longer one, or NaN, counts as 0.</summary>
    const double LongestBattle = 24 * 60 * 60 * 1000;

    /// <param name="bSet">true to start the countdown at <paramref name="remainTimeMs"/>, false to keep the running countdown and only refresh the widget</param>
    public static void Recv_OnBattleSiegeCrownTime(double remainTimeMs, bool bSet)
    {
        if (UIManager.Open<WidgetHudSiegeCrown>() is not { } gauge)
            return;
        // Hides the gauge. SetData and UpdateData show it again if the countdown is running.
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

    /// <summary>Does nothing, because the results of battles arrive in other messages.</summary>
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
        // Subtracts ManorAftermath, which the server's time includes. If remain is negative, the HUD shows 0.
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
