using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows a figure in the scenery being hit, with an animation, effects and a flash.</summary>
public class PlayEventAnimation : Component
{
    /// <summary>Seconds between enabling the component and the hit. 0 for no hit.</summary>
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
