namespace LocalServer;

/// <summary>How a damaged or missing save database was replaced.</summary>
/// <param name="KeptAs">path to which the damaged file was moved, so that its data can be recovered by hand; may not exist if the file was missing</param>
/// <param name="CopyFrom">creation time of the backup copy that replaced the file; null if there was no intact copy, so that the new database is empty</param>
public sealed record StoreRescue(string KeptAs, DateTime? CopyFrom);
