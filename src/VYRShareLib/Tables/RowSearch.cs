namespace VYRShareLib;

/// <summary>Finds the first row that fits a key. The key is passed to <c>fits</c> as an argument, so that a search allocates nothing.</summary>
static class RowSearch
{
    public static TRow? FindRow<TId, TRow, TKey>(this Dictionary<TId, TRow>? rows, TKey key, Func<TRow, TKey, bool> fits) where TId : notnull where TRow : class
    {
        if (rows == null)
            return null;
        foreach (var (_, row) in rows)
        {
            if (fits(row, key))
                return row;
        }
        return null;
    }

    public static TRow? FindRow<TRow, TKey>(this IReadOnlyList<TRow>? rows, TKey key, Func<TRow, TKey, bool> fits) where TRow : class
    {
        for (var i = 0; i < rows?.Count; i++)
        {
            if (fits(rows[i], key))
                return rows[i];
        }
        return null;
    }
}
