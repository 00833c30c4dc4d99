namespace VYRShareLib;

/// <summary>Holds the patterns by which monsters choose their targets. Only servers and tools have it.</summary>
[TableRecord]
public partial class LoaderTargetingPattern : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, TargetingPattern>? _aggroPatternDict { get; set; }

    public override void Read(string dataFilePath) =>
        _aggroPatternDict = GetDataMap(dataFilePath + "/GameData/TargetingPattern.json", "TargetingPattern", (TargetingPattern row) => row.id);

    /// <summary>Returns a pattern. For an unknown id, returns one with weights of 0.</summary>
    public TargetingPattern GetAggroPattern(int id)
    {
        if (_aggroPatternDict?.GetValueOrDefault(id) is { } pattern)
            return pattern;
        VYRLog.Error($"GetAggroPattern: _aggroPatternDict has not {id}");
        return new TargetingPattern();
    }
}
