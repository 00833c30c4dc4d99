using System.Numerics;

namespace VYRShareLib;

/// <summary>Shows an object, such as a particle system, on its target or at a position. An asset named "0" shows nothing.</summary>
[TableRecord]
public partial class EffectPrefabData : EffectPreloadData
{
    Vector3 v3Offset, v3OffsetLocal, v3Rotation, v3Scale;

    [Index(200)] public virtual bool forceStop { get; set; } // disappears at once, without letting its particles fade out
    [Index(201)] public virtual List<float>? offsetWorld { get; set; }
    [Index(202)] public virtual List<float>? offsetLocal { get; set; } // in the local space of its parent
    [Index(203)] public virtual List<float>? scale { get; set; }
    [Index(204)] public virtual float speed { get; set; }
    [Index(205)] public virtual List<float>? rotation { get; set; } // degrees
    [Index(206)] public virtual string? bone { get; set; } // null for the target itself
    [Index(207)] public virtual bool trackingPosition { get; set; }
    [Index(208)] public virtual bool trackingRotation { get; set; }
    [Index(209)] public virtual bool trackingRotationReset { get; set; } // starts with the target's rotation, not with its own
    [Index(210)] public virtual bool trackingModelSize { get; set; }
    [Index(211)] public virtual bool trackingModelScale { get; set; }
    [Index(212)] public virtual bool trackingBoneScale { get; set; }
    [Index(213)] public virtual bool trackingSpeed { get; set; } // plays at the target's attack speed
    [Index(214)] public virtual bool trackingGround { get; set; }

    public override eEffectType CastType => eEffectType.Prefab;

    public override bool EngineConvert()
    {
        v3Offset = FloatToVector3(offsetWorld);
        v3OffsetLocal = FloatToVector3(offsetLocal);
        v3Rotation = FloatToVector3(rotation);
        v3Scale = FloatToVector3(scale, Vector3.One);
        return true;
    }

    public override void InitNewForEditor() => speed = 1;

    public Vector3 GetV3Offset() => v3Offset;
    public Vector3 GetV3OffsetLocal() => v3OffsetLocal;
    public Vector3 GetV3Rotation() => v3Rotation;
    public Vector3 GetV3Scale() => v3Scale;
}
