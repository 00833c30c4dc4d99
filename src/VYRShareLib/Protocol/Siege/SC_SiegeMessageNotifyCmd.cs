namespace VYRShareLib;

/// <summary>A warning for all players in the siege.</summary>
[Message(11085, 490)]
public partial class SC_SiegeMessageNotifyCmd : IPacket
{
    [Wire(1)] public eSiegeMessageType messageType;
}
