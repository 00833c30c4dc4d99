/*
 * Runs a character's ambient talk only while this behaviour is enabled, and clears the talk timer
 * in Init so that a new character does not inherit the last one's delay.
 */
namespace VYRClient;

/// <summary>Behaviour of characters with which the player cannot interact.</summary>
public class ZoneCharacterBehavior_Idle : BehaviorBase<ZoneCharacterBehavior_Idle>
{
    readonly AmbientDialogue _talk = new();

    public override BehaviorID behaviorID => BehaviorID.Idle;

    public override void Init(ZoneCharacterBehavior zcb)
    {
        _talk.Reset();
        base.Init(zcb);
    }

    public override bool CanInteraction() => false;

    protected override void OnEnable(bool isEnable)
    {
        if (isEnable)
            _talk.Start(_zoneCharBehavior);
        else
            _talk.Stop();
    }
}
