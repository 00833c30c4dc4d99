using System.Globalization;
using System.Numerics;

namespace VYRShareLib;

/// <summary>An effect, such as an object, a sound or a camera shake, or a group of effects.</summary>
[TableRecord, TableUnion(nameof(CastType), typeof(EffectLinkData), typeof(EffectPrefabData), typeof(EffectMaterialData), typeof(EffectCameraData),
    typeof(EffectSoundData), typeof(EffectRemoteData), typeof(EffectUIData), typeof(EffectActionData), typeof(EffectPreloadData), typeof(EffectAnimationData))]
public abstract partial class EffectData : IEditorData
{
    Dictionary<QualityID, EffectData>? _variants;
    EffectData? _normal;

    [Index(0)] public virtual int id { get; set; }
    [Index(1)] public virtual eEffectType type { get; set; }
    [Index(2)] public virtual string? desc { get; set; } // note for editors of the table
    [Index(3)] public virtual bool loop { get; set; } // starts again when it stops
    [Index(4)] public virtual float startDelay { get; set; } // seconds, as all times here
    [Index(5)] public virtual bool forcePlay { get; set; } // finishes, instead of being cut off, when its parent is deleted
    [Index(6)] public virtual float lifeTime { get; set; }
    [Index(7), RefersTo("EffectData.id")] public virtual int lowQuality { get; set; } // the effects that replace this one at other quality settings
    [Index(8), RefersTo("EffectData.id")] public virtual int highQuality { get; set; }
    [Index(9)] public virtual bool uniqueEffect { get; set; }

    public enum QualityID
    {
        Low = 0,
        High = 1,
    }

    public sealed class QualityIDComparer : IEqualityComparer<QualityID>
    {
        public bool Equals(QualityID x, QualityID y) => x == y;
        public int GetHashCode(QualityID quality) => (int)quality;
    }

    /// <summary>The type that follows from the row's class. <see cref="type"/> is the value in the table.</summary>
    public abstract eEffectType CastType { get; }

    /// <summary>Prepares the values that are needed to play the effect. Runs after loading.</summary>
    /// <returns>whether the row can be played</returns>
    public virtual bool EngineConvert() => false;

    /// <summary>Sets the initial values of a row that an editor has created.</summary>
    [PublicAPI] public virtual void InitNewForEditor() { }

    public void SetLifeTime(float seconds) => lifeTime = seconds;

    public void SetQualityEffectData(QualityID quality, EffectData row) => (_variants ??= new(new QualityIDComparer()))[quality] = row;
    public EffectData? GetQualityEffectData(QualityID quality) => _variants?.GetValueOrDefault(quality);

    /// <summary>Sets the normal effect that this low- or high-quality variant replaces.</summary>
    public void SetCacheNormalQualityEffectData(EffectData? row) => _normal = row;
    public EffectData? GetCacheNormalQualityEffectData() => _normal;

    public static Vector3 FloatToVector3(List<float>? values) => FloatToVector3(values, Vector3.Zero);
    public static Vector3 FloatToVector3(List<float>? values, Vector3 otherwise) => values is [var x, var y, var z, ..] ? new(x, y, z) : otherwise;

    public virtual IEditorDataID GetIDForEditor() => new EditorDataID(id);
    public virtual Enum? GetTypeForEditor() => type;
    public virtual void SetIDFromEditor(IEditorDataID value) => id = ((EditorDataID)value).id;
    public virtual void SetTypeFromEditor(Enum? value) => type = (eEffectType)value!;

    public sealed class EditorDataID(int id) : IEditorDataID
    {
        public int id { get; set; } = id;

        public override string ToString() => id.ToString(CultureInfo.InvariantCulture);
        public void SetIDFrom(string text) => id = int.Parse(text, CultureInfo.InvariantCulture);
        public int CompareTo(object? other) => id - ((EditorDataID)other!).id;
    }
}
