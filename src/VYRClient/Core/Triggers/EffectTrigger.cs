using VYRShareLib;

namespace VYRClient;

/// <summary>Raises <see cref="onChangedBGM"/> when a piece of background music starts. Ignores other effects.</summary>
public class EffectTrigger : LastingTrigger
{
    public delegate void ChangedBGMDelegate(uint beforeBGMEffectKey, int beforeBGMEffectID, uint newBGMEffectKey, int newBGMEffectID);

    public event ChangedBGMDelegate? onChangedBGM;

    public override eTriggerType GetTriggerType() => eTriggerType.Effect;

    public void OnChangedBGM(uint beforeBGMEffectKey, int beforeBGMEffectID, uint newBGMEffectKey, int newBGMEffectID) =>
        onChangedBGM?.Invoke(beforeBGMEffectKey, beforeBGMEffectID, newBGMEffectKey, newBGMEffectID);
}
