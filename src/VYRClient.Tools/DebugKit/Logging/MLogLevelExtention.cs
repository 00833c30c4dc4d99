/*
 * Treats sums of levels as bit masks: all levels give 1 + 2 + 4 = 7, and Contains finds WARNING
 * (2) in 6 but not in 5.
 */
namespace Dowlit;

public static class MLogLevelExtention
{
    [PublicAPI] public static int getAllLevelCode() => Enum.GetValues<MLogLevel>().Sum(static level => (int)level);
    [PublicAPI] public static bool Contains(this MLogLevel level, int levelSum) => ((int)level & levelSum) == (int)level;
}
