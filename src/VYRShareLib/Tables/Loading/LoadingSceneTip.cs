namespace VYRShareLib;

/// <summary>An image of the loading screen with its tips.</summary>
[TableRecord]
public class LoadingSceneTip : iLoadingSceneData
{
    [Index(100), TextKey] public virtual List<string>? tip { get; set; } // TipAdultOnly is not shown to young players
    [Index(101)] public virtual string? texture { get; set; }
}
