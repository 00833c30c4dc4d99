namespace VYRShareLib;

/// <summary>Events that started or ended, with their bonuses.</summary>
[Message(4501, 198)]
public partial class SC_ZoneEventList : IPacket
{
    [Wire(1)] public List<ZoneEventInfo> eventList = [];
    [Wire(2)] public List<NotifyServerEventReward> serverEventRewardDataList = [];
    [Wire(3)] public Dictionary<eEventType, int> zoneBuffMaxLevelDic = []; // highest character level that each grade of the buff helps
}
