namespace VYRShareLib;

/// <summary>A sound or a piece of music.</summary>
[TableRecord]
public partial class EffectSoundData : EffectData
{
    const float NearestDistance = 1, FarthestDistance = 500;

    [Index(100), RefersTo("EffectLinkData.id")] public virtual List<int>? addLinkEffect { get; set; } // links that play this sound too
    [Index(101)] public virtual eSoundMixerType mixerType { get; set; }
    [Index(102)] public virtual bool delayedPlay { get; set; } // skips as much of the clip as loading took
    [Index(103)] public virtual int priority { get; set; }
    [Index(104)] public virtual float volume { get; set; }
    [Index(105)] public virtual List<string>? dataPaths { get; set; } // each play picks one at random
    [Index(106)] public virtual List<float>? soundTime { get; set; } // lengths of the clips in seconds
    [Index(107)] public virtual bool loopSound { get; set; }
    [Index(108)] public virtual float spatialBlend { get; set; } // 0 is equally loud everywhere, 1 comes from its position
    [Index(109)] public virtual int spread { get; set; }
    [Index(110)] public virtual List<float>? soundDistance { get; set; } // full volume up to the first distance, silent from the second on
    [Index(111)] public virtual bool isAutoLifeTime { get; set; } // lasts at least as long as its sounds
    [Index(112)] public virtual bool trackingSpeed { get; set; } // plays at the target's attack speed
    [Index(113)] public virtual bool trackingPosition { get; set; } // moves with the target

    /// <summary>The path that the latest play picked.</summary>
    [JsonIgnore] public virtual string? dataPath { get; set; }

    public override eEffectType CastType => eEffectType.Sound;

    public override bool EngineConvert()
    {
        if (soundDistance is not { Count: >= 2 })
            soundDistance = [NearestDistance, FarthestDistance];
        return true;
    }

    public override void InitNewForEditor() => trackingSpeed = trackingPosition = false;
}
