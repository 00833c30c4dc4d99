namespace VYRClient;

/// <summary>Plays the effect of a state that the client sets, not the server.</summary>
public class ZoneCharacterBehavior_LocalState : ZoneCharacterBehavior_LocalStateBase<ZoneCharacterBehavior_LocalState>
{
    public override BehaviorID behaviorID => BehaviorID.LocalState;
}
