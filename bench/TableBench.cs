/*
 * Builds 50,000 rows once and writes them with both serializers, so that the functions given to
 * Measure.Compare read bytes that already exist. One returns the whole dictionary through
 * MemoryPack, one only opens the table, and one also reads a name from it.
 */
using MemoryPack;
using VYRShareLib;

namespace Bench;

/// <summary>Compares opening a table of 50,000 items with a serializer that reads all of its rows at once.</summary>
static class TableBench
{
    const int Count = 50_000;

    public static void Run()
    {
        TableFormatterRegistry.Register();
        var rows = Enumerable.Range(1, Count).ToDictionary(id => id, id => new ItemRow
        {
            itemId = id, name = $"Item_Name_{id}", description = $"Item_Description_{id}", icon = $"icon_item_{id % 900}", itemType = 100 + id % 40, itemRank = (short)(id % 7),
            equipSlot = id % 12, sellPrice = id * 3L, weight = id % 50, limitLevel = (short)(id % 80), stats = [id, id + 1, id + 2], isTrade = id % 2 == 0,
        });
        var table = BinarySerializer.ToBytes(new ItemTable { rows = rows });
        var packed = MemoryPackSerializer.Serialize(rows);

        Measure.Compare($"A table of {Count:N0} items",
            ("MemoryPack, all rows", () => MemoryPackSerializer.Deserialize<Dictionary<int, ItemRow>>(packed)),
            ("opened", () => Open()),
            ("opened, one row read", () => _ = Open().rows[Count / 2].name));

        ItemTable Open() => new BinaryDeserializer().BinaryReadFromAsset<ItemTable>(table)!;
    }
}
