/*
 * Supplies EffectClip with the same effect id for every actor.
 */
namespace VYRClient;

public class PlayEffectActionClip : EffectClip
{
    public int _effectID;

    public override string Info => $"<i>'PlayEffect(effectID={_effectID})'</i>";

    protected override int EffectId => _effectID;
}
