namespace VYRShareLib;

/// <summary>An item of a reward with the class that may have it.</summary>
public class RewardItemGroup
{
    public int rewardItemGroupId;
    public int itemId;
    public eCharacterClassType classCheck;
    public int amount;
}
