/*
 * Looks up the area at the character's position and applies its rules, name and music.
 * UpdatePCAreaType stores the area's types, which IsTownArea reads. The coroutine NotifyAreaChange
 * polls separately and compares area ids to detect a change. Area music plays at Field priority,
 * while UpdateBattleBGM reserves or clears a track at Battle priority.
 */
using System.Collections;
using VYRShareLib;

namespace VYRClient;

// The area in which the character is: its name, music and rules.
public partial class ZonePlayer
{
    /// <summary>An area id that is a multiple of this number stands for the whole zone.</summary>
    public const int WholeZoneArea = 1000;
    const float BattleMusicPeriod = 3;

    public eAreaPKType PCAreaPKType = eAreaPKType.SaftyArea;
    public eZoneAreaType PCAreaType;

    eZoneAreaType _preAreatype;
    float _checkbattleBGMdt;

    public bool IsTownArea() => PCAreaType == eZoneAreaType.Town;

    AreaSettingData? AreaHere => ZoneManager.Instance.GetCurrentZoneSettingData()?.GetAreaSettingDataByPosition(Locomotion.Position);

    void UpdatePCAreaType()
    {
        // Without an area here, the types of the last known area stay in force.
        if (AreaHere is not { } area)
        {
            VYRLog.Error($"UpdatePCAreaType: Position is {Locomotion.Position}");
            return;
        }
        PCAreaPKType = (eAreaPKType)area.areaPKType;
        PCAreaType = (eZoneAreaType)area.areaType;
        var isInSiegeArea = PCAreaType == eZoneAreaType.SiegeWar;
        var wasInSiegeArea = _preAreatype == eZoneAreaType.SiegeWar;
        // True on entering and on leaving a siege area, but not between two areas of other types.
        if (isInSiegeArea != wasInSiegeArea)
            AnnounceSiegeArea();
        _preAreatype = PCAreaType;
    }

    IEnumerator NotifyAreaChange()
    {
        // Read only once, so banners keep using the zone in which the coroutine started.
        if (ZoneManager.Instance.GetCurrentZoneSettingData() is not { } zone)
        {
            VYRLog.Error("currentZoneSettingData is not exist id:" + SceneLoader.Instance.enterZoneId);
            yield break;
        }
        short lastAreaId = -1;
        while (true)
        {
            yield return Waiters.Seconds(AreaTypePeriod);
            if (PC == null || AreaHere is not { } area)
                continue;
            ShowAreaName(area);
            // Skips the update of lastAreaId too, so landing in a different area than before the
            // flight still triggers its banner and music.
            if (Locomotion.IsFlight)
                continue;
            if (area.areaId != lastAreaId)
            {
                // For example, 3000 % 1000 is 0, so area 3000 gets no banner, but 3002 can.
                var isWholeZone = area.areaId % WholeZoneArea == 0;
                if (!isWholeZone && !area.hideZoneNotifyUI && !IsManorBattle)
                    ShowAreaBanner(zone.zoneId, area.areaId);
                ChangeAreaBGM(area);
            }
            lastAreaId = area.areaId;
            // Runs on each round on the ground, even if the area is the same.
            UpdateQuestAreas();
        }
    }

    public void ChangeAreaBGM(AreaSettingData area)
    {
        if (!Locomotion.IsFlight)
            BGMManager.Instance.PlayBGM(area.mainBGMId, area.BGMId, BGMPriority.Field, playForce: false, BGMPlayOrder.RandomStart);
    }

    public void PlayBattleBGM()
    {
        if (AreaHere is { } area)
            BGMManager.Instance.ReserveTrack(area.battleBGMId, BGMPriority.Battle, playNextBGM: true, BGMPlayOrder.RandomStart);
    }

    public void StopBattleBGM() => BGMManager.Instance.ClearTrack(BGMPriority.Battle, playNextBGM: true);

    void UpdateBattleBGM()
    {
        var isWaiting = WaitBattleBGMTick(BattleMusicPeriod);
        if (isWaiting)
            return;
        if (IsBattleState)
            PlayBattleBGM();
        else
            StopBattleBGM();
    }

    bool WaitBattleBGMTick(float period) => WaitTick(ref _checkbattleBGMdt, period);
}
