using Engine;

namespace VYRClient;

/// <summary>Lets a figure light up and fade when it is hit. Not a coroutine, as each blow of a battle would leave one as garbage.</summary>
public sealed class HitFlash : Component, IEachFrame
{
    ShaderProperties? _block;
    float _left;

    /// <param name="block">What all renderers of the figure share.</param>
    public static void Play(SceneObject figure, ShaderProperties block)
    {
        if (!figure.ActiveInHierarchy)
            return;
        var flash = figure.GetOrAdd<HitFlash>();
        flash._block = block;
        flash._left = ModelBase.timeHitEffectDuration;
        flash.Enabled = true;
        flash.EachFrame();
    }

    public void EachFrame()
    {
        _left = Math.Max(0, _left - Clock.Delta);
        _block?.Set(Material.Damage, _left / ModelBase.timeHitEffectDuration);
        Enabled = _left > 0;
    }

    protected override void OnDisabled()
    {
        _left = 0;
        _block?.Set(Material.Damage, 0f);
    }
}
