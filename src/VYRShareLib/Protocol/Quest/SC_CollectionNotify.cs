namespace VYRShareLib;

/// <summary>Changed entries of the collection book.</summary>
[Message(7305, 189)]
public partial class SC_CollectionNotify : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public List<Collection> collections = [];
}
