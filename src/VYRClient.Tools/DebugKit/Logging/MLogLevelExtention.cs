namespace Dowlit;

public static class MLogLevelExtention
{
    public static int getAllLevelCode() => Enum.GetValues<MLogLevel>().Sum(static level => (int)level);
    public static bool Contains(this MLogLevel level, int levelSum) => ((int)level & levelSum) == (int)level;
}
