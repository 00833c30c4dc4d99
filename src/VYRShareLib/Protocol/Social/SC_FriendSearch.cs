namespace VYRShareLib;

/// <summary>A page of the characters that were found.</summary>
[Message(8011, 231)]
public partial class SC_FriendSearch : IPacket
{
    [Wire(1)] public eFriendType friendType;
    [Wire(2)] public eCommonResult result;
    [Wire(3)] public List<CharSimpleInfo> charSimpleList = [];
    [Wire(4)] public short totalPage;
    [Wire(5)] public int totalRow;
}
