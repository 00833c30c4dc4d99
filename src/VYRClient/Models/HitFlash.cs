using Engine;

namespace VYRClient;

/// <summary>Flashes a model when it is hit. Avoids coroutines, because each hit would allocate one.</summary>
public sealed class HitFlash : Component, IEachFrame
{
    ShaderProperties? _block;
    float _secondsLeft;

    /// <param name="block">shader values that all renderers of the model share</param>
    public static void Play(SceneObject figure, ShaderProperties block)
    {
        if (!figure.ActiveInHierarchy)
            return;
        var flash = figure.GetOrAdd<HitFlash>();
        flash._block = block;
        flash._secondsLeft = ModelBase.timeHitEffectDuration;
        flash.Enabled = true;
        flash.EachFrame();
    }

    public void EachFrame()
    {
        _secondsLeft = Math.Max(0, _secondsLeft - Clock.Delta);
        _block?.Set(Material.Damage, _secondsLeft / ModelBase.timeHitEffectDuration);
        Enabled = _secondsLeft > 0;
    }

    protected override void OnDisabled()
    {
        _secondsLeft = 0;
        _block?.Set(Material.Damage, 0f);
    }
}
