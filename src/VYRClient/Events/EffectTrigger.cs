/*
 * Relays a change of music: the caller of OnChangedBGM supplies key and id of both the old and the
 * new music, and onChangedBGM passes them on unchanged.
 */
namespace VYRClient;

/// <summary>Tells when other music begins.</summary>
public partial class EffectTrigger
{
    public delegate void ChangedBGMDelegate(uint beforeBGMEffectKey, int beforeBGMEffectID, uint newBGMEffectKey, int newBGMEffectID);

    public event ChangedBGMDelegate? onChangedBGM;

    public void OnChangedBGM(uint beforeBGMEffectKey, int beforeBGMEffectID, uint newBGMEffectKey, int newBGMEffectID) =>
        onChangedBGM?.Invoke(beforeBGMEffectKey, beforeBGMEffectID, newBGMEffectKey, newBGMEffectID);
}
