namespace VYRShareLib;

/// <summary>Whether the player left the queue.</summary>
[Message(1014, 368)]
public partial class SC_WaittingCancel : IPacket
{
    [Wire(1)] public eCommonResult result;
}
