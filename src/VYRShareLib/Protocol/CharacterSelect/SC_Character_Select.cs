namespace VYRShareLib;

/// <summary>Everything that the client needs to know about the selected character before it enters a zone.</summary>
[Message(6005, 343, Releases = 6004)]
public partial class SC_Character_Select : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public long charGuId;
    [Wire(3)] public byte allianceId;
    [Wire(4)] public List<Item> equipItemList = [];
    [Wire(5)] public List<Item> backpackItemList = [];
    [Wire(6)] public List<Item> pkDropItemList = [];
    [Wire(7)] public List<Skill> skillList = [];
    [Wire(8)] public List<Quest> questList = [];
    [Wire(9)] public SkillSlot skillSlot = new();
    [Wire(10)] public List<StatGrow> statGrowList = [];
    [Wire(11)] public List<Achievement> achievementList = [];
    [Wire(12)] public List<QuickSlot> quickSlotList = [];
    [Wire(13)] public List<Pet> petList = [];
    [Wire(14)] public List<TimeLimitZone> timeLimitZoneList = [];
    [Wire(15)] public List<StatRune> statRuneList = [];
    [Wire(16)] public int channelIdToEnter;
    [Wire(17)] public UserInfo userInfo = new();
    [Wire(18)] public Dictionary<string, string> characterConfigDic = []; // settings that the server keeps for the character
    [Wire(19)] public eUserAttendanceState userState; // selects the offers of the cash shop
    [Wire(20)] public int myServerGroupId; // selects the offers of the cash shop
    [Wire(21)] public List<Collection> collectionsList = [];
}
