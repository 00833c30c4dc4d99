namespace VYRShareLib;

/// <summary>Holds the levels of characters.</summary>
[TableRecord]
public partial class LoaderExpHp : BaseLoader
{
    [Index(0)] public virtual Dictionary<short, ExpHpData>? _expHpDict { get; set; }

    public override void Read(string dataFilePath) =>
        _expHpDict = GetDataMap(dataFilePath + "/GameData/ExpHpData.json", "ExpHpData", (ExpHpData row) => row.level);

    /// <summary>Copies the decoded properties of all rows to their plain fields, which lookups read. Table files fill only the properties.</summary>
    public override void OnConnectComplete()
    {
        foreach (var row in _expHpDict?.Values ?? Enumerable.Empty<ExpHpData>())
        {
            row.level = row._level;
            row.exp = row._exp;
            row.accumulatedExp = row._accumulatedExp;
            row.skillPoint = row._skillPoint;
            row.growPoint = row._growPoint;
        }
    }

    public long GetExpAcc(short level) => Find(level)?.accumulatedExp ?? 0;
    public long GetExp(short level) => Find(level)?.exp ?? 0;
    public int GetSP(short level) => Find(level)?.skillPoint ?? 0;
    public int GetGP(short level) => Find(level)?.growPoint ?? 0;

    ExpHpData? Find(short level) => _expHpDict?.GetValueOrDefault(level);
}
