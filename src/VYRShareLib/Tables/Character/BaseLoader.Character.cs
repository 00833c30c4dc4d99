namespace VYRShareLib;

public abstract partial class BaseLoader
{
    protected CharacterStatData? GetCharacterStatData_inner(int id) => DataManager.Instance.loaderCharBaseStat.GetCharacterStatData(id);
}
