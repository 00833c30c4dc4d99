/*
 * Holds the shipped tables to a limit on loading time and to lookups without garbage. Both tests
 * work on the global DataManager, which ShippedTables fills and Dispose empties again, so the
 * class joins the collection of that name to keep from running beside other tests that use it.
 */
using System.Reflection;
using VYRShareLib;

namespace Builder.Tests;

[Collection(nameof(DataManager))]
public sealed class LookupTests : IDisposable
{
    ShippedTables tables = new();

    public void Dispose() => tables.Dispose();

    /// <summary>Players wait for the tables at every start. Measures only the loading thread, and takes the fastest of three loads: the first may compile code.</summary>
    [Fact]
    public void All_tables_load_within_300_milliseconds()
    {
        Assert.InRange(Enumerable.Range(0, 3).Min(_ =>
        {
            // Unloading the previous tables comes before the clock is read, so that only loading
            // is measured. The lower limit of 1 catches a load that does nothing.
            tables.Dispose();
            var before = ThreadClock.Used;
            tables = new ShippedTables();
            return (ThreadClock.Used - before).TotalMilliseconds;
        }), 1, 300);
    }

    /// <summary>Fights and windows look rows up in every frame.</summary>
    [Fact]
    public void Table_lookups_allocate_nothing()
    {
        var loaders = typeof(DataManager).GetProperties().Where(member => member.PropertyType.IsSubclassOf(typeof(BaseLoader)))
            .Select(member => member.GetValue(DataManager.Instance)).OfType<BaseLoader>();
        // Delegates are bound beforehand, because calling through reflection would itself
        // allocate.
        var lookups = loaders.SelectMany(owner => owner.GetType().GetMethods().Where(IsLookup)
            .Select(method => (Name: $"{method.DeclaringType!.Name}.{method.Name}", Find: method.CreateDelegate<Func<int, object?>>(owner)))).ToList();
        // Guards against a filter that matches almost nothing, which would let the test pass
        // without testing.
        Assert.InRange(lookups.Count, 50, 1000);

        Assert.Equal([], lookups.Where(lookup => Allocates(lookup.Find)).Select(lookup => lookup.Name).ToArray());

        static bool Allocates(Func<int, object?> find)
        {
            // The first calls pick the ids that exist and let one-time work such as compilation
            // happen. Only the second round of calls is measured.
            int[] found = [.. new[] { 1, 2, 7, 101, 111, 1001, 2009, 10011, 20011, 60011 }.Where(id => find(id) != null)];
            var before = GC.GetAllocatedBytesForCurrentThread();
            foreach (var id in found)
                find(id);
            return GC.GetAllocatedBytesForCurrentThread() > before;
        }
    }

    static bool IsLookup(MethodInfo method) =>
        method.Name.StartsWith("Get", StringComparison.Ordinal) && method.GetParameters() is [{ ParameterType: var key }] && key == typeof(int)
            && method.ReturnType != typeof(Stat) && method.ReturnType.GetCustomAttribute<TableRecordAttribute>() != null;
}
