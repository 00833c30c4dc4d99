namespace VYRClient;

/// <summary>Pets alone show an effect while they run.</summary>
public class EffectPetModule : EffectModelModule
{
    public override void OnInstall()
    {
        base.OnInstall();
        isRunEffectEnable = true;
    }
}
