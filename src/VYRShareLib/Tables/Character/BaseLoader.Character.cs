namespace VYRShareLib;

public abstract partial class BaseLoader
{
    protected CharacterStatData? GetCharacterStatData_inner(int id) => DataManager.Instance.loaderCharBaseStat.GetCharacterStatData(id);

    /// <summary>The marks of rows that are meant for a class: for all, for itself, and for both its forms.</summary>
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
