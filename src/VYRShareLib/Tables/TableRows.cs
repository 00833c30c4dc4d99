namespace VYRShareLib;

/// <summary>Rows as they came from a source, in the order of the file.</summary>
/// <param name="Names">what tells each row from the others in the file: its first member (see <see cref="TableJson.NameOf"/>), or in CSV its line</param>
public sealed record TableRows(string File, string Table, Type RowType, Array Rows, IReadOnlyList<string>? Names = null)
{
    /// <summary>Where whoever edits the file finds the row.</summary>
    public string PlaceOf(int row) => $"{File} {Table}[{Names?[row] ?? $"{row}"}]";
}
