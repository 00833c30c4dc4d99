/*
 * Maps the ten separately named reforge properties of an IReforged record to an array and back, so
 * that CopyReforge can move them between different record types. Index i of the array belongs to
 * slot i + 1, and the getter and the setter must keep the same order.
 */
namespace VYRShareLib;

/// <summary>Reads and writes the reforge slots of all records that have them.</summary>
public static class Reforged
{
    public const int Slots = 10;

    public static int[] GetReforgeIds(this IReforged item) =>
    [
        item.reforgeId1, item.reforgeId2, item.reforgeId3, item.reforgeId4, item.reforgeId5,
        item.reforgeId6, item.reforgeId7, item.reforgeId8, item.reforgeId9, item.reforgeId10,
    ];

    /// <param name="ids">one for each slot</param>
    public static void SetReforgeIds(this IReforged item, ReadOnlySpan<int> ids)
    {
        // The ids are read by index while the slots are written: with fewer than ten, the slots
        // before the missing id are already changed when the exception comes. Ids after the tenth
        // are ignored.
        item.reforgeId1 = ids[0];
        item.reforgeId2 = ids[1];
        item.reforgeId3 = ids[2];
        item.reforgeId4 = ids[3];
        item.reforgeId5 = ids[4];
        item.reforgeId6 = ids[5];
        item.reforgeId7 = ids[6];
        item.reforgeId8 = ids[7];
        item.reforgeId9 = ids[8];
        item.reforgeId10 = ids[9];
    }

    public static void CopyReforge(this IReforged item, IReforged from)
    {
        item.reforgeEnchant = from.reforgeEnchant;
        item.SetReforgeIds(from.GetReforgeIds());
    }
}
