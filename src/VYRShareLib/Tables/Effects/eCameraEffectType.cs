namespace VYRShareLib;

/// <summary>Camera action of an effect. The first three end at once.</summary>
public enum eCameraEffectType
{
    Shake = 0,
    ZoomIn = 1,
    ZoomOut = 2,
    Animation = 3,
    PostProcessing = 4,
    CutScene = 5,
    __MAX__ = 6,
}
