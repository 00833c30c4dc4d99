namespace VYRShareLib;

/// <summary>A picture of the loading screen with its tips.</summary>
[TableRecord]
public class LoadingSceneTip : iLoadingSceneData
{
    [Index(100), TextKey] public virtual List<string>? tip { get; set; } // TipAdultOnly is left out for the young
    [Index(101)] public virtual string? texture { get; set; }
}
