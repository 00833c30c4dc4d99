namespace VYRShareLib;

/// <summary>Models to load behind the loading screen.</summary>
[TableRecord]
public class PreLoadModelData : iLoadingSceneData
{
    [Index(100), RefersTo("BaseData.characterId")] public virtual List<int>? characterIds { get; set; }
    [Index(101), RefersTo("ModelDataBase.modelId")] public virtual List<int>? modelIds { get; set; }
}
