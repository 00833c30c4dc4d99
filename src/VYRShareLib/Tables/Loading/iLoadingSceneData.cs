namespace VYRShareLib;

/// <summary>The base of the rows for loading screens.</summary>
[TableRecord]
public class iLoadingSceneData
{
    [Index(0)] public virtual int id { get; set; }
}
