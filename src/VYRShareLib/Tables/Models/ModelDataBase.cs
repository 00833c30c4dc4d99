namespace VYRShareLib;

/// <summary>The members that all models share.</summary>
[TableRecord]
public abstract partial class ModelDataBase
{
    [Index(0)] public virtual int modelId { get; set; }
    [Index(1)] public virtual string? ModelingFileName { get; set; } // path of its template
    [Index(2)] public virtual float[]? scale { get; set; } // one value, or the two limits of a random scale for each model
    [Index(3)] public virtual ModelEffectData? modelEffects { get; set; }
    [Index(4)] public virtual float size { get; set; } // scales effects and projectiles on the model
    [Index(5), RefersTo("EffectData.id")] public virtual int effectId { get; set; } // played as long as the model exists
    [Index(6)] public virtual bool IsTeenModel { get; set; } // has another template for young players

    /// <summary>The file's name without path and extension.</summary>
    [JsonIgnore] public string ModelingName = "";

    public void SetModelingFileName(string path) => ModelingFileName = path;
    public void SetModelingName(string name) => ModelingName = name;
}
