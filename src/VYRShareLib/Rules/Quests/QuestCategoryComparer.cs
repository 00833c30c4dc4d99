/*
 * Lets hashed collections use quest categories as keys, by numeric value.
 */
namespace VYRShareLib;

public class QuestCategoryComparer : IEqualityComparer<eQuestCategory>
{
    public bool Equals(eQuestCategory x, eQuestCategory y) => x == y;
    public int GetHashCode(eQuestCategory category) => (int)category;
}
