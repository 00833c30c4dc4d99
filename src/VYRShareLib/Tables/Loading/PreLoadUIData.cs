namespace VYRShareLib;

/// <summary>Windows to load behind the loading screen.</summary>
[TableRecord]
public class PreLoadUIData : iLoadingSceneData
{
    [Index(100)] public virtual List<string>? uiNames { get; set; }
}
