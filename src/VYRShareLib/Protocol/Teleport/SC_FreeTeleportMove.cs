namespace VYRShareLib;

/// <summary>Whether the scroll works.</summary>
[Message(11003, 206)]
public partial class SC_FreeTeleportMove : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int scroll_mId;
}
