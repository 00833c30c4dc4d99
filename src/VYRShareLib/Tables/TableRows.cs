namespace VYRShareLib;

/// <summary>Rows as they came from a JSON source, in the order of the file.</summary>
/// <param name="Names">what tells each row from the others in the file (see <see cref="TableJson.NameOf"/>)</param>
public sealed record TableRows(string File, string Table, Type RowType, Array Rows, IReadOnlyList<string>? Names = null)
{
    /// <summary>Where whoever edits the file finds the row.</summary>
    public string PlaceOf(int row) => $"{File} {Table}[{Names?[row] ?? $"{row}"}]";
}
