namespace VYRShareLib;

/// <summary>The item after it was locked or unlocked.</summary>
[Message(3062, 309, Releases = 3061)]
public partial class SC_ItemLock : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(4)] public Item lockItem = new();
}
