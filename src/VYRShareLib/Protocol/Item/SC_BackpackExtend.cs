namespace VYRShareLib;

/// <summary>Size of the backpack after its extension.</summary>
[Message(3019, 303, Releases = 3018)]
public partial class SC_BackpackExtend : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public short bagSize;
    [Wire(3)] public byte bagExtendStep;
    [Wire(4)] public byte extendSize;
    [Wire(5)] public bool isCash;
}
