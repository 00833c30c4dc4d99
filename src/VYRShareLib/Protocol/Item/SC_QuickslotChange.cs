namespace VYRShareLib;

/// <summary>The new content of a quick slot.</summary>
[Message(3013, 286, Releases = 3012)]
public partial class SC_QuickslotChange : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public QuickSlot quickSlot = new();
}
