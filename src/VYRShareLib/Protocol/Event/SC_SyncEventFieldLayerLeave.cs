namespace VYRShareLib;

/// <summary>Whether the layer was left.</summary>
[Message(6105, 518)]
public partial class SC_SyncEventFieldLayerLeave : IPacket
{
    [Wire(1)] public eCommonResult result;
}
