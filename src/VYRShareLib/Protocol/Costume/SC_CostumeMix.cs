namespace VYRShareLib;

/// <summary>The costume after an attempt to mix it, which may have failed.</summary>
[Message(3133, 337, Releases = 3132)]
public partial class SC_CostumeMix : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int mixItem_mId;
    [Wire(3)] public int resultItemId;
    [Wire(4)] public int materialItem_mId;
}
