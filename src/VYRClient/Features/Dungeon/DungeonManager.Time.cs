using VYRShareLib;

namespace VYRClient;

// Stores the daily time limits of dungeons, as the server last sent them.
public partial class DungeonManager
{
    const int NpcTalkSound = 75250;

    /// <summary>Whether the entrance popup of a dungeon waits for the server to send the remaining time.</summary>
    bool sendingPkPopup;

    /// <summary>Whether <see cref="LoadAndCreateAllTimeDungeonList"/> has run.</summary>
    bool initData;

    /// <summary>Ids of the NPC and the zone for the waiting entrance popup.</summary>
    int sendingzId, sendingenterZoneId;

    public Dictionary<int, List<UIDungeonInfo>> dicTimeDungeonInfo { get; } = [];
    public List<int> timeDungeonInfoSortedDungeonTypes { get; } = [];
    public static List<UITimeLimitZone> timeLimitZoneList => AccountInfo.Instance.timeLimitZoneList;

    public void GetTimeDungeonListToServer() => NetworkManager.Instance.SendPacket(new CS_Zone_TimeLimit_List());

    /// <summary>Requests the remaining times for the popup of a dungeon's NPC. The reply updates the popup.</summary>
    public void GetTimeDungeonListToServerInPopup(int zId, int enterzoneId)
    {
        sendingzId = zId;
        sendingenterZoneId = enterzoneId;
        sendingPkPopup = true; // the reply then updates the popup
        GetTimeDungeonListToServer();
    }

    public void OpenAwaitedEnterPopup()
    {
        if (!sendingPkPopup)
            return; // no popup waits for the server's reply
        sendingPkPopup = false;
        // Does nothing if the player has closed the popup before the server's reply.
        if (!PopupDungeonEnter.IsShowUI())
            return;
        PopupDungeonEnter.Open(sendingzId, sendingenterZoneId);
        UIManager.Instance.PlayNpcTalkSoundEffect(NpcTalkSound);
        sendingzId = 0;
        sendingenterZoneId = 0;
    }

    public void SetTimeLimitZoneList(List<TimeLimitZone> zones)
    {
        timeLimitZoneList.Clear();
        zones.ForEach(SetTimeLimitZone);
    }

    public void SetTimeLimitZone(TimeLimitZone zone)
    {
        if (FindUITimeLimitZone(zone.timeGroupId) is { } known)
            known.Copy(zone);
        else
            timeLimitZoneList.Add(new UITimeLimitZone(zone));
    }

    public void OnTimeLimitTimeBuy(TimeLimitZone zone)
    {
        SetTimeLimitZone(zone);
        RefreshInDungeon();
    }

    /// <summary>Returns a zone group's times, or null if the server has not sent them.</summary>
    public UITimeLimitZone? IsHasData(int timeGroupId) => FindUITimeLimitZone(timeGroupId);
    public UITimeLimitZone? FindUITimeLimitZone(int timeGroupID) => timeLimitZoneList.Find(zone => zone.timeGroupId == timeGroupID);
    [PublicAPI] public void ClearTimeLimitZoneList() => timeLimitZoneList.ForEach(zone => zone.Clear());

    /// <summary>Returns the seconds left in a group of time-limited zones.</summary>
    public float GetTimeData(int timeGroupId)
    {
        var times = IsHasData(timeGroupId);
        return times?.remainTime ?? Zones.GetTimeGroupDataByGroupId(timeGroupId)?.timeValue * 60 ?? 0;
    }

    public void RefreshTimerBySpawn() => RefreshInDungeon();

    /// <summary>Shows the time left in the current dungeon, if it has a daily limit.</summary>
    public void RefreshInDungeon()
    {
        if (DungeonUtil.CurrentZone is not { } zone || !zone.IsTimeDungeon() || ManorManager.instance.IsBattleEnterTimeCurrentZone())
            return;
        if (UIManager.Open<WidgetHudDungeon>() is not { } timer)
            return;
        var secondsLeft = (int)GetTimeData(zone.GetTimeDataGroupId());
        timer.OnRefreshInDungeon(secondsLeft);
    }

    public void LoadAndCreateAllTimeDungeonList()
    {
        if (initData)
            return;
        foreach (var row in Zones.GetAllTimeLimitDungeonGroupDatas())
        {
            var zone = Zones.GetZoneSettingData(row.zoneId)!;
            dicTimeDungeonInfo.TryAdd(row.dungeonType, []);
            dicTimeDungeonInfo[row.dungeonType].Add(new UIDungeonInfo(zone.zoneNameKey, row.dungeonTexture, row.dungeonDesc,
                zone.minLevel, zone.maxLevel, row.dungeonType, row.dungeonGroupId, zone.zoneId, row.timeGroupId, row.npcZoneId, row.cost, row.isHide));
        }
        var order = Zones._timeLimitDungeonTypesOrdered ?? [];
        timeDungeonInfoSortedDungeonTypes.AddRange(dicTimeDungeonInfo.Keys.OrderBy(type => order.Contains(type) ? order.IndexOf(type) : int.MaxValue));
        initData = true;
    }

    public List<UIDungeonInfo>? GetListDungeon(int dungeonType) => dicTimeDungeonInfo.GetValueOrDefault(dungeonType);
    public void SendMoveToNPC(eZoneMoveType type, int id) => ZoneUtil.SendZoneMove(type, id);
}
