using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The raid on the day's world boss. Messages from the server start and end its phases.</summary>
public class WorldRaidManager : iContents
{
    const float NoticeSeconds = 3;

    public static WorldRaidManager instance => ContentsManager.Get<WorldRaidManager>(eContentsType.WorldRaid)!;
    public static bool IsInstall => ContentsManager.IsInstall;

    /// <summary>Table id of the day's boss, as last sent by the server. 0 before the first message.</summary>
    public int GetCurrentRaidId { get; set; }

    public WorldRaidTimeInfo TimeInfo { get; } = new();

    /// <summary>Takes the player out of the raid, after his death or at its end.</summary>
    public static void RestartStartPoint()
    {
        if (DungeonUtil.CurrentZone is { exitZoneType: ZoneSettingData.eExitZoneType.UseExitZone or ZoneSettingData.eExitZoneType.AllSettingZone })
            ZoneUtil.SendZoneLeave(eZoneChangeType.None);
        else if (DungeonUtil.CurrentZone is not null)
            // Lets the server decide where the player spawns, because the zone has no exit zone.
            ZonePacketHandler.SendZoneMySpawn(eSpawnType.UserSpotSpawn, revivalScroll_mId: 0);
    }

    public void OnZoneEvent(ZoneEventInfo info)
    {
        // Resets the previous raid, because the client may have missed that raid's end during a loading screen.
        if (info is { eventType: eEventType.WorldBossRaidEnter, isStart: true } && TimeInfo.GetRemainWorldRaidTime() == TimeSpan.Zero)
            Reset();
        var remainTimeMs = GameManager.Instance.GetRemainClientTimeSpan(info.endTime).TotalMilliseconds;
        switch (info.eventType, info.isStart)
        {
            case (eEventType.WorldBossRaidEnter, true): PrepareWorldRaid(remainTimeMs); break;
            case (eEventType.WorldBossRaidEnter, false): PrepareEndWorldRaid(); break;
            // Starts the battle at either event. If both arrive, the second sets the remaining time again.
            case (eEventType.WorldBossRaidStartForSpawn or eEventType.WorldBossRaidStartForNotify, true): StartWorldRaid(remainTimeMs); break;
            case (eEventType.WorldBossRaidStartForSpawn or eEventType.WorldBossRaidStartForNotify, false): EndWorldRaid(); break;
        }
    }

    public void PrepareWorldRaid(double remainTimeMs)
    {
        if (TimeInfo.TimeState == WorldRaidTimeInfo.eWorldRaidTimeState.Init)
            PopupHudMessageBoxWith.Show(Localization.Get("UI_WorldBossRaid_OpenMessage"), message: "", NoticeSeconds, isDontClose: false);
        Change(WorldRaidTimeInfo.eWorldRaidTimeState.Ready, remainTimeMs);
    }

    public void PrepareEndWorldRaid() => StartWorldRaid(remainTimeMs: 0);
    public void StartWorldRaid(double remainTimeMs) => Change(WorldRaidTimeInfo.eWorldRaidTimeState.BattleTime, remainTimeMs);

    public void EndWorldRaid()
    {
        Change(WorldRaidTimeInfo.eWorldRaidTimeState.End, remainTimeMs: 0);
        Reset();
    }

    public void Reset() => TimeInfo.Reset();
    public void RefreshWorldRaidTimeUI() => UIManager.Open<WidgetHudWorldRaid>();
    public void RequestToServerOfEnterWorldRaid() => ZoneUtil.SendZoneMove(eZoneMoveType.WorldBossRaid, value: 0);

    public void ShowWorldRaidResultUI(SC_WorldBossRaidResult result)
    {
        UIUtil.ShowResult(PopupWorldRaidResult.Seconds,
            secondsLeft => UIManager.Open<PopupWorldRaidResult>()!.InitFrom(result.isClear, result.resultList, (int)secondsLeft));
    }

    void Change(WorldRaidTimeInfo.eWorldRaidTimeState state, double remainTimeMs)
    {
        TimeInfo.SetRemainWorldRaidTime(remainTimeMs);
        TimeInfo.SetWorldRaidTimeState(state);
        RefreshWorldRaidTimeUI();
    }
}
