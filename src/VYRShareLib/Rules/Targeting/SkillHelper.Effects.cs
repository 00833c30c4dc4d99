namespace VYRShareLib;

public static partial class SkillHelper
{
    const float ShortestMissile = 0.5f;

    /// <summary>Seconds that a projectile is on its way; 0 for what is there at once.</summary>
    public static float GetRemoteEffectLifeTime(int effectId, float dist)
    {
        if (DataManager.Instance.loaderEffect.GetEffect(effectId) is not EffectRemoteData { speed: > 0 } row)
            return 0;
        return row.remoteType switch
        {
            eRemoteEffectType.Arrow => dist / row.speed,
            eRemoteEffectType.Missile => MathF.Max(ShortestMissile, dist / row.speed),
            _ => 0,
        };
    }
}
