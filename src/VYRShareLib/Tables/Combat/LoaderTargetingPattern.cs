namespace VYRShareLib;

/// <summary>How monsters choose whom to fight. Only servers and tools have it.</summary>
[TableRecord]
public partial class LoaderTargetingPattern : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, TargetingPattern>? _aggroPatternDict { get; set; }

    public override void Read(string dataFilePath) =>
        _aggroPatternDict = GetDataMap(dataFilePath + "/GameData/TargetingPattern.json", "TargetingPattern", (TargetingPattern row) => row.id);

    /// <summary>An unknown id gives a pattern without weights.</summary>
    public TargetingPattern GetAggroPattern(int id)
    {
        if (_aggroPatternDict?.GetValueOrDefault(id) is { } pattern)
            return pattern;
        VYRLog.Error($"GetAggroPattern: _aggroPatternDict has not {id}");
        return new TargetingPattern();
    }
}
