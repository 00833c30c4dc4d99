using Engine;

namespace VYRClient;

/// <summary>Compares the number of characters of one kind near the player with <see cref="checkCount"/>.</summary>
public class CheckCharacterCount : ConditionTask
{
    public Parameter<int> checkCharId = new(), checkCount = new();
    public CompareMethod checkType = CompareMethod.Less;

    protected override bool OnCheck() => checkType.Holds(ZoneManager.Instance.CountCharactersByCharId(checkCharId.Value), checkCount.Value);
}
