namespace VYRShareLib;

/// <summary>Whether the elevator moves.</summary>
[Message(11021, 197)]
public partial class SC_DungeonElevator : IPacket
{
    [Wire(1)] public eCommonResult result;
}
