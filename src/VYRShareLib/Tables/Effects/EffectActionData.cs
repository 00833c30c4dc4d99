namespace VYRShareLib;

/// <summary>Shakes the target or the camera.</summary>
[TableRecord]
public partial class EffectActionData : EffectData
{
    [Index(100)] public virtual eActionEffectTarget actionTarget { get; set; }
    [Index(101)] public virtual eActionEffectType actionType { get; set; }
    [Index(102)] public virtual bool local { get; set; }
    [Index(103)] public virtual bool restore { get; set; } // without effect: the last action always restores the target's pose
    [Index(104)] public virtual List<float>? value1 { get; set; } // amplitudes on x, y and z; three more values make each frame's amplitudes random, between the first three and these
    [Index(105)] public virtual List<float>? value2 { get; set; } // half periods on x, y and z, then the phase, all in seconds
    [Index(106)] public virtual List<float>? value3 { get; set; } // EaseType of the fade-out on x, y and z, then its duration in seconds
    [Index(107)] public virtual List<float>? value4 { get; set; }
    [Index(108), RefersTo("EffectData.id")] public virtual List<int>? addAction { get; set; } // effects that play on the same target until this action ends
    [Index(109), RefersTo("EffectData.id")] public virtual List<int>? linkAction { get; set; }

    public override eEffectType CastType => eEffectType.Action;

    /// <summary>Pads every list with zeros to the length that its readers expect.</summary>
    public override bool EngineConvert()
    {
        value1 = PadWithZeros(value1, 4);
        value2 = PadWithZeros(value2, 5);
        var fade = PadWithZeros(value3, 4);
        // Without a duration of its own, the fade-out takes the whole lifetime.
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
