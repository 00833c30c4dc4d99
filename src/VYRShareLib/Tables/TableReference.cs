namespace VYRShareLib;

/// <summary>A reference that <see cref="RefersToAttribute"/> declares, with functions that return the member's ids and the key of a target row.</summary>
public sealed partial record TableReference(Type RowType, string Member, Func<object, IEnumerable<long>> GetIds,
    Type TargetType, string TargetMember, Func<object, long> GetKey)
{
    /// <summary>All references between table records.</summary>
    public static IReadOnlyList<TableReference> All { get; } = FindAll();

    static List<TableReference> FindAll()
    {
        var result = new List<TableReference>();
        AddDescribed(result);
        return result;
    }

    static partial void AddDescribed(List<TableReference> references);

    static IEnumerable<long> Ids(long id) => [id];
    static IEnumerable<long> Ids(IEnumerable<int>? ids) => ids?.Select(id => (long)id) ?? [];
    static IEnumerable<long> Ids(IEnumerable<short>? ids) => ids?.Select(id => (long)id) ?? [];
}
