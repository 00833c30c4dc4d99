namespace VYRShareLib;

/// <summary>Whether the character may teleport to the hunting ground.</summary>
[Message(11017, 220)]
public partial class SC_MapTeleportMove : IPacket
{
    [Wire(1)] public eCommonResult result;
}
