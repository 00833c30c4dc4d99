namespace VYRShareLib;

/// <summary>The scores of the battle in the zone.</summary>
[Message(4043, 147)]
public partial class SC_ZoneScore : IPacket
{
    [Wire(1)] public eZoneScoreType zoneScoreType;
    [Wire(2)] public List<int> scoreArray = [0, 0, 0, 0, 0, 0, 0, 0, 0]; // nine zeros until a score arrives
    [Wire(3)] public Dictionary<int, int> objectHP = [];
    [Wire(4)] public int remainTime;
    [Wire(5)] public string? guildName;

    internal void OnDeserializing() => scoreArray.Clear();
}
