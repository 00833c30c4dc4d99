namespace VYRClient;

/// <summary>Shows the effects that others give it for its states.</summary>
public class ZoneCharacterBehavior_LocalState : ZoneCharacterBehavior_LocalStateBase<ZoneCharacterBehavior_LocalState>
{
    public override BehaviorID behaviorID => BehaviorID.LocalState;
}
