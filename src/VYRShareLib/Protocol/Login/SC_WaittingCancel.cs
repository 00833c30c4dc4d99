namespace VYRShareLib;

/// <summary>The queue was left.</summary>
[Message(1014, 368)]
public partial class SC_WaittingCancel : IPacket
{
    [Wire(1)] public eCommonResult result;
}
