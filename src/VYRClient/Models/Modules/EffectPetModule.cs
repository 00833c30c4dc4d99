namespace VYRClient;

/// <summary>Adds the effect that pets show while they run.</summary>
public class EffectPetModule : EffectModelModule
{
    public override void OnInstall()
    {
        base.OnInstall();
        isRunEffectEnable = true;
    }
}
