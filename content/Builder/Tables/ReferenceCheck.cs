using VYRShareLib;

namespace Builder.Tables;

/// <summary>Gathers the rows of all tables and looks every id up that leads to another table.</summary>
sealed class ReferenceCheck
{
    readonly List<TableRows> _tables = [];

    public void Add(TableRows rows) => _tables.Add(rows);

    public IEnumerable<string> FindMistakes() => TableReference.All.SelectMany(FindMistakes);

    IEnumerable<string> FindMistakes(TableReference reference)
    {
        // A table that has no loader yet is checked as soon as it has one.
        if (!TablesOf(reference.TargetType).Any())
            yield break;
        var known = TablesOf(reference.TargetType).SelectMany(table => table.Rows.Cast<object>()).Select(reference.GetKey).ToHashSet();
        foreach (var table in TablesOf(reference.RowType))
        {
            for (var i = 0; i < table.Rows.Length; i++)
            {
                // 0 and below stand for none.
                foreach (var id in reference.GetIds(table.Rows.GetValue(i)!).Where(id => id > 0 && !known.Contains(id)))
                    yield return $"{table.PlaceOf(i)}.{reference.Member}: there is no {reference.TargetType.Name} with the {reference.TargetMember} {id}";
            }
        }
    }

    IEnumerable<TableRows> TablesOf(Type type) => _tables.Where(table => table.RowType.IsAssignableTo(type));
}
