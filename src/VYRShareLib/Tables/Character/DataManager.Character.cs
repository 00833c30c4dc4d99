namespace VYRShareLib;

public partial class DataManager
{
    public CharacterStatData? GetCharacterStatData(int id) => loaderCharBaseStat.GetCharacterStatData(id);
    public List<CharacterStatData> GetCharacterStatDataList() => loaderCharBaseStat.GetCharacterStatDataList();
    public PCStatData GetPCStatData(short level, eCharacterClassType charClass) => loaderCharBaseStat.GetPCStatData(level, charClass);

    public long GetExpAcc(short level) => loaderExpHp.GetExpAcc(level);
    public long GetExp(short level) => loaderExpHp.GetExp(level);

    /// <summary>Returns the skill points that a character gains between the two levels.</summary>
    public int GetSP(short beforLevel, short level) => SumLevels(beforLevel, level, loaderExpHp.GetSP);

    /// <summary>Returns the growth points that a character gains between the two levels.</summary>
    public int GetGP(short beforLevel, short level) => SumLevels(beforLevel, level, loaderExpHp.GetGP);

    static int SumLevels(int beforLevel, int level, Func<short, int> get)
    {
        var sum = 0;
        for (var next = beforLevel + 1; next <= level; next++)
            sum += get((short)next);
        return sum;
    }
}
