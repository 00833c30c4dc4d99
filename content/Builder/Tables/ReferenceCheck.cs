using VYRShareLib;

namespace Builder.Tables;

/// <summary>Finds ids that refer to rows which do not exist, in all members with a <see cref="TableReference"/>.</summary>
sealed class ReferenceCheck
{
    readonly List<TableRows> _tables = [];

    public void Add(TableRows rows) => _tables.Add(rows);

    public IEnumerable<string> FindMistakes() => TableReference.All.SelectMany(FindMistakes);

    IEnumerable<string> FindMistakes(TableReference reference)
    {
        // Skips references to tables that no loader has read.
        if (!TablesOf(reference.TargetType).Any())
            yield break;
        var known = TablesOf(reference.TargetType).SelectMany(table => table.Rows.Cast<object>()).Select(reference.GetKey).ToHashSet();
        foreach (var table in TablesOf(reference.RowType))
        {
            for (var i = 0; i < table.Rows.Length; i++)
            {
                // 0 and below mean that there is no reference.
                foreach (var id in reference.GetIds(table.Rows.GetValue(i)!).Where(id => id > 0 && !known.Contains(id)))
                    yield return $"{table.PlaceOf(i)}.{reference.Member}: there is no {reference.TargetType.Name} with the {reference.TargetMember} {id}";
            }
        }
    }

    IEnumerable<TableRows> TablesOf(Type type) => _tables.Where(table => table.RowType.IsAssignableTo(type));
}
