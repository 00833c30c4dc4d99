/*
 * Read keys the messages by result code, and the lookups return either the whole row or only its
 * localization key.
 */
namespace VYRShareLib;

/// <summary>The texts that explain the result codes of the servers' replies.</summary>
[TableRecord]
public partial class LoaderPacketMsgTable : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, MsgTable> _packetMsgTable { get; set; }

    public override byte LoaderPriority => 0;

    public override void Read(string dataFilePath) =>
        _packetMsgTable = GetDataMap(dataFilePath + "/GameData/PacketMsgTable.json", "PacketMsgTable", (MsgTable row) => row.Id);

    public override void Check()
    {
        base.Check();
        CheckMsgTable();
    }

    public void CheckMsgTable()
    {
    }

    /// <summary>
    /// The table must have been set first, by Read or by assignment. An unknown code gives null.
    /// </summary>
    public MsgTable? GetPacketMsgTable(int packetKey) => _packetMsgTable.GetValueOrDefault(packetKey);

    /// <summary>
    /// Callers must expect both an empty string, for an unknown code, and null, for a row without a
    /// key.
    /// </summary>
    [PublicAPI] public string? GetPacketMsgLocalKey(int packetKey) => GetPacketMsgTable(packetKey) is { } row ? row.LocalKey : "";
}
