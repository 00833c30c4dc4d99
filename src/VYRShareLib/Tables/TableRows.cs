namespace VYRShareLib;

/// <summary>Rows as they came from a JSON source, in the order of the file.</summary>
public sealed record TableRows(string File, string Table, Type RowType, Array Rows);
