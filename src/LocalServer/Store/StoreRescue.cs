namespace LocalServer;

/// <summary>How a damaged or missing save database was replaced.</summary>
/// <param name="KeptAs">path to which the damaged file was moved, or the damaged backup if the file was missing</param>
/// <param name="CopyFrom">creation time of the backup that replaced the file; null if the new database is empty</param>
public sealed record StoreRescue(string KeptAs, DateTime? CopyFrom);
