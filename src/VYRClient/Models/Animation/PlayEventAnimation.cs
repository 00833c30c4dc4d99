using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Makes a figure in the scenery react to a hit, <see cref="startTime"/> seconds after it is enabled.</summary>
public class PlayEventAnimation : Component
{
    /// <summary>Seconds from enabling the component until the reaction. 0 switches the reaction off.</summary>
    public float startTime;
    public eAniTrigger aniType;
    public List<int> _hitEffectIds = [];

    readonly List<uint> _playingEffects = [];
    readonly ShaderProperties _materialBlock = new();
    Coroutine? playAction;

    protected override void OnEnabled()
    {
        ModelBase.ClearTint(_materialBlock);
        foreach (var renderer in Object.AllInChildren<Renderer>(inactiveToo: true))
        {
            if (renderer.Object.Layer == VYRExtensions.idxLayerCharacterMesh)
                renderer.Properties = _materialBlock;
        }
        _playingEffects.Clear();
        StopCoroutine(playAction);
        // A startTime of 0 switches the reaction off.
        playAction = startTime > 0 ? StartCoroutine(Act()) : null;
    }

    protected override void OnDisabled()
    {
        // Ends the effects without a fade.
        foreach (var key in _playingEffects)
            EffectManager.DeleteEffect2(key);
    }

    IEnumerator Act()
    {
        yield return Waiters.Seconds(startTime);
        var animator = GetComponent<Animator>();
        if (animator != null)
            animator.SetTrigger(ModelBase.GetHash(aniType));
        foreach (var id in _hitEffectIds)
            _playingEffects.Add(EffectManager.PlayEffect(id, Object));
        HitFlash.Play(Object, _materialBlock);
    }
}
