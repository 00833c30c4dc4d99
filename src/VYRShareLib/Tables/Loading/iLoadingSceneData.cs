namespace VYRShareLib;

/// <summary>What the rows of the loading screen share.</summary>
[TableRecord]
public class iLoadingSceneData
{
    [Index(0)] public virtual int id { get; set; }
}
