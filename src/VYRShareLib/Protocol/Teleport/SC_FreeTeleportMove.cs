namespace VYRShareLib;

/// <summary>Whether the scroll takes the character to the saved location.</summary>
[Message(11003, 206)]
public partial class SC_FreeTeleportMove : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int scroll_mId;
}
