using Engine;

namespace VYRClient;

/// <summary>Compares a character's HP to a limit. Without <see cref="_isRepeat"/>, consecutive matches return true only once.</summary>
public class CheckCharacterHP : ConditionTask
{
    public Parameter<int> checkCharId = new(), checkHP = new();
    public CompareMethod checkType = CompareMethod.Less;
    public bool _isCheckHPPercent, _isRepeat;
    public int _checkHPPercent;

    bool _beforeCheckResult;

    protected override bool OnCheck()
    {
        var character = ZoneManager.Instance.FindCharacterByCharId(checkCharId.Value);
        if (character == null)
            return false;
        var before = _beforeCheckResult;
        _beforeCheckResult = _isCheckHPPercent
            ? checkType.Holds((int)(character.GetHPRate() * 100), _checkHPPercent)
            : checkType.Holds(character.GetCharacterAi().GetCurrentHP(), checkHP.Value);
        // Returns true for every match if _isRepeat is true, otherwise only for the first in a row.
        return _beforeCheckResult && (_isRepeat || !before);
    }
}
