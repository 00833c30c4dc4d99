using System.Numerics;

namespace VYRShareLib;

/// <summary>Puts another material on the target for a while, and animates one of its shader properties.</summary>
[TableRecord]
public partial class EffectMaterialData : EffectPreloadData
{
    [Index(200)] public virtual bool replace { get; set; } // replaces the target's materials instead of being added to them
    [Index(201)] public virtual eMaterialTargetType target { get; set; }
    [Index(202)] public virtual float fadeIn { get; set; } // seconds from the first value to the second
    [Index(203)] public virtual string? propertyName { get; set; }
    [Index(204)] public virtual ePropertyDataType propertyType { get; set; }
    [Index(205)] public virtual List<float>? propertyData { get; set; } // the first value, then the second
    [Index(206)] public virtual bool recover { get; set; } // restores the target's look at the end
    [Index(207)] public virtual float fadeOut { get; set; }

    /// <summary>Returns the id of a shader property. The renderer sets this function before tables load.</summary>
    public static Func<string, int> PropertyIdOf { get; set; } = static _ => 0;

    [JsonIgnore] public int propertyID;

    /// <summary>An int, a float, a colour or a vector; null when the row cannot be played.</summary>
    [JsonIgnore] public object? from, to;

    public override eEffectType CastType => eEffectType.Material;

    public override bool EngineConvert()
    {
        if (propertyData is not { } data)
            return false;
        if (lifeTime < fadeIn + fadeOut)
        {
            fadeIn = Math.Min(fadeIn, lifeTime);
            fadeOut = lifeTime - fadeIn;
        }
        propertyID = PropertyIdOf(propertyName ?? "");
        (from, to) = propertyType switch
        {
            ePropertyDataType.INT when data.Count >= 2 => ((int)data[0], (int)data[1]),
            ePropertyDataType.FLOAT when data.Count >= 2 => (data[0], data[1]),
            ePropertyDataType.COLOR => MakePair(data, static (r, g, b, a) => new TableColor(r, g, b, a)),
            ePropertyDataType.VECTOR => MakePair(data, static (x, y, z, w) => new Vector4(x, y, z, w)),
            _ => ((object?)null, (object?)null),
        };
        return from != null && to != null;
    }

    /// <summary>Returns two values of four floats each. If the second one is missing, it equals the first.</summary>
    static (object?, object?) MakePair<T>(List<float> data, Func<float, float, float, float, T> make)
    {
        if (data.Count < 4)
            return default;
        object first = make(data[0], data[1], data[2], data[3])!;
        return (first, data.Count < 8 ? first : make(data[4], data[5], data[6], data[7]));
    }
}
