namespace VYRClient;

/// <summary>Plays the effect that SetLocalStateEffect has assigned to the character's current state. The client sets the state, not the server.</summary>
public class ZoneCharacterBehavior_LocalState : ZoneCharacterBehavior_LocalStateBase<ZoneCharacterBehavior_LocalState>
{
    public override BehaviorID behaviorID => BehaviorID.LocalState;
}
