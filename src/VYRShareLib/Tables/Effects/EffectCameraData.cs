using System.Numerics;

namespace VYRShareLib;

/// <summary>Moves the camera, or plays a cutscene.</summary>
[TableRecord]
public partial class EffectCameraData : EffectPreloadData
{
    [Index(200)] public virtual eCameraEffectType cameraEffectType { get; set; }
    [Index(201)] public virtual List<float>? offsetWorld { get; set; }
    [Index(202)] public virtual List<float>? offsetLocal { get; set; } // in the target's local space
    [Index(203)] public virtual float fadeOutTime { get; set; } // seconds of the blend from the game's camera to the animation
    [Index(204)] public virtual float fadeInTime { get; set; } // seconds of the blend back
    [Index(205)] public virtual float power { get; set; }
    [Index(206)] public virtual float speed { get; set; }
    [Index(207)] public virtual bool recover { get; set; }

    [JsonIgnore] public Vector3 v3WorldOffset, v3LocalOffset;

    public override eEffectType CastType => eEffectType.Camera;

    public override bool EngineConvert()
    {
        v3WorldOffset = FloatToVector3(offsetWorld);
        v3LocalOffset = FloatToVector3(offsetLocal);
        return true;
    }

    public override void InitNewForEditor() => speed = 1;
}
