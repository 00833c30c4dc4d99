namespace VYRShareLib;

public abstract partial class BaseLoader
{
    protected CharacterStatData? GetCharacterStatData_inner(int id) => DataManager.Instance.loaderCharBaseStat.GetCharacterStatData(id);

    /// <summary>Returns the class values of rows that apply to a class: None, the class itself, and the value for both its normal and awakened form, such as AllMelee.</summary>
    protected static List<eCharacterClassType> GetClassMarks(eCharacterClassType characterClass)
    {
        List<eCharacterClassType> result = [eCharacterClassType.None, characterClass];
        switch (characterClass)
        {
            case eCharacterClassType.Melee or eCharacterClassType.AwakenMelee:
                result.Add(eCharacterClassType.AllMelee);
                break;
            case eCharacterClassType.Sword or eCharacterClassType.AwakenSword:
                result.Add(eCharacterClassType.AllSword);
                break;
            case eCharacterClassType.Range or eCharacterClassType.AwakenRange:
                result.Add(eCharacterClassType.AllRange);
                break;
            case eCharacterClassType.Magic or eCharacterClassType.AwakenMagic:
                result.Add(eCharacterClassType.AllMagic);
                break;
        }
        return result;
    }
}
