namespace VYRShareLib;

/// <summary>Rows of a source file, in its order.</summary>
/// <param name="Names">name of each row in error messages: its first member (see <see cref="TableJson.NameOf"/>), or its line in a CSV file</param>
public sealed record TableRows(string File, string Table, Type RowType, Array Rows, IReadOnlyList<string>? Names = null)
{
    /// <summary>Returns file, table and name of a row, for error messages.</summary>
    public string PlaceOf(int row) => $"{File} {Table}[{Names?[row] ?? $"{row}"}]";
}
