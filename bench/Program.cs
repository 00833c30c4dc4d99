/*
 * Runs the benchmarks named on the command line, one after another in the given order. It returns
 * 1 if no argument is given or a name is unknown, otherwise 0.
 */
using Bench;

// Each benchmark's name and method.
var benchmarks = new Dictionary<string, Action>
{
    ["assets"] = AssetBench.Run,
    ["chat"] = ChatBench.Run,
    ["ui"] = UIBench.Run,
    ["codec"] = CodecBenchmark.Run,
    ["crowd"] = ZoneBench.RunCrowd,
    ["effects"] = EffectBench.Run,
    ["frame"] = FrameBench.Run,
    ["network"] = NetworkBench.Run,
    ["paths"] = PathBench.Run,
    ["server"] = ServerBench.Run,
    ["tables"] = TableBench.Run,
    ["zone"] = ZoneBench.Run,
};

if (args.Length == 0)
{
    Console.WriteLine($"Name one or more of: {string.Join(", ", benchmarks.Keys)}");
    return 1;
}
// The word "quick" is no name: Iterations reads it from the command line itself.
foreach (var name in args.Where(word => word != "quick"))
{
    if (!benchmarks.TryGetValue(name, out var run))
    {
        Console.Error.WriteLine($"There is no benchmark named {name}");
        return 1;
    }
    run();
}
return 0;
