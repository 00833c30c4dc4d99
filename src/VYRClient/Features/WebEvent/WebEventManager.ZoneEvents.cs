/*
 * Merges each SC_ZoneEventList message into dicEventInfo and answers questions about running
 * events from it. Process_SC_WebEventZoneEvent updates that dictionary first, then the rewards,
 * which are pruned against it, and finally passes each event to the HUD, chat or colosseum.
 * Lookups by type go through FindZoneEvent. Level buffs are looked up separately, from the level
 * limits in LevelBuffLevelInfo, because the buff that applies depends on the player's level.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

// The running zone events, as received from the server.
public partial class WebEventManager
{
    /// <summary>
    /// Keyed by event id. VerifyData stores only entries with isStart set, so presence here is what
    /// the lookups by type treat as running.
    /// </summary>
    public readonly Dictionary<int, ZoneEventInfo> dicEventInfo = [];

    readonly Dictionary<int, List<NotifyServerEventReward>> ServerEventReward = [];

    /// <summary>For each level buff, the highest character level that gets it.</summary>
    readonly Dictionary<eEventType, int> LevelBuffLevelInfo = new(Comparer);
    readonly List<int> tmpRemoveEventIDs = [];

    public static bool IsLevelBuffEventType(eEventType eventType) => eventType is >= eEventType.Zone_LevelBuff_1 and <= eEventType.Zone_LevelBuff_3;

    public bool IsZoneEventByType(eEventType eventType) => FindZoneEvent(eventType) is not null;
    /// <summary>
    /// Tests the id alone, so it is also true for a started event of another type.
    /// </summary>
    [PublicAPI] public bool IsHottimeEventById(int eventId) => dicEventInfo.GetValueOrDefault(eventId) is { isStart: true };
    /// <summary>
    /// Returns 0 if no such event runs. GetCurrentZoneEventReward then looks up key 0, which gives
    /// null unless an event with id 0 has rewards.
    /// </summary>
    public int GetCurrentRunningZoneEventID(eEventType eventType) => FindZoneEvent(eventType)?.Id ?? 0;
    public int GetCurrentColosseumEnterEventID() => GetCurrentRunningZoneEventID(eEventType.ColosseumEnter);
    public List<NotifyServerEventReward>? GetCurrentZoneEventReward(eEventType eventType) => ServerEventReward.GetValueOrDefault(GetCurrentRunningZoneEventID(eventType));

    public float GetColosseumRemainEnterTime() =>
        FindZoneEvent(eEventType.ColosseumEnter) is { } opening ? (float)GameManager.Instance.GetRemainClientTimeSpan(opening.endTime).TotalSeconds : 0;

    /// <summary>Returns the running event of a fountain type, or null.</summary>
    public ZoneEventInfo? GetCurrentZoneEventInfo_Fountain(eFountainType fountainType)
    {
        ZoneEventInfo? last = null;
        // Several event ids can map to one fountain type. The last running one in table order
        // wins, and a later id that is not running keeps the earlier match.
        foreach (var (eventId, type) in DataManager.Instance.loaderFountain?._fountainServerEventIdDic ?? [])
        {
            if (type == fountainType)
                last = dicEventInfo.GetValueOrDefault(eventId) ?? last;
        }
        return last;
    }

    /// <summary>Returns the level buff for the player's level, or None if no buff covers it.</summary>
    public eEventType GetCurrentZoneLevelBuffEventType()
    {
        var level = EventRewards.OwnLevel;
        // Level 0 has to leave here, because a buff without an entry reads as limit 0 and would
        // match it.
        if (level == 0)
            return eEventType.None;
        // Goes from the lowest buff up, so the first limit that reaches the level wins. With
        // limits 30, 60 and 90, level 45 fails at 30 and gets Zone_LevelBuff_2. This needs limits
        // that rise with the type.
        for (var type = eEventType.Zone_LevelBuff_1; IsLevelBuffEventType(type); type++)
        {
            if (LevelBuffLevelInfo.GetValueOrDefault(type) >= level)
                return type;
        }
        return eEventType.None;
    }

    /// <summary>Returns the level range and grade of a level buff; 0 for other events.</summary>
    public void GetZoneLevelBuffLevelInfo(eEventType eventType, out int from, out int to, out int buffGrade)
    {
        to = LevelBuffLevelInfo.GetValueOrDefault(eventType);
        var isLevelBuff = IsLevelBuffEventType(eventType);
        // A range starts one above the limit of the previous type. With limits 30 and 60, the
        // second buff gives 31 to 60 and grade 2. The first starts at 1, as the type before it
        // normally has no limit.
        from = isLevelBuff ? LevelBuffLevelInfo.GetValueOrDefault(eventType - 1) + 1 : 0;
        buffGrade = isLevelBuff ? eventType - eEventType.Zone_LevelBuff_1 + 1 : 0;
    }

    public void ClearZoneEventData()
    {
        ServerEventReward.Clear();
        LevelBuffLevelInfo.Clear();
        dicEventInfo.Clear();
    }

    /// <summary>Whether an event has just begun, and should be announced.</summary>
    public static bool HasJustBegun(ZoneEventInfo info) => info.isStart && Now - info.startTime < TimeSpan.FromMinutes(1);

    public void Process_SC_WebEventZoneEvent(SC_ZoneEventList message)
    {
        // Despite its name, VerifyData updates dicEventInfo with the received events.
        VerifyData(message.eventList);
        // An empty list changes nothing. Events missing from a list also stay in dicEventInfo,
        // because only an entry with isStart false removes one.
        if (message.eventList.Count == 0)
            return;
        ProcessServerEventRewards(message.serverEventRewardDataList);
        // Ended events pass through here too, so the HUD is also refreshed when a buff stops. Only
        // the colosseum message requires isStart.
        foreach (var info in message.eventList)
        {
            if (info.eventType == eEventType.FountainWorldBuff)
                ShowFountainBuff(info);
            else if (info.eventType == eEventType.HottimeBuff)
                ShowHottimeBuff(info);
            else if (IsLevelBuffEventType(info.eventType))
                ProcessLevelBuffLevelInfo(message.zoneBuffMaxLevelDic);
            else if (info is { isStart: true, eventType: eEventType.ColosseumEnter })
                ColosseumManager.instance.ShowColosseumEnteranceMessage(info);
        }
        // Runs after the loop, so that the HUD is refreshed with the new level limits in place.
        RefreshZoneLevelBuffUI();
    }

    public void RefreshZoneLevelBuffUI()
    {
        if (UIManager.Find<WidgetHudCharacterStatus>() is { } status)
            status.RefreshZoneEventBuff_ZoneLevel();
    }

    static void ShowFountainBuff(ZoneEventInfo info)
    {
        if (UIManager.Find<WidgetHudCharacterStatus>() is { } status)
            status.RefreshZoneEventBuff_Fountain(DataManager.Instance.loaderFountain.GetFountainType(info.Id));
    }

    void ShowHottimeBuff(ZoneEventInfo info)
    {
        if (UIManager.Find<WidgetHudCharacterStatus>() is { } status)
            status.RefreshZoneEventBuff_HotTime();
        // An event that began ten minutes ago, for example, still refreshes the HUD but is not
        // announced.
        if (HasJustBegun(info))
            ChatManager.Instance.AddPopupHudMessageBoxWith(Localization.Get("UI_Event_HotTime_Start_Title"), text: "", showTime: 3);
    }

    /// <summary>Adds the events that have started to <c>dicEventInfo</c>, and removes those that have ended.</summary>
    void VerifyData(List<ZoneEventInfo> list)
    {
        foreach (var info in list)
        {
            if (info.isStart)
                dicEventInfo[info.Id] = info;
            else
                dicEventInfo.Remove(info.Id);
        }
    }

    void ProcessServerEventRewards(List<NotifyServerEventReward> list)
    {
        foreach (var reward in list)
        {
            ServerEventReward.TryAdd(reward.parentsEventId, []);
            ServerEventReward[reward.parentsEventId].Add(reward);
        }
        tmpRemoveEventIDs.Clear();
        // Also drops rewards added just above if their event is not in dicEventInfo. VerifyData
        // must therefore run first, or the rewards of an event that starts with this message would
        // be lost.
        tmpRemoveEventIDs.AddRange(ServerEventReward.Keys.Where(eventId => !dicEventInfo.ContainsKey(eventId)));
        foreach (var eventId in tmpRemoveEventIDs)
            ServerEventReward.Remove(eventId);
    }

    void ProcessLevelBuffLevelInfo(Dictionary<eEventType, int>? levels)
    {
        // Replaces all limits at once. A null map leaves none, so no level buff is found. A
        // message with several level buff events repeats this with the same map, which gives the
        // same result.
        LevelBuffLevelInfo.Clear();
        foreach (var (type, level) in levels ?? [])
            LevelBuffLevelInfo[type] = level;
    }

    ZoneEventInfo? FindZoneEvent(eEventType eventType)
    {
        foreach (var info in dicEventInfo.Values)
        {
            // Takes the type from the server event table, not from info.eventType. An id without
            // table data never matches.
            if (DataManager.Instance.GetServerEventData(info.Id)?.eventType == eventType)
                return info;
        }
        return null;
    }
}
