namespace VYRShareLib;

/// <summary>The broken items that the player can restore.</summary>
[Message(14031, 564, Releases = 14030)]
public partial class SC_WebEventItemRestoreInfo : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int restoreCount; // items already restored in this run of the event
    [Wire(3)] public List<BrokenItem> itemList = [];
}
