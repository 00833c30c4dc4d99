/*
 * Tracks one skill effect per model and launches projectiles after a delay. PlaySkillEffect first
 * stops the effect whose key is in skillEffectKey, and uninstalling stops it too. SpawnProjectile
 * leaves the work to the coroutine Shoot, so an inactive model launches nothing.
 */
using System.Collections;

namespace VYRClient;

/// <summary>Adds skill effects and projectiles, for the models of players, NPCs, monsters and mounts.</summary>
public class EffectCharModule : EffectModelModule
{
    uint skillEffectKey;

    public override void OnInstall()
    {
        base.OnInstall();
        skillEffectKey = 0;
    }

    public override void OnUninstall()
    {
        DeleteSkillEffect();
        base.OnUninstall();
    }

    public override void PlaySkillEffect(int effectId)
    {
        DeleteSkillEffect();
        skillEffectKey = PlayEffect(effectId);
    }

    public override void DeleteSkillEffect()
    {
        StopEffect(skillEffectKey);
        skillEffectKey = 0;
    }

    public override void SpawnProjectile(int projEffectID, ModelController? target, float delayedTime, bool damage, int bulletEffectID) =>
        StartCoroutine(Shoot(projEffectID, target, delayedTime, damage, bulletEffectID));

    IEnumerator Shoot(int projEffectID, ModelController? target, float delayedTime, bool damage, int ammunitionEffectID)
    {
        yield return Waiters.Seconds(delayedTime);
        // Checks again after the wait, because the model may have gone back to the pool meanwhile,
        // which clears its data. Position and rotation are also read only now, so the projectile
        // starts where the model is at launch.
        if (!HasModel)
            yield break;
        var projectile = EffectManager.GetRemoteEffect(projEffectID, model.Transform.Position, model.Transform.Rotation);
        if (projectile == null)
            yield break;
        var source = model as ModelController;
        projectile.SetData(source, target, damage, EffectManager.IsPlayer(source, target), ammunitionEffectID);
        projectile.Play();
    }
}
