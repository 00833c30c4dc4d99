namespace LocalServer;

/// <summary>How a damaged or missing save database was replaced.</summary>
/// <param name="KeptAs">path to which the damaged file was moved, if there was one: its data may still be recovered by hand</param>
/// <param name="CopyFrom">creation time of the backup copy that replaced the file; null if there was no intact copy, and the new database is empty</param>
public sealed record StoreRescue(string KeptAs, DateTime? CopyFrom);
