namespace VYRClient;

/// <summary>Shows an effect for each state, as set by SetLocalStateEffect.</summary>
public class ZoneCharacterBehavior_LocalState : ZoneCharacterBehavior_LocalStateBase<ZoneCharacterBehavior_LocalState>
{
    public override BehaviorID behaviorID => BehaviorID.LocalState;
}
