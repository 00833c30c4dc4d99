/*
 * Carries a result code with the collection entries; the list starts empty, not null.
 */
namespace VYRShareLib;

/// <summary>The character's collection book.</summary>
[Message(7301, 186)]
public partial class SC_CollectionInfo : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public List<Collection> collectionList = [];
}
