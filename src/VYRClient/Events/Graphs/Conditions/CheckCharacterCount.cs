using Engine;

namespace VYRClient;

/// <summary>Counts the nearby characters with the id <see cref="checkCharId"/>. By default, true if there are fewer than <see cref="checkCount"/>.</summary>
public class CheckCharacterCount : ConditionTask
{
    public Parameter<int> checkCharId = new(), checkCount = new();
    public CompareMethod checkType = CompareMethod.Less;

    protected override bool OnCheck() => checkType.Holds(ZoneManager.Instance.CountCharactersByCharId(checkCharId.Value), checkCount.Value);
}
