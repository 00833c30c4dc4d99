using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Running;
using BenchmarkDotNet.Toolchains.InProcess.Emit;
using MemoryPack;
using VYRShareLib;

namespace Bench;

/// <summary>Measures opening a table of 50,000 items, compared with a serializer that reads all of its rows at once.</summary>
[MemoryDiagnoser]
public class TableBench
{
    const int Count = 50_000;

    public static void Run() =>
        BenchmarkRunner.Run<TableBench>(DefaultConfig.Instance
            .AddJob((Iterations.IsQuick ? Job.Dry : Job.ShortRun).WithToolchain(InProcessEmitToolchain.Instance))
            .WithArtifactsPath(Path.Combine(AppContext.BaseDirectory, "results")));

    byte[] table = [];
    byte[] packed = [];

    [GlobalSetup]
    public void Setup()
    {
        TableFormatterRegistry.Register();
        var rows = Enumerable.Range(1, Count).ToDictionary(id => id, id => new ItemRow
        {
            itemId = id, name = $"Item_Name_{id}", description = $"Item_Description_{id}", icon = $"icon_item_{id % 900}", itemType = 100 + id % 40, itemRank = (short)(id % 7),
            equipSlot = id % 12, sellPrice = id * 3L, weight = id % 50, limitLevel = (short)(id % 80), stats = [id, id + 1, id + 2], isTrade = id % 2 == 0,
        });
        table = BinarySerializer.ToBytes(new ItemTable { rows = rows });
        packed = MemoryPackSerializer.Serialize(rows);
    }

    [Benchmark(Baseline = true)]
    public int MemoryPackReadsAll() => MemoryPackSerializer.Deserialize<Dictionary<int, ItemRow>>(packed)!.Count;

    [Benchmark]
    public int Open() => Read().LoaderPriority;

    [Benchmark]
    public string OpenAndFindOne() => Read().rows[Count / 2].name;

    ItemTable Read() => new BinaryDeserializer().BinaryReadFromAsset<ItemTable>(table)!;
}
