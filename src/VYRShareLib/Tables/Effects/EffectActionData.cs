namespace VYRShareLib;

/// <summary>Shakes the target or the camera.</summary>
[TableRecord]
public partial class EffectActionData : EffectData
{
    [Index(100)] public virtual eActionEffectTarget actionTarget { get; set; }
    [Index(101)] public virtual eActionEffectType actionType { get; set; }
    [Index(102)] public virtual bool local { get; set; }
    [Index(103)] public virtual bool restore { get; set; } // the last action puts the target back in its place
    [Index(104)] public virtual List<float>? value1 { get; set; } // how far on each axis; three more draw each frame's between the two
    [Index(105)] public virtual List<float>? value2 { get; set; } // seconds of half a swing on each axis, then a shift in time
    [Index(106)] public virtual List<float>? value3 { get; set; } // the EaseType by which each axis calms down, then the seconds that takes
    [Index(107)] public virtual List<float>? value4 { get; set; }
    [Index(108), RefersTo("EffectData.id")] public virtual List<int>? addAction { get; set; } // lasts as long on the same target
    [Index(109), RefersTo("EffectData.id")] public virtual List<int>? linkAction { get; set; }

    public override eEffectType CastType => eEffectType.Action;

    /// <summary>Makes every list as long as its readers expect.</summary>
    public override bool EngineConvert()
    {
        value1 = PadWithZeros(value1, 4);
        value2 = PadWithZeros(value2, 5);
        var fade = PadWithZeros(value3, 4);
        if (fade[3] == 0)
            fade[3] = lifeTime;
        value3 = fade;
        value4 = PadWithZeros(value4, 1);
        addAction = PadWithZeros(addAction, 1);
        linkAction = PadWithZeros(linkAction, 1);
        return true;
    }

    static List<T> PadWithZeros<T>(List<T>? values, int count) where T : struct
    {
        values ??= [];
        return values.Count >= count ? values : [.. values, .. new T[count - values.Count]];
    }
}
