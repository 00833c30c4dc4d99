namespace VYRClient;

/// <summary>An altar that glows while its state is Open. The server sets the state.</summary>
public class ZoneCharacterBehavior_Box : ZoneNPCBehavior_BoxBase<ZoneCharacterBehavior_Box>
{
    public override BehaviorID behaviorID => BehaviorID.Box;
}
