namespace VYRShareLib;

/// <summary>Whether a character got its new name.</summary>
[Message(16501, 356, Releases = 16500)]
public partial class SC_ChangeNameService : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public long curCharGuId;
    [Wire(3)] public string? newCharName;
}
