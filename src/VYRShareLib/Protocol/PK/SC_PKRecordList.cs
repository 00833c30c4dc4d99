namespace VYRShareLib;

/// <summary>The character's kills and deaths in fights with players.</summary>
[Message(11101, 161)]
public partial class SC_PKRecordList : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public List<PKRecord> recordList = [];
}
