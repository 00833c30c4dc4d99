namespace VYRShareLib;

/// <summary>Holds the ranges of chao points. Where two overlap, the first one counts.</summary>
[TableRecord]
public partial class LoaderChaoticData : BaseLoader
{
    [Index(0)] public virtual List<ChaoticData>? _chaoticList { get; set; }

    public override void Read(string dataFilePath) =>
        _chaoticList = [.. GetDataObjects<ChaoticData>(dataFilePath + "/GameData/ChaoticData.json", "ChaoticData")];

    public ChaoticData? GetChaoticDataByPoint(int point, eChaoticType type)
    {
        foreach (var row in _chaoticList ?? [])
        {
            if (row.type == type && row.min <= point && point <= row.max)
                return row;
        }
        return null;
    }
}
