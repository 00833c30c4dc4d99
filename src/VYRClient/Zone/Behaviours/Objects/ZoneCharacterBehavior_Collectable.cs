namespace VYRClient;

/// <summary>Herbs and ore, which all players can gather.</summary>
public class ZoneCharacterBehavior_Collectable : ZoneCharacterBehavior_CollectableBase<ZoneCharacterBehavior_Collectable>
{
    public override BehaviorID behaviorID => BehaviorID.Collectable;
}
