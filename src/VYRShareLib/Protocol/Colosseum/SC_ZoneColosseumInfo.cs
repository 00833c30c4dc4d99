namespace VYRShareLib;

/// <summary>The opening time of the colosseum.</summary>
[Message(4512, 610, Releases = 4511)]
public partial class SC_ZoneColosseumInfo : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public ColosseumEventInfo colosseumDungeonInfo = new();
}
