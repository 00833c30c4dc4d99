namespace VYRShareLib;

/// <summary>Whether the party's dungeon is open.</summary>
[Message(8203, 193)]
public partial class SC_DungeonOpen : IPacket
{
    [Wire(1)] public eCommonResult commonResult;
    [Wire(2)] public int zoneId;
}
