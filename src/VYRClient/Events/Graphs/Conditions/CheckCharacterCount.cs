using Engine;

namespace VYRClient;

/// <summary>Checks the number of characters of one kind near the player: by default, it must be less than <see cref="checkCount"/>.</summary>
public class CheckCharacterCount : ConditionTask
{
    public Parameter<int> checkCharId = new(), checkCount = new();
    public CompareMethod checkType = CompareMethod.Less;

    protected override bool OnCheck() => checkType.Holds(ZoneManager.Instance.CountCharactersByCharId(checkCharId.Value), checkCount.Value);
}
