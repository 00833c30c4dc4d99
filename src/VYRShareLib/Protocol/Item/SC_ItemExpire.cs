namespace VYRShareLib;

/// <summary>An expired stack.</summary>
[Message(3064, 312)]
public partial class SC_ItemExpire : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public TargetItem targetItem = new(); // its count is the removed amount
}
