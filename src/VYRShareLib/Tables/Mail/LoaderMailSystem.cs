/*
 * Read keys the system mails by Id, ConnectServer then derives their lifetime in minutes, and
 * GetMailSystemData finds a mail by type and subtype.
 */
namespace VYRShareLib;

/// <summary>The mails that the game itself sends. Clients do not have this table.</summary>
[TableRecord]
public partial class LoaderMailSystem : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, MailSystemData>? _mailSystemDataDict { get; set; }

    public override void Read(string dataFilePath) =>
        _mailSystemDataDict = GetDataMap(dataFilePath + "/GameData/mailSystem.json", "mailSystemData", (MailSystemData row) => row.Id);

    public override void ConnectServer()
    {
        base.ConnectServer();
        // Runs after Read has filled the rows; a null table is skipped. An expireTime of 48 gives
        // 2880 minutes.
        foreach (var row in _mailSystemDataDict?.Values ?? Enumerable.Empty<MailSystemData>())
            row.expireTimeMin = row.expireTime * 60;
    }

    /// <summary>
    /// Scans the rows, since the dictionary is keyed by Id and not by this pair.
    /// </summary>
    public MailSystemData? GetMailSystemData(eMailType type, eMailSubType subType) =>
        _mailSystemDataDict.FindRow((type, subType), static (row, key) => row.type == key.type && row.subType == key.subType);
}
