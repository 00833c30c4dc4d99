namespace VYRClient;

/// <summary>An altar that glows while it is open.</summary>
public class ZoneCharacterBehavior_Box : ZoneNPCBehavior_BoxBase<ZoneCharacterBehavior_Box>
{
    public override BehaviorID behaviorID => BehaviorID.Box;
}
