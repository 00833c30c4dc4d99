using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Rewards for playing at certain times, which the client requests automatically.
public partial class WebEventManager
{
    const int Rewarded = 1;

    readonly List<OnTimeEventInfoForPacket> onTimeEventInfoList = [];

    /// <summary>Rewards that were requested or received today, by guid.</summary>
    readonly Dictionary<string, OnTimeEventReward> onTimeRewardedDict = [];
    Coroutine? coCheckTimer;

    public static bool IsNeedCheck_DayOfWeek(eDayofWeek repeat) => repeat is not (eDayofWeek.None or eDayofWeek.Everyday);
    public static bool IsNeedCheck_TimeOfDay(eDayofWeek repeat) => repeat != eDayofWeek.None;

    public void UpdateOnTimeEventList(List<OnTimeEventInfoForPacket> list)
    {
        foreach (var entry in list)
        {
            AddOnTimeEventList(entry);
            AddOnTimeEventListRewarded(entry); // only if its reward was received
        }
    }

    public void AddOnTimeEventList(OnTimeEventInfoForPacket entry)
    {
        if (TryGetOnTimeEventList(entry.guid, out var known))
            onTimeEventInfoList[onTimeEventInfoList.IndexOf(known!)] = entry;
        else
            onTimeEventInfoList.Add(entry);
    }

    public void AddOnTimeEventListRewarded(OnTimeEventInfoForPacket entry)
    {
        if (entry.rewardValue == Rewarded)
            AddRewardedOnTime(entry);
    }

    public bool TryGetOnTimeEventList(string? guid, out OnTimeEventInfoForPacket? entry)
    {
        entry = onTimeEventInfoList.Find(known => known.guid == guid);
        return entry is not null;
    }

    public void AddRewardedOnTime(OnTimeEventInfoForPacket entry) => onTimeRewardedDict[entry.guid ?? ""] = new() { data = entry, lastUpdateDay = Now };
    public bool IsRewardedOnTime(string? guid) => onTimeRewardedDict.ContainsKey(guid ?? "");

    public void OnTimer()
    {
        if (isZoneLoading)
            return;
        // Removes the reward records of other days. Sends nothing, despite the method's name.
        SendOnTimeRewardCheck();
        SendOnTimeCheck();
    }

    /// <summary>Removes the reward records of other days. Sends nothing, despite its name.</summary>
    public virtual void SendOnTimeRewardCheck()
    {
        // Removes entries during the loop, which a dictionary allows.
        foreach (var (guid, mark) in onTimeRewardedDict)
        {
            if (mark.lastUpdateDay.Date != Now.Date)
                onTimeRewardedDict.Remove(guid);
        }
    }

    /// <summary>Requests the rewards that are due, each at most once a day.</summary>
    public virtual void SendOnTimeCheck()
    {
        foreach (var entry in onTimeEventInfoList)
        {
            if (entry.rewardValue == Rewarded || !IsDue(entry, Now) || IsRewardedOnTime(entry.guid))
                continue;
            AddRewardedOnTime(entry);
            // Requests the reward without naming the event, because the server decides which reward is due.
            ZonePacketHandler.SendOnTimeReward();
        }
    }

    static bool IsDue(OnTimeEventInfoForPacket entry, DateTime now)
    {
        if (now < entry.reserveStartTime || now > entry.reserveEndTime)
            return false;
        // Checks the weekday, unless repeatWeekly is None or Everyday.
        if (IsNeedCheck_DayOfWeek(entry.repeatWeekly) && (int)entry.repeatWeekly != (int)now.DayOfWeek)
            return false;
        if (!IsNeedCheck_TimeOfDay(entry.repeatWeekly))
            return true;
        return entry.repeatStartTime.TimeOfDay <= now.TimeOfDay && now.TimeOfDay <= entry.repeatEndTime.TimeOfDay;
    }

    IEnumerator CoCheckOnTimeEvent()
    {
        while (SceneLoader.Instance.mSceneType == eSceneType.Zone)
        {
            OnTimer();
            yield return Waiters.Seconds(1);
        }
        coCheckTimer = null;
        SetZoneLoadingFlag(true); // until the character has spawned in the next zone
    }
}
