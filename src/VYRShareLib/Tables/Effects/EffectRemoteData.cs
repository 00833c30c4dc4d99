using System.Numerics;

namespace VYRShareLib;

/// <summary>A projectile from one character to another.</summary>
[TableRecord]
public partial class EffectRemoteData : EffectLinkData
{
    [Index(200)] public virtual eRemoteEffectType remoteType { get; set; }
    [Index(201)] public virtual float hitTime { get; set; } // seconds between the arrival of a rain projectile and its hit
    [Index(202)] public virtual short count { get; set; }
    [Index(203)] public virtual float speed { get; set; } // metres a second
    [Index(204)] public virtual List<float>? startDirection { get; set; } // bends an arrow's path
    [Index(205)] public virtual bool trackingDirection { get; set; } // turns to its direction of flight
    [Index(206)] public virtual List<EaseType>? easingType { get; set; } // of a missile's x, y and z
    [Index(207)] public virtual string? startBone { get; set; } // null for the character itself
    [Index(208)] public virtual List<float>? startOffset { get; set; }
    [Index(209)] public virtual float startDistance { get; set; } // moves the start point towards the end point
    [Index(210)] public virtual string? endBone { get; set; }
    [Index(211)] public virtual List<float>? endOffset { get; set; }
    [Index(212)] public virtual float endDistance { get; set; } // moves the end point towards the start point
    [Index(213)] public virtual float remoteDelay { get; set; } // seconds before an arrow flies

    [JsonIgnore] public Vector3 v3StartDirection, v3StartOffset, v3EndOffset;

    public override eEffectType CastType => eEffectType.Remote;

    public override bool EngineConvert()
    {
        v3StartDirection = FloatToVector3(startDirection);
        v3StartOffset = FloatToVector3(startOffset);
        v3EndOffset = FloatToVector3(endOffset);
        return true;
    }

    public override void InitNewForEditor() => speed = 1;
}
