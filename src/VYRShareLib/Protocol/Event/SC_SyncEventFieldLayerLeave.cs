namespace VYRShareLib;

/// <summary>Whether the character left the zone layer.</summary>
[Message(6105, 518)]
public partial class SC_SyncEventFieldLayerLeave : IPacket
{
    [Wire(1)] public eCommonResult result;
}
